/*
 * Runs `rememberReason` against the storage service and checks the whole stored record.
 */
import { storageAsync, STORAGE_KEYS } from '@/services/storage';
import { rememberReason } from './recentReasons';

const KEY = STORAGE_KEYS.HRM_SHIFT_EDIT_RECENT_REASONS;

test('stores a manager’s last three reasons, and keeps those of other managers', async () => {
  // The string under `an` is no list, so it counts as empty.
  await storageAsync.set(KEY, { mai: ['Đổi ca với bạn cùng tổ'], an: 'hỏng' });
  for (const reason of [
    'Khách đoàn đến sớm',
    'Bù người cho ca đang thiếu',
    ' Sự kiện tầng hai ',
    'Kiểm kho cuối tháng',
  ])
    await rememberReason('an', reason);
  // Giving a reason again moves it to the front.
  await rememberReason('an', 'Khách đoàn đến sớm');
  // Without a manager nothing is written.
  await rememberReason(undefined, 'Không của ai cả');
  expect(await storageAsync.get(KEY)).toEqual({
    mai: ['Đổi ca với bạn cùng tổ'],
    an: ['Khách đoàn đến sớm', 'Kiểm kho cuối tháng', 'Sự kiện tầng hai'],
  });
});
