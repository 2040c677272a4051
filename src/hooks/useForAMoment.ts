import { useEffect, useState } from 'react';

/** True while `flag` is, but for at most `longest` milliseconds at a time. */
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
