import { router, useSegments } from 'expo-router';
import { useCallback, useEffect, useRef, useState } from 'react';
import { storedToken } from '@/services/storedToken';
import { useAuthStore } from '@/stores/useAuthStore';

const HOMES = ['(tabs)', '(drawer)'];

/**
 * At a start without a network the stored session waits, and a tapped notification with it: `hold` opens it once that
 * very session is back, unless its person has gone elsewhere by then.
 */
export function useTapBeforeSession() {
  const [held, setHeld] = useState<{ token: string; open: () => void }>();
  const settled = useRef<typeof held>(undefined);
  const accessToken = useAuthStore((state) => (state.isAuthorized ? state.accessToken : null));
  const [group] = useSegments();
  // Earlier, the landing would replace what the tap opens.
  const hasLanded = !!accessToken && group !== '(auth)';

  useEffect(() => {
    if (!held || !hasLanded || settled.current === held) return;
    settled.current = held;
    if (held.token === accessToken && HOMES.includes(group) && !router.canGoBack()) held.open();
  }, [held, hasLanded, accessToken, group]);

  return useCallback(async (open: () => void) => {
    const token = await storedToken.read();
    if (token) setHeld({ token, open });
  }, []);
}
