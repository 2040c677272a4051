import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('screen');

/** Goes by the device's screen, not the app's window, so it never changes: grids keep their columns. */
export const isTablet = Math.min(width, height) >= 600;
