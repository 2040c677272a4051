import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ghi chú món');
