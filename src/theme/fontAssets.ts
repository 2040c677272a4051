/**
 * Ties each font name to a bundled file. Files used under several names are loaded once into
 * constants, the others directly in the map. A new font needs its name in `FONTS` and its entry
 * here, since a test compares the two sets.
 */
const light = require('../../assets/fonts/SF-Pro-Display-Light.ttf');
/**
 * The path must be a literal: the bundler resolves it at build time, so it can't be assembled from
 * a weight's name.
 */
const regular = require('../../assets/fonts/SF-Pro-Display-Regular.ttf');
const medium = require('../../assets/fonts/SF-Pro-Display-Medium.ttf');
const semibold = require('../../assets/fonts/SF-Pro-Display-Semibold.ttf');
/**
 * Serves four names, as the rounded Heavy and Black have no file of their own.
 */
const bold = require('../../assets/fonts/SF-Pro-Display-Bold.ttf');

/** The file of every font name. All SF Pro names stand for Be Vietnam Pro; the rounded ones share files. */
export const FONT_ASSETS: Record<string, number> = {
  'SF-Pro-Display-Bold': bold,
  'SF-Pro-Display-Light': light,
  'SF-Pro-Display-LightItalic': require('../../assets/fonts/SF-Pro-Display-LightItalic.ttf'),
  'SF-Pro-Display-Medium': medium,
  'SF-Pro-Display-Regular': regular,
  'SF-Pro-Display-RegularItalic': require('../../assets/fonts/SF-Pro-Display-RegularItalic.ttf'),
  'SF-Pro-Display-Semibold': semibold,
  'SF-Pro-Rounded-Black': bold,
  'SF-Pro-Rounded-Bold': bold,
  'SF-Pro-Rounded-Heavy': bold,
  'SF-Pro-Rounded-Light': light,
  'SF-Pro-Rounded-Medium': medium,
  'SF-Pro-Rounded-Regular': regular,
  'SF-Pro-Rounded-Semibold': semibold,
  'SF-Pro-Rounded-Thin': light,
  'SF-Pro-Rounded-Ultralight': light,
  'NotoSerif-Bold': require('../../assets/fonts/NotoSerif-Bold.ttf'),
  'NotoSerif-BoldItalic': require('../../assets/fonts/NotoSerif-BoldItalic.ttf'),
  'NotoSerif-Italic': require('../../assets/fonts/NotoSerif-Italic.ttf'),
  'NotoSerif-Regular': require('../../assets/fonts/NotoSerif-Regular.ttf'),
};
