/*
 * Translates the codes of overtime requests into Vietnamese texts, tones and icons for the
 * screens. The tables are plain lookups, and readers supply their own fallback for a code without
 * an entry, as ctaFor does with a neutral call to view the details.
 */
import type { HrmIconName } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import { codeTable, codeTables } from '@/utils/codeTable';
import type { LegalOvertimeType, OtRequest, OtState, OtType } from './overtimeApi';

/**
 * Each entry pairs a label with its tone, and codeTables splits the pairs into two tables.
 * `satisfies` makes the compiler demand an entry for each OtState, so a new state can't be
 * forgotten here.
 */
export const [OT_STATE_LABEL, OT_STATE_TONE] = codeTables({
  pending_employee_consent: ['Chờ đồng ý', 'warning'],
  submitted: ['Đã gửi', 'info'],
  approved: ['Đã duyệt', 'info'],
  rejected: ['Từ chối', 'danger'],
  in_progress: ['Đang làm', 'info'],
  completed: ['Hoàn thành', 'success'],
  cancelled: ['Đã huỷ', 'neutral'],
} satisfies Record<OtState, readonly [string, HrmTone]>);

export const OT_TYPE_LABEL = codeTable<OtType, string>({
  before_shift: 'Trước ca',
  after_shift: 'Sau ca',
  no_shift_day: 'Ngày không có ca',
});

export const OT_DAY_KIND_LABEL = codeTable<LegalOvertimeType, string>({
  weekday: 'Ngày thường',
  weekend: 'Cuối tuần',
  holiday: 'Ngày lễ',
});

export const OT_SUBMITTER_ROLE_LABEL = codeTable<OtRequest['submittedByRole'], string>({
  employee: 'Nhân viên',
  manager: 'Quản lý',
});

type CallToAction = { label: string; icon: HrmIconName; tone: HrmTone };

/**
 * Holds just the states in which the employee has a step to take; ctaFor covers the others.
 */
const CALL_TO_ACTION = codeTable<string, CallToAction>({
  pending_employee_consent: { label: 'Chạm để đồng ý / từ chối', icon: 'help-circle-outline', tone: 'warning' },
  approved: { label: 'Chạm để bắt đầu ca', icon: 'play-circle-outline', tone: 'info' },
  in_progress: { label: 'Chạm để kết thúc ca', icon: 'stop-circle-outline', tone: 'info' },
});

/** What the employee can do next about their request. */
export const ctaFor = (state: string): CallToAction =>
  CALL_TO_ACTION[state] ?? { label: 'Xem chi tiết', icon: 'document-text-outline', tone: 'neutral' };
