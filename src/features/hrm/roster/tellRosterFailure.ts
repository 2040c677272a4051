import { showToast } from '@/platform/toast';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { isHrmRefusal, readHrmError } from '@/utils/hrm/hrmErrors';

type WriteFailure = Extract<WriteOutcome<unknown, unknown, unknown>, { error: unknown }>;
type LostTexts = Record<'notDone' | 'unknown', string>;

/** Over the screen, until the roster has told what became of a write. */
export const LOOKING_UP = 'Đang kiểm tra lịch ca...';

/** After what an earlier press has done. */
export const NOT_SENT = 'Lựa chọn vừa rồi chưa được gửi.';

const LOST: LostTexts = {
  notDone: 'Mất kết nối nên chưa có gì thay đổi. Hãy gửi lần nữa.',
  unknown:
    'Mất kết nối nên chưa rõ thay đổi đã được ghi hay chưa. Khi có mạng hãy bấm lại: ứng dụng xem lịch trước, không gửi hai lần.',
};

/** What a write to the roster has come to that wasn't done, or of which nobody knows. */
export const failureText = ({ kind, error }: WriteFailure, lost = LOST): string =>
  // A refusal may also come to what is read before the write.
  kind === 'refused' || isHrmRefusal(error) ? readHrmError(error).message : lost[kind];

export function tellRosterFailure(failure: WriteFailure, lost?: LostTexts): void {
  const message = failureText(failure, lost);
  if (failure.kind === 'refused') showToast({ type: 'danger', icon: 'danger', message });
  else showToast({ type: 'warning', message, duration: 6000 });
}
