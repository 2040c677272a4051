import { Image, type ImageProps } from 'expo-image';

export type CIconProps = ImageProps & { size?: number };

/** A picture fitted whole into a square; `tintColor` colours every opaque pixel. */
export const CIcon = ({ source, size = 24, tintColor, style, ...rest }: CIconProps) => (
  <Image
    {...rest}
    source={source}
    tintColor={tintColor}
    contentFit="contain"
    style={[{ width: size, height: size }, style]}
  />
);
