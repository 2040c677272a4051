import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { useIsUnmounted } from '@/hooks/useIsUnmounted';

/** Why something couldn't be saved. Shown beside its button or, if the person has left the form by then, in a toast. */
export function useFailure() {
  const hasLeft = useIsUnmounted();
  const [failure, setFailure] = useState<string>();
  return {
    failure,
    clear: () => setFailure(undefined),
    /** `what` names the record, for the toast. */
    tell: (text: string, what: string) =>
      hasLeft()
        ? showToast({ type: 'danger', message: `Chưa ghi xong ${what}`, description: text, duration: 8000 })
        : setFailure(text),
    hasLeft,
  };
}
