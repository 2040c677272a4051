import { useWindowDimensions } from 'react-native';

/** Whether a window is too low for a screen's fixed top and two rows below it. The top then scrolls with the rows. */
export const useLowWindow = (): boolean => useWindowDimensions().height < 700;
