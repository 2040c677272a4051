import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Báo cáo chờ tôi xử lý');
