import type { Steady } from '@/components/hrm';
import { useSteadyTaps } from '@/components/steadyTaps';

/**
 * For a list under something that comes and goes by itself, which moves all rows at once: a tap counts only where its
 * row already stood. `view` as for the list.
 */
export function useTapsBelow(view: string, isThere: boolean) {
  const isMisplacedTap = useSteadyTaps(view, isThere ? ['above', 'rows'] : ['rows']);
  return (steady: Steady): Steady =>
    (act) =>
    (event) =>
      steady(() => {
        if (!isMisplacedTap('rows', event)) act();
      })(event);
}
