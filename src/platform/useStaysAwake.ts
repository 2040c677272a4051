import { activateKeepAwakeAsync, deactivateKeepAwake } from 'expo-keep-awake';
import { useEffect, useId } from 'react';

/** While `isOn`, the screen neither dims nor locks by itself. */
export function useStaysAwake(isOn: boolean): void {
  const tag = useId();
  useEffect(() => {
    if (!isOn) return;
    // A browser may refuse. Then the screen just locks as usual.
    activateKeepAwakeAsync(tag).catch(() => {});
    return () => void deactivateKeepAwake(tag).catch(() => {});
  }, [isOn, tag]);
}
