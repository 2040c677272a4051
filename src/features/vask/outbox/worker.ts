import type { SessionUser } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskPersonRef } from '@/utils/vask/taskRecords';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'accessToken' | 'isAuthorized' | 'user'>;

/** Whoever works with this phone, as what they do names them until the service does. */
export const asWorker = (user: SessionUser | null): VaskPersonRef => ({
  id: String(user?.id ?? ''),
  fullName: user?.full_name || user?.name || 'Bạn',
});

/** Nobody while a session begins or ends: the token may be somebody else's already. */
export const workerOf = ({ accessToken, isAuthorized, user }: Session): VaskPersonRef | undefined =>
  accessToken && isAuthorized && user ? asWorker(user) : undefined;

export const workerNow = () => workerOf(useAuthStore.getState());

/** Whose finger it was, also while they sign out: what they did must not count as the next person's. */
export const tapperId = (): string => asWorker(useAuthStore.getState().user).id;
