import { useRef } from 'react';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';

/**
 * For a sheet of which one row is chosen. What the choice changes under a sheet that is still closing would hold it up,
 * so it counts once the sheet has closed: `sheet` and `onClosed` go to the `HrmSheet`.
 */
export function useSheetChoice(onClose: () => void) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  const chosen = useRef<() => void>(undefined);
  return {
    sheet,
    choose: (act: () => void) => {
      chosen.current = act;
      sheet.current?.close();
    },
    onClosed: () => {
      const act = chosen.current;
      chosen.current = undefined;
      act?.();
      onClose();
    },
  };
}
