import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đơn sửa công của tôi');
