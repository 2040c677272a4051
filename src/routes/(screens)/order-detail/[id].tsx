/*
 * Serves the `unfinishedScreen` result for a title meaning order details.
 */
import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Chi tiết đơn');
