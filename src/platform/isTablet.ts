import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('screen');

/** Of the device, not of a window: grids keep their columns for the app's life. */
export const isTablet = Math.min(width, height) >= 600;
