import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Khuyến mãi');
