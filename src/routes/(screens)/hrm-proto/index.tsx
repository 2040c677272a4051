import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Bản mẫu nhân sự');
