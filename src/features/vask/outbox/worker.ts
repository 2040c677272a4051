import { useAuthStore } from '@/stores/useAuthStore';
import type { VaskPersonRef } from '@/utils/vask/taskRecords';

type Session = Pick<ReturnType<typeof useAuthStore.getState>, 'accessToken' | 'isAuthorized' | 'user'>;

/** Who works with this phone; nobody while a session begins or ends. */
export const workerOf = ({ accessToken, isAuthorized, user }: Session): VaskPersonRef | undefined =>
  accessToken && isAuthorized && user
    ? { id: String(user.id), fullName: user.full_name || user.name || 'Bạn' }
    : undefined;

export const workerNow = () => workerOf(useAuthStore.getState());
