import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Tổng quan chỉ số');
