import { useQueryClient } from '@tanstack/react-query';
import { useAppState } from '@/hooks/useAppState';
import { refetchHandovers } from './refetchHandovers';

/**
 * Fetches handovers again whenever the app returns: the phone locks while the manager counts the cash, and a sleeping
 * app misses the push.
 */
export function MissedPushes() {
  const queryClient = useQueryClient();
  useAppState({ onGoForeground: () => refetchHandovers(queryClient) });
  return null;
}
