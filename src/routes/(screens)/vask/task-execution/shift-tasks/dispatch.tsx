import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Điều phối ca');
