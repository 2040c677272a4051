import { useEffect, useEffectEvent, useState } from 'react';
import { useLatestRequest } from '@/hooks/useLatestRequest';
import type { ShiftPrecheck } from './shiftCompliance';

/**
 * Asks the service for its verdict on a plan before the plan is sent, and again whenever `key` changes. `key` names
 * everything that the verdict depends on, and is null while there is no plan. Answers to earlier plans are ignored.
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
    /** Replaces the verdict when the service's answer to the write itself says more. */
    correct: (more: ShiftPrecheck) => setTold({ key, precheck: more }),
  };
}
