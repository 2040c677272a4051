import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect, useId } from 'react';

/** While it is on, the phone neither darkens nor locks by itself. */
export function useStaysAwake(isOn: boolean): void {
  const tag = useId();
  useEffect(() => {
    if (!isOn) return;
    // A browser may refuse, and a screen that locks ends no more than it would anyway.
    activateKeepAwakeAsync(tag).catch(() => {});
    return () => void deactivateKeepAwake(tag).catch(() => {});
  }, [isOn, tag]);
}
