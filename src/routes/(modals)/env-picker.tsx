import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Môi trường');
