import { type Ref, useRef } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';

type Props = ViewProps & { ref?: Ref<View>; isMisplaced: (event: GestureResponderEvent) => boolean };

/** Keeps its content from getting touches that were meant for what was there before. Lists still scroll. */
export function TouchGuard({ isMisplaced, ...view }: Props) {
  const isHeldBack = useRef(false);
  return (
    <View
      {...view}
      onStartShouldSetResponderCapture={(event) => (isHeldBack.current = isMisplaced(event))}
      // In a browser, a press is a click, which follows the touch unless the touch's default is prevented.
      onTouchEndCapture={(event) => isHeldBack.current && event.preventDefault()}
    />
  );
}
