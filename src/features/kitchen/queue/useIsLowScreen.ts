import { useWindowDimensions } from 'react-native';

/** True on a phone held sideways, where each row above the queue takes the place of a dish. */
export const useIsLowScreen = (): boolean => useWindowDimensions().height < 500;
