import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Phép theo tháng');
