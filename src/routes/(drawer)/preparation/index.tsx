import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chế biến');
