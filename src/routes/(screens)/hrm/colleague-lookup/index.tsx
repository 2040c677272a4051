import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tra cứu đồng nghiệp');
