import { useEffect, useRef } from 'react';
import { useProtoNav } from './protoNavigation';

/** Opens a screen after a delay: only once if called several times, and not at all if the current screen was left. */
export function useProtoLater(delay: number) {
  const goProto = useProtoNav();
  const pending = useRef<ReturnType<typeof setTimeout>>(undefined);
  const drop = () => {
    clearTimeout(pending.current);
    pending.current = undefined;
  };
  useEffect(() => drop, []);
  const goNow = (key: string) => {
    drop();
    goProto(key);
  };
  return {
    goNow,
    goLater: (key: string) => {
      pending.current ??= setTimeout(() => goNow(key), delay);
    },
  };
}
