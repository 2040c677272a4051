import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đổi ca');
