import type { CalendarPeriod } from '@/utils/calendarDays';
import { withToggled } from '@/utils/withToggled';

// The status of an interview for the person signed in, and the statuses that they have chosen to see.

const statuses = [
  ['sap-toi', 'Sắp tới', 'Đã hẹn, chưa tới giờ gặp.'],
  [
    'can-ghi',
    'Cần ghi kết quả',
    'Giờ gặp đã qua mà bạn chưa ghi, hay mới lưu nháp. Người khác ghi xong không làm buổi này hết cần ghi với bạn.',
  ],
  ['dat', 'Đạt', 'Bạn đã ghi đạt.'],
  ['khong-dat', 'Không đạt', 'Bạn đã ghi không đạt.'],
  ['can-danh-gia-them', 'Cần đánh giá thêm', 'Bạn đã ghi cần đánh giá thêm.'],
  ['khong-den', 'Ứng viên không đến', 'Ứng viên không đến buổi hẹn. Khác Đã huỷ, không nằm trong Cần ghi kết quả.'],
  [
    'da-qua',
    'Đã qua',
    'Giờ gặp đã qua, không còn cần ghi và bạn không có kết quả chính thức nào ở buổi này (không tham gia, hoặc chỉ mới lưu nháp).',
  ],
  [
    'da-huy',
    'Đã huỷ',
    'Người phụ trách tuyển đã huỷ buổi, kèm lý do. Mặc định vẫn hiện để bạn biết không phải tới; ẩn bằng công tắc Hiện buổi đã huỷ ở nút Lọc.',
  ],
] as const;

export type ViewerStatus = (typeof statuses)[number][0];

/** In the order of chips, counts and legend. */
export const VIEWER_STATUSES: readonly ViewerStatus[] = statuses.map(([key]) => key);

const byStatus = <T>(valueOf: (entry: (typeof statuses)[number]) => T) =>
  Object.fromEntries(statuses.map((entry) => [entry[0], valueOf(entry)])) as Record<ViewerStatus, T>;

export const VIEWER_STATUS_LABEL = byStatus(([, label]) => label as string);
export const VIEWER_STATUS_MEANING = byStatus(([, , meaning]) => meaning as string);

/** The statuses that can be chosen. Whether cancelled interviews are shown is a part of the filter instead. */
export const CHIP_STATUSES = VIEWER_STATUSES.filter((status) => status !== 'da-huy');

export type ChipCounts = Record<ViewerStatus, number>;
export const emptyChipCounts = (): ChipCounts => byStatus(() => 0);

export const toggleStatus = (chosen: readonly ViewerStatus[], status: ViewerStatus): ViewerStatus[] =>
  withToggled(chosen, status);

/** If no status is chosen, all are shown; cancelled interviews only then, and only if the filter allows it. */
export const statusShown = (status: ViewerStatus, chosen: readonly ViewerStatus[], showCancelled: boolean): boolean =>
  status === 'da-huy' ? showCancelled && !chosen.length : !chosen.length || chosen.includes(status);

/** Whether a status belongs in a tab of the list: in the tab of its own, or in "tat-ca" (all). */
export const inListTab = (status: string, tab: string, showCancelled: boolean): boolean =>
  tab === 'tat-ca' ? status !== 'da-huy' || showCancelled : status === tab;

/** An active part of the filter, which can be removed. */
export type FilterTag = { key: string; group: string; value: string };

export const statusTags = (chosen: readonly ViewerStatus[]): FilterTag[] => {
  const labels = CHIP_STATUSES.filter((status) => chosen.includes(status)).map((status) => VIEWER_STATUS_LABEL[status]);
  return labels.length ? [{ key: 'status', group: 'Trạng thái', value: labels.join(', ') }] : [];
};

export const emptyDayText = (unfilteredCount: number): string =>
  unfilteredCount > 0 ? 'Không có buổi khớp bộ lọc' : 'Không có buổi';

export const noMatchText = ({ kind }: CalendarPeriod, count: number): string =>
  `${kind === 'tuan' ? 'Tuần này' : 'Tháng này'} có ${count} buổi, không buổi nào khớp bộ lọc đang chọn.`;
