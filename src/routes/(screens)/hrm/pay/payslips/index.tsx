import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Phiếu lương');
