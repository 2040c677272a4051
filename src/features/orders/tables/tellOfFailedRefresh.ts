import { showToast } from '@/platform/toast';

/** The old map stays visible after a failed refresh: the person must know that it isn't up to date. */
export const tellOfFailedRefresh = () =>
  showToast({
    type: 'danger',
    message: 'Chưa làm mới được sơ đồ bàn',
    description: 'Kiểm tra kết nối mạng rồi thử lại.',
  });
