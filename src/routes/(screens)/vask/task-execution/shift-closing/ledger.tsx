import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Sổ chốt ca');
