import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Nhân sự');
