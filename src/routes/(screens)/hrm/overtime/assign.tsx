import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Phân công tăng ca');
