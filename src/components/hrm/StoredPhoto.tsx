import { Image, type ImageProps } from 'expo-image';

/**
 * A photo stored by a service. It isn't cached on the phone's disk: its address changes at each fetch, so the copy
 * would never be used again, but others could see it there.
 */
export const StoredPhoto = (props: ImageProps) => <Image {...props} cachePolicy="memory" />;
