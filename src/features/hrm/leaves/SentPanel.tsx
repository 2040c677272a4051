import type { ReactNode } from 'react';
import { HrmSentPanel } from '@/components/hrm';

/** Takes the place of a form whose request for leave has been sent. */
export const SentPanel = (props: { buttonLabel: string; children?: ReactNode }) => (
  <HrmSentPanel title="Đã gửi đơn thành công!" waitsFor="Đang chờ Quản lý phê duyệt" {...props} />
);
