import { isDoneBy } from './taskWork';
import { getVaskOutboxSnapshot } from './vaskOutbox';
import { tapperId } from './worker';

/** For whoever signs out: what they did without a network goes out only in a session of theirs, on this phone. */
export function unsentWorkText(): string | undefined {
  const count = getVaskOutboxSnapshot().filter((item) => isDoneBy(item, tapperId())).length;
  return count
    ? `Còn ${count} thao tác công việc chưa gửi, chỉ gửi được khi bạn đăng nhập trên máy này. Để gửi trước, mở một công việc khi có mạng.`
    : undefined;
}
