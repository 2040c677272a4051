import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Xếp ca');
