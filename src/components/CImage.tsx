export { Image as CImage, type ImageProps as CImageProps } from 'expo-image';
