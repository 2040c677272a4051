import type { GestureResponderEvent } from 'react-native';
import { useSteadyTaps } from '@/components/steadyTaps';

export type Press = (event?: GestureResponderEvent) => void;
/** Of a list's row: lets a tap count only for the record that stood under the finger, `onPress={steady(() => open(id))}`. */
export type Steady = (act: () => void) => Press;

/** The same for the rows within a row, which move with it and among themselves. */
export function useInnerTaps(steady: Steady, ids: readonly string[]) {
  const isMisplacedTap = useSteadyTaps('', ids);
  return (id: string, act: () => void): Press =>
    (event) =>
      steady(() => {
        if (!isMisplacedTap(id, event)) act();
      })(event);
}
