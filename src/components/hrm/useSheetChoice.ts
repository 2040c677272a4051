import { useRef } from 'react';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';

/**
 * For a sheet in which one row is chosen. The choice takes effect only when the sheet has closed: rerendering the
 * screen below would delay the closing. `sheet` and `onClosed` go to the `HrmSheet`.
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
