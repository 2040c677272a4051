import { useState } from 'react';

/**
 * Asks for the reason of a decision before it is sent; `target` says what is being decided. A reason that couldn't be
 * sent is filled in again next time.
 */
export function useReasonDialog<Target extends string>(decide: (target: Target, reason: string) => Promise<boolean>) {
  const [target, setTarget] = useState<Target | null>(null);
  const [unsent, setUnsent] = useState<{ target: Target; reason: string } | null>(null);
  return {
    target,
    ask: setTarget,
    /** For `DecisionReasonModal`. */
    dialog: {
      visible: target !== null,
      initialReason: unsent?.target === target ? unsent?.reason : undefined,
      onClose: () => setTarget(null),
    },
    /** Resolves to whether the decision was sent. */
    send: async (reason: string): Promise<boolean> => {
      if (target === null) return false;
      const isSent = await decide(target, reason);
      setUnsent(isSent ? null : { target, reason });
      setTarget(null);
      return isSent;
    },
  };
}
