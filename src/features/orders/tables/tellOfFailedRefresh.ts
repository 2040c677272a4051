import { showToast } from '@/platform/toast';

/** The old map stays in sight: who has asked for a new one must know that it isn't. */
export const tellOfFailedRefresh = () =>
  showToast({
    type: 'danger',
    message: 'Chưa làm mới được sơ đồ bàn',
    description: 'Kiểm tra kết nối mạng rồi thử lại.',
  });
