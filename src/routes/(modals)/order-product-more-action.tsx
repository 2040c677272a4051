import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Thao tác với món');
