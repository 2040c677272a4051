import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Huỷ đơn');
