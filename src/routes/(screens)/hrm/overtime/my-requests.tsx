import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đơn tăng ca của tôi');
