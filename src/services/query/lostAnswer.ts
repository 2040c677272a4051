import { askInAlert } from '@/platform/askInAlert';

// Texts about a write that got no answer, for screens that have no better ones.

/** Shown for the outcome `unknown`. */
export const MAY_HAVE_ARRIVED =
  'Mất kết nối nên chưa rõ yêu cầu đã tới nơi hay chưa. Gửi lần nữa để kiểm tra: ứng dụng không tự gửi hai lần.';

/**
 * Asks before a request is sent again although nobody can check whether the first one arrived, for instance because the
 * person has no right to look. `useSureWrite` asks by itself.
 */
export const askToSendAgain = (): Promise<boolean> =>
  askInAlert({
    title: 'Gửi lần nữa?',
    message:
      'Lần gửi trước không có trả lời nên có thể đã tới nơi, và ứng dụng không xem lại được. Nếu gửi lần nữa, yêu cầu có thể bị ghi hai lần.',
    yes: 'Gửi lần nữa',
    no: 'Không gửi',
  });

/**
 * `lookUp` rejects with this when it has found a similar record and can never tell whether it is this one. The status
 * makes `useSureWrite` ask the person before it sends again.
 */
export const MAY_BE_ANOTHER = { status: 409, message: MAY_HAVE_ARRIVED };
