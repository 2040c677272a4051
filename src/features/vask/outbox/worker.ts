import type { SessionUser } from '@/services/apis/userProfile';
import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskPersonRef } from '@/utils/vask/taskRecords';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'accessToken' | 'isAuthorized' | 'user'>;

/** The signed-in person as the author of their work, until the service sends its own record of it. */
export const asWorker = (user: SessionUser | null): VaskPersonRef => ({
  id: String(user?.id ?? ''),
  fullName: user?.full_name || user?.name || 'Bạn',
});

/** Undefined during a sign-in or sign-out: the token may already be somebody else's. */
export const workerOf = ({ accessToken, isAuthorized, user }: Session): VaskPersonRef | undefined =>
  accessToken && isAuthorized && user ? asWorker(user) : undefined;

export const workerNow = () => workerOf(useAuthStore.getState());

/** The id of the person who tapped, even while they are signing out: their work must not count as the next person's. */
export const tapperId = (): string => asWorker(useAuthStore.getState().user).id;
