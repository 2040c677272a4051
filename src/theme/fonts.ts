/** The font names by family; each is registered under its name and has its file in FONT_ASSETS. */
export const FONTS = {
  SF_PRO_DISPLAY: {
    BOLD: 'SF-Pro-Display-Bold',
    LIGHT: 'SF-Pro-Display-Light',
    LIGHT_ITALIC: 'SF-Pro-Display-LightItalic',
    MEDIUM: 'SF-Pro-Display-Medium',
    REGULAR: 'SF-Pro-Display-Regular',
    REGULAR_ITALIC: 'SF-Pro-Display-RegularItalic',
    SEMIBOLD: 'SF-Pro-Display-Semibold',
  },
  SF_PRO_ROUNDED: {
    BLACK: 'SF-Pro-Rounded-Black',
    BOLD: 'SF-Pro-Rounded-Bold',
    HEAVY: 'SF-Pro-Rounded-Heavy',
    LIGHT: 'SF-Pro-Rounded-Light',
    MEDIUM: 'SF-Pro-Rounded-Medium',
    REGULAR: 'SF-Pro-Rounded-Regular',
    SEMIBOLD: 'SF-Pro-Rounded-Semibold',
    THIN: 'SF-Pro-Rounded-Thin',
    ULTRALIGHT: 'SF-Pro-Rounded-Ultralight',
  },
  NOTO_SERIF: {
    BOLD: 'NotoSerif-Bold',
    BOLD_ITALIC: 'NotoSerif-BoldItalic',
    ITALIC: 'NotoSerif-Italic',
    REGULAR: 'NotoSerif-Regular',
  },
} as const;

/** `R.fonts`: the face of each text role. */
export const fonts = {
  light: FONTS.SF_PRO_DISPLAY.LIGHT,
  lightItalic: FONTS.SF_PRO_DISPLAY.LIGHT_ITALIC,
  regular: FONTS.SF_PRO_DISPLAY.REGULAR,
  italic: FONTS.SF_PRO_DISPLAY.REGULAR_ITALIC,
  medium: FONTS.SF_PRO_DISPLAY.MEDIUM,
  semiBold: FONTS.SF_PRO_DISPLAY.SEMIBOLD,
  bold: FONTS.SF_PRO_DISPLAY.BOLD,
  contentBold: FONTS.NOTO_SERIF.BOLD,
  contentBoldItalic: FONTS.NOTO_SERIF.BOLD_ITALIC,
  contentItalic: FONTS.NOTO_SERIF.ITALIC,
  contentRegular: FONTS.NOTO_SERIF.REGULAR,
} as const;
