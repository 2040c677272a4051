import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Sổ tay nhân viên');
