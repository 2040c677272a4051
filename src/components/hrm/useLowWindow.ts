import { useWindowDimensions } from 'react-native';

/** Windows without room for a screen's own top and two rows under it: there the top scrolls with the rows. */
export const useLowWindow = (): boolean => useWindowDimensions().height < 700;
