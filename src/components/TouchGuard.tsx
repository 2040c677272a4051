import { type Ref, useRef } from 'react';
import { type GestureResponderEvent, View, type ViewProps } from 'react-native';

type Props = ViewProps & { ref?: Ref<View>; isMisplaced: (event: GestureResponderEvent) => boolean };

/** Nothing in it gets a touch that was meant for what stood there before. Lists scroll all the same. */
export function TouchGuard({ isMisplaced, ...view }: Props) {
  const isHeldBack = useRef(false);
  return (
    <View
      {...view}
      onStartShouldSetResponderCapture={(event) => (isHeldBack.current = isMisplaced(event))}
      // In a browser a press is a click, which follows the touch unless it is told not to.
      onTouchEndCapture={(event) => isHeldBack.current && event.preventDefault()}
    />
  );
}
