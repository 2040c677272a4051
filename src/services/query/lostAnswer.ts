import { askInAlert } from '@/platform/askInAlert';

// What people read of a write without an answer, where a screen has no better words.

/** For the outcome `unknown`. */
export const MAY_HAVE_ARRIVED =
  'Mất kết nối nên chưa rõ yêu cầu đã tới nơi hay chưa. Gửi lần nữa để kiểm tra: ứng dụng không tự gửi hai lần.';

/** Before it is sent again though nobody can look it up, as when the person has no right to. `useSureWrite` asks by itself. */
export const askToSendAgain = (): Promise<boolean> =>
  askInAlert({
    title: 'Gửi lần nữa?',
    message:
      'Lần gửi trước không có trả lời nên có thể đã tới nơi, và ứng dụng không xem lại được. Nếu gửi lần nữa, yêu cầu có thể bị ghi hai lần.',
    yes: 'Gửi lần nữa',
    no: 'Không gửi',
  });

/** What a `lookUp` rejects with that has found something like the request and will never know more: the person decides. */
export const MAY_BE_ANOTHER = { status: 409, message: MAY_HAVE_ARRIVED };
