import { useEffect, useState } from 'react';

/** True while the flag is set, but no longer than so many milliseconds at a time. */
export function useForAMoment(flag: boolean, longest: number): boolean {
  const [isOver, setIsOver] = useState(false);
  useEffect(() => {
    if (!flag) return;
    const timer = setTimeout(() => setIsOver(true), longest);
    return () => {
      clearTimeout(timer);
      setIsOver(false);
    };
  }, [flag, longest]);
  return flag && !isOver;
}
