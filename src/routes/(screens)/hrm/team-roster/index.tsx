import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Danh sách nhóm');
