import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chuyển món');
