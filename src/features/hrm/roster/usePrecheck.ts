import { useEffect, useEffectEvent, useState } from 'react';
import { useLatestRequest } from '@/utils/useLatestRequest';
import type { ShiftPrecheck } from './shiftCompliance';

/**
 * What the service says of a plan before it is sent: asked anew whenever `key` changes, which names everything that the
 * verdict depends on. An answer to an earlier plan doesn't count; without a key there is no plan.
 */
export function usePrecheck(key: string | null, ask: () => Promise<ShiftPrecheck>) {
  const begin = useLatestRequest();
  const [asked, setAsked] = useState(key);
  const [told, setTold] = useState<{ key: string | null; precheck: ShiftPrecheck } | null>(null);
  if (asked !== key) {
    setAsked(key);
    setTold(null);
  }
  const check = useEffectEvent(() => {
    const isNewest = begin();
    if (key !== null) void ask().then((precheck) => isNewest() && setTold({ key, precheck }));
  });
  useEffect(() => check(), [key]);
  const precheck = told?.key === key ? told.precheck : null;
  return {
    precheck,
    isChecking: key !== null && !precheck,
    /** The service has said more when the plan was sent. */
    correct: (more: ShiftPrecheck) => setTold({ key, precheck: more }),
  };
}
