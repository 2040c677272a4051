import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chuyển khoản chờ xác minh');
