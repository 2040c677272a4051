import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Quét mã QR');
