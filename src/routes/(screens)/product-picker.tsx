import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chọn món');
