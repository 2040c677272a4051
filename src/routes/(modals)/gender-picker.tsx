import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Giới tính');
