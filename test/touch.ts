import { fireEvent } from '@testing-library/react-native';

type Target = Parameters<typeof fireEvent>[0];

/** Whether a finger that comes down here now is held back, as it was meant for what stood there before. */
export const isHeldBack = (target: Target) =>
  fireEvent(target, 'startShouldSetResponderCapture', { nativeEvent: { timestamp: performance.now() } }) as unknown;
