import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ca của tôi');
