export { Image as CImage } from 'expo-image';
