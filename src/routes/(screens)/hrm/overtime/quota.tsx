import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Hạn mức tăng ca');
