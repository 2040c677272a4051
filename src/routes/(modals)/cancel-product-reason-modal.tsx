import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Lý do huỷ món');
