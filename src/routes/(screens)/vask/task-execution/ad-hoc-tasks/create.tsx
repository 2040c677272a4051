import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tạo việc phát sinh');
