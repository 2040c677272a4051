import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ứng viên vãng lai');
