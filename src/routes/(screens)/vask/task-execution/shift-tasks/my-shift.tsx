import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Việc trong ca của tôi');
