import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';

/**
 * Returns the phone whose password is to be reset, or an empty text if that isn't allowed. Any link can open these
 * screens, so the phone must be the one from the phone check, and nobody may be signed in. Otherwise the screen goes
 * back.
 */
export function useResetPhone(): string {
  const { phone = '' } = useLocalSearchParams<{ phone?: string }>();
  const [isOwn] = useState(() => {
    const { user, checkStaff } = useAuthStore.getState();
    return !user && phone === checkStaff?.phone;
  });
  useEffect(() => {
    if (!isOwn && router.canGoBack()) router.back();
  }, [isOwn]);
  return isOwn ? phone : '';
}
