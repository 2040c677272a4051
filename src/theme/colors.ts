/*
 * Holds the palettes and turns some colours into functions of opacity. `COLORS` joins the app's
 * and the chat's colours, while `colors` starts from the app's alone and adds aliases and shades.
 */
import { colorWithAlpha } from './colorWithAlpha';

const chatColors = {
  velmChatNavy: '#001F3F',
  velmChatCyan: '#25C0D9',
  velmChatMenthe: '#35C8B4',
  velmChatDanger: '#FF6B6B',
  velmChatWarning: '#FFB020',
};

const appColors = {
  primary: '#F9660C',
  primary800: '#fa870a',
  primary700: '#fb9808',
  primary600: '#fbab06',
  primary500: '#fcb80a',
  primary400: '#fdc228',
  primary300: '#fdce4d',
  primary200: '#fedb80',
  primary100: '#ffe9b2',
  primary50: '#fff7e0',
  primary20: '#FFFAF0',
  primary5: '#FFFFFB',
  primaryContainer: '#ffdbcd',
  primaryStrong: '#C2410C',
  secondary: '#00A0AC',

  slate950: '#020617',
  slate900: '#0f172a',
  slate800: '#1e293b',
  slate700: '#334155',
  slate600: '#475569',
  slate500: '#64748b',
  slate400: '#94a3b8',
  slate300: '#cbd5e1',
  slate200: '#e2e8f0',
  slate100: '#f1f5f9',
  slate50: '#f8fafc',

  grayBlue: '#12172E',
  darkBlue64: '#676B79',
  darkBlue32: '#B3B5BC',
  darkBlue16: '#D9DADE',
  darkBlue08: '#ECECEE',
  darkBlue04: '#F6F6F7',

  red: '#FF0021',
  green: '#00B937',
  lightGreen: '#00b937',
  blue: '#0D54DF',

  textDefault: '#020617',
  mainGrayBG: '#E5E5E5',
  lightGray: '#E5E5E5',

  white07: 'rgba(255,255,255,0.7)',
  white05: 'rgba(255,255,255,0.5)',
  white03: 'rgba(255,255,255,0.3)',
  white02: 'rgba(255,255,255,0.2)',
  white01: 'rgba(255,255,255,0.1)',
  black05: 'rgba(0,0,0,0.5)',
  overlay07: 'rgba(0,0,0,0.7)',
  overlay05: 'rgba(0,0,0,0.5)',
  overlay03: 'rgba(0,0,0,0.3)',
  overlay02: 'rgba(0,0,0,0.2)',

  transparent: 'transparent',
};

/** All colours, including those of the chat. */
export const COLORS = { ...appColors, ...chatColors };

/**
 * Fixes the colour and leaves the opacity to the caller: `getWhite(0.25)` gives '#FFFFFF40', and
 * `getWhite()` gives the plain '#FFFFFF'. The colour must have six hexadecimal digits, because the
 * opacity is appended as two more; an `rgba(...)` text would become invalid.
 */
const shade =
  (color: string) =>
  (alpha = 1) =>
    colorWithAlpha({ color, alpha });

/** The app's black is a navy. */
export const getBlack = shade(COLORS.grayBlue);
export const getWhite = shade('#FFFFFF');
export const getGrayLight = shade('#e6e6e6');
export const getGray = shade('#808080');
/** @public */
export const getGrayDark = shade('#5f5f5f');
/**
 * 0.4 × 255 is 102, hexadecimal 66, so this gives '#12172E66'.
 */
export const getModalBG = () => getBlack(0.4);

/** `R.colors`: without the chat colours, with the shades. */
export const colors = {
  ...appColors,
  S_dark: COLORS.textDefault,
  darkText: COLORS.textDefault,
  P_main: COLORS.primary,
  black: getBlack,
  white: getWhite,
  grayLight: getGrayLight,
  gray: getGray,
  // Takes no opacity and always gives '#808080cc'. It is based on `getGray`, not on the darker
  // `getGrayDark`.
  grayDark: () => getGray(0.8),
  // Half-opaque pure black, a different colour from the navy of `getModalBG`.
  modalBG: () => COLORS.overlay05,
  colorWithAlpha,
};
