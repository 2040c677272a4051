import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Cảnh báo huỷ món');
