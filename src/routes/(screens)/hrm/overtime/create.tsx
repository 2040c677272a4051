import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đăng ký tăng ca');
