import { fireEvent } from '@testing-library/react-native';

type Target = Parameters<typeof fireEvent>[0];

/** Whether a touch at this moment is ignored, because it was meant for what was there before. */
export const isHeldBack = (target: Target) =>
  fireEvent(target, 'startShouldSetResponderCapture', { nativeEvent: { timestamp: performance.now() } }) as unknown;
