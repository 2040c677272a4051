import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Kiểm tra cập nhật');
