import { z } from 'zod';

// Texts and rules of a manager's request to cancel the tasks of a shift or a day because the store didn't open.

export const REPORT_STORE_NOT_OPENED_LABEL = 'Báo bất khả kháng';
export const REPORT_STORE_NOT_OPENED_BODY =
  'Đề nghị chờ quản lý cửa hàng trở lên duyệt trước khi chốt số kỳ — chưa đổi gì ngay. Duyệt thì mọi công việc chưa báo xong của phiên này, kể cả đã khép, huỷ có vết; công việc quan trọng vẫn quyết từng dòng.';
export const REPORT_STORE_NOT_OPENED_BODY_DAY =
  'Đề nghị chờ quản lý cửa hàng trở lên duyệt trước khi chốt số kỳ — chưa đổi gì ngay. Huỷ mọi việc theo ca và theo ngày chưa báo xong của ngày này khi được duyệt; công việc quan trọng vẫn quyết từng dòng.';
export const REPORT_STORE_NOT_OPENED_CONFIRM = 'Gửi đề nghị';
export const BULK_CANCEL_REASON_LABEL = 'Lý do';
export const BULK_CANCEL_REASON_SUGGESTIONS = ['Cửa hàng không mở'];

const MAX = 512;
export const bulkCancelReasonSchema = z.object({
  reason: z.string().trim().min(1, 'Cần nhập lý do huỷ loạt').max(MAX, `Lý do huỷ loạt tối đa ${MAX} ký tự`),
});
