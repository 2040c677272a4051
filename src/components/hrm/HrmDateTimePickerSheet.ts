import { useEffect, useEffectEvent, useState } from 'react';
import { pickDate } from '@/platform/pickDate';

type Props = {
  visible: boolean;
  mode: 'date' | 'time';
  value: Date;
  minimumDate?: Date;
  maximumDate?: Date;
  /** Called after `onClose`, so that it may open the next dialog. */
  onConfirm: (picked: Date) => void;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
};

/** The system's date or time dialog, open while `visible`. */
export function HrmDateTimePickerSheet({ visible, onConfirm, onClose, ...options }: Props) {
  const [ended, setEnded] = useState(0);
  const open = useEffectEvent(() => pickDate(options));
  const handleEnd = useEffectEvent((picked: Date | null) => {
    onClose();
    if (picked) onConfirm(picked);
    // If the caller asks for the next value at once, `visible` stays true. This then opens the next dialog.
    setEnded((count) => count + 1);
  });
  useEffect(() => {
    if (!visible) return;
    let isWaiting = true;
    void open().then((picked) => isWaiting && handleEnd(picked));
    return () => {
      isWaiting = false;
    };
  }, [visible, ended]);
  return null;
}
