import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Điều chỉnh lương');
