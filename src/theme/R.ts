import { colors } from './colors';
import { fonts } from './fonts';
import { images } from './images';
import { values } from './values';

/** The look of the screens. */
export const R = { colors, fonts, values, images };
