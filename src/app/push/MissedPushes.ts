import { useQueryClient } from '@tanstack/react-query';
import { useAppState } from '@/utils/useAppState';
import { refetchHandovers } from './refetchHandovers';

/** The phone locks while the manager counts, and a sleeping app never sees the push. */
export function MissedPushes() {
  const queryClient = useQueryClient();
  useAppState({ onGoForeground: () => refetchHandovers(queryClient) });
  return null;
}
