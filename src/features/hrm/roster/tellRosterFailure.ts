import { showToast } from '@/platform/toast';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { isHrmRefusal, readHrmError } from '@/utils/hrm/hrmErrors';

type WriteFailure = Extract<WriteOutcome<unknown, unknown, unknown>, { error: unknown }>;
type LostTexts = Record<'notDone' | 'unknown', string>;

/** Shown over the screen while the roster is checked for a write whose answer got lost. */
export const LOOKING_UP = 'Đang kiểm tra lịch ca...';

/** The end of a message about an earlier press that has got through: what the person has just chosen wasn't sent. */
export const NOT_SENT = 'Lựa chọn vừa rồi chưa được gửi.';

const LOST: LostTexts = {
  notDone: 'Mất kết nối nên chưa có gì thay đổi. Hãy gửi lần nữa.',
  unknown:
    'Mất kết nối nên chưa rõ thay đổi đã được ghi hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lịch trước, không gửi hai lần.',
};

/** The message for a write to the roster that failed, or whose result is unknown. */
export const failureText = ({ kind, error }: WriteFailure, lost = LOST): string =>
  // The service may also have refused a request made before the write, such as reading the roster.
  kind === 'refused' || isHrmRefusal(error) ? readHrmError(error).message : lost[kind];

export function tellRosterFailure(failure: WriteFailure, lost?: LostTexts): void {
  const message = failureText(failure, lost);
  if (failure.kind === 'refused') showToast({ type: 'danger', icon: 'danger', message });
  else showToast({ type: 'warning', message, duration: 6000 });
}
