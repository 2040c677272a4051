import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Quên mật khẩu');
