import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đơn của tôi');
