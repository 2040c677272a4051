import { askInAlert } from '@/platform/askInAlert';

/** Before a write is sent again that may have arrived, and that this person has no right to look up. */
export const askToSendAgain = (): Promise<boolean> =>
  askInAlert({
    title: 'Gửi lần nữa?',
    message:
      'Lần gửi trước không có trả lời nên có thể đã tới nơi, và tài khoản của bạn không xem lại được. Nếu gửi lần nữa, yêu cầu có thể bị ghi hai lần.',
    yes: 'Gửi lần nữa',
    no: 'Không gửi',
  });
