import type { ViewStyle } from 'react-native';

/** The same shadow for iOS and browsers, which draw it, and for Android, which raises the view. */
export const shadow = (color: string, down: number, opacity: number, blur: number, elevation: number) =>
  ({
    shadowColor: color,
    shadowOffset: { width: 0, height: down },
    shadowOpacity: opacity,
    shadowRadius: blur,
    elevation,
  }) satisfies ViewStyle;
