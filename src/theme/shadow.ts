import type { ViewStyle } from 'react-native';

/** A shadow for all platforms: Android uses `elevation`, iOS and browsers the other values. */
export const shadow = (color: string, down: number, opacity: number, blur: number, elevation: number) =>
  ({
    shadowColor: color,
    shadowOffset: { width: 0, height: down },
    shadowOpacity: opacity,
    shadowRadius: blur,
    elevation,
  }) satisfies ViewStyle;
