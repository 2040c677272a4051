/*
 * Serves the `unfinishedScreen` result for a title meaning work awaiting approval.
 */
import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Việc chờ duyệt');
