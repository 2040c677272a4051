import { useWindowDimensions } from 'react-native';

/** On a phone held sideways every row above the queue costs a dish. */
export const useIsLowScreen = (): boolean => useWindowDimensions().height < 500;
