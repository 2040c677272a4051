/*
 * Turns task codes into the Vietnamese texts that people read, and statuses also into a tone. A
 * status without an entry gives undefined, so whoever reads that table directly needs a fallback,
 * while taskSourceLabel brings its own.
 */
import { codeTable, codeTables } from '@/utils/codeTable';
import type {
  ChecklistItemType,
  DeadlineKind,
  EvidenceType,
  TaskClosingMethod,
  TaskSource,
  TaskStatus,
} from './taskCodes';
import type { VaskTask } from './taskRecords';

export type VaskTone = 'neutral' | 'info' | 'warning' | 'error' | 'success';

/**
 * Each entry holds the text first and the tone second, and the two tables come out in that order.
 * The satisfies clause makes the compiler reject a missing status or an unknown tone.
 */
export const [TASK_STATUS_LABEL, TASK_STATUS_TONE] = codeTables({
  upcoming: ['Sắp tới', 'neutral'],
  unassigned: ['Chưa ai nhận', 'neutral'],
  in_progress: ['Đang làm', 'info'],
  pending_approval: ['Chờ duyệt', 'warning'],
  passed: ['Đạt', 'success'],
  failed: ['Không đạt', 'error'],
  missed_in_shift: ['Không kịp trong ca', 'error'],
  cancelled: ['Đã huỷ', 'neutral'],
} satisfies Record<TaskStatus, readonly [string, VaskTone]>);

export const TASK_SOURCE_LABEL = codeTable<TaskSource, string>({
  auto_schedule: 'Tạo tự động theo lịch ca',
  run_now_template: 'Chạy theo công việc mẫu',
  remediation: 'Việc khắc phục',
  adhoc_manual: 'Quản lý tự soạn',
  event_set: 'Thuộc bộ sự kiện',
});
export const TASK_SOURCE_DAILY_LABEL = 'Việc theo ngày';

/**
 * The daily flag wins over the source, so a daily event_set task reads "Việc theo ngày". A source
 * without a text is worded like auto_schedule.
 */
export const taskSourceLabel = ({ daily, source }: Pick<VaskTask, 'daily' | 'source'>): string =>
  daily ? TASK_SOURCE_DAILY_LABEL : (TASK_SOURCE_LABEL[source] ?? TASK_SOURCE_LABEL.auto_schedule);

export const CHECKLIST_ITEM_TYPE_LABEL = codeTable<ChecklistItemType, string>({
  checkbox: 'Đánh dấu',
  measurement: 'Số đo',
});

export const EVIDENCE_TYPE_LABEL = codeTable<EvidenceType, string>({
  ...CHECKLIST_ITEM_TYPE_LABEL,
  photo: 'Ảnh',
  video: 'Video',
});
/** What a person does to provide this evidence. */
export const EVIDENCE_ACTION_LABEL = codeTable<EvidenceType, string>({
  photo: 'Chụp ảnh',
  video: 'Quay video',
  checkbox: 'Đánh dấu',
  measurement: 'Ghi số đo',
});
export const EVIDENCE_BLOCKED_NOTE = 'Bạn không có quyền xem bằng chứng này';

export const CLOSING_METHOD_LABEL = codeTable<TaskClosingMethod, string>({ auto: 'Tự đóng', approval: 'Nghiệm thu' });

/** Used within sentences. */
export const DEADLINE_KIND_LABEL = codeTable<DeadlineKind, string>({
  completion: 'hạn hoàn thành',
  approval: 'hạn nghiệm thu',
});
