import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tìm địa chỉ');
