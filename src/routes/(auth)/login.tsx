/*
 * Fills the login route with the screen that `unfinishedScreen` builds for this label.
 */
import { unfinishedScreen } from '@/app/unfinishedScreen';

export default unfinishedScreen('Đăng nhập');
