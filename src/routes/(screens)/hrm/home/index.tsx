/*
 * Serves the `unfinishedScreen` result for a title meaning staff home page.
 */
import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Trang chủ nhân viên');
