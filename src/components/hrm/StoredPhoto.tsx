import { Image, type ImageProps } from 'expo-image';

/**
 * A photo that a service keeps. Its address is new at each fetch, so a copy on the phone's disk would never be found
 * again, only stay there for others to see.
 */
export const StoredPhoto = (props: ImageProps) => <Image {...props} cachePolicy="memory" />;
