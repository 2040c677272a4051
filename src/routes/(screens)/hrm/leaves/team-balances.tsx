import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Ngày phép của nhóm');
