import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Uỷ quyền duyệt');
