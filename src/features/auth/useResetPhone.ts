import { router, useLocalSearchParams } from 'expo-router';
import { useEffect, useState } from 'react';
import { useAuthStore } from '@/stores/useAuthStore';

/**
 * The phone whose password is to be reset; empty when that may not be. Any link can open these screens, so it must be
 * the phone of the check before, and nobody signed in: whatever else opens them goes back.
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
