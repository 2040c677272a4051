/*
 * Turns one leave request into the steps that a timeline shows. The sent step comes first, then
 * the state picks what follows, and a request that still waits ends in a step marked `pending`.
 * The name and the time of the decision are worked out once and shared by the small step builders.
 */
import type { HrmTimelineStep } from '@/components/hrm';
import { formatVnDateTime } from '@/utils/vietnamTime';
import type { LeaveRequest } from './leavesApi';

/** What a request has been through, and what it waits for. */
export function buildTimeline({ state, submittedAt, decidedAt, decidedByName }: LeaveRequest): HrmTimelineStep[] {
  // `||` rather than `??`, so an empty name also falls back to the role.
  const manager = decidedByName || 'Quản lý';
  const decided = formatVnDateTime(decidedAt);
  const sent: HrmTimelineStep = {
    title: 'Đã gửi',
    subtitle: 'Nhân viên gửi đơn nghỉ',
    time: formatVnDateTime(submittedAt),
    tone: 'info',
    icon: 'paper-plane',
  };
  const approved = (by: string): HrmTimelineStep => ({
    title: 'Đã duyệt',
    subtitle: `${by} đã phê duyệt`,
    time: decided,
    tone: 'success',
    icon: 'checkmark',
  });
  // The defaults fit both cancellations; a rejection passes its own subtitle and tone.
  const ended = (title: string, subtitle = 'Đơn đã huỷ', tone: HrmTimelineStep['tone'] = 'neutral') => ({
    title,
    subtitle,
    time: decided,
    tone,
    icon: 'close' as const,
  });
  switch (state) {
    case 'approved':
      return [sent, approved(manager)];
    case 'rejected':
      return [sent, ended('Đã từ chối', `${manager} đã từ chối`, 'danger')];
    case 'cancelled_by_employee':
      return [sent, ended('Đã huỷ đơn')];
    case 'cancelled_after_approval':
      return [sent, ended('Đã huỷ sau duyệt')];
    case 'cancel_requested':
      return [
        sent,
        approved('Quản lý'),
        { title: 'Chờ duyệt huỷ', subtitle: 'Đang chờ quản lý xử lý yêu cầu huỷ', tone: 'warning', pending: true },
      ];
    // `submitted` and `pending` end up here.
    default:
      return [
        sent,
        { title: 'Chờ quyết định', subtitle: 'Đang chờ quản lý phê duyệt', tone: 'neutral', pending: true },
      ];
  }
}
