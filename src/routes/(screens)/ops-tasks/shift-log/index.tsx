/*
 * Serves the `unfinishedScreen` result for a title meaning shift log.
 */
import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Nhật ký ca');
