/*
 * Holds the Vietnamese wording for the coded values of tasks, steps and shift logs. Each table is
 * typed by its union, and some codes occur in several unions with a different text in each, so the
 * table has to fit the field the code came from.
 */
import { codeTable, codeTables } from '@/utils/codeTable';
import type {
  OpsCloseMode,
  OpsEvidenceKind,
  OpsRole,
  OpsShiftLogGroupKey,
  OpsStatusTone,
  OpsStepKind,
  OpsTaskMark,
  OpsTaskOrigin,
  OpsTaskStatus,
} from './opsTypes';

/**
 * The first entry of each pair goes into the label table, the second into the tone table. Waiting
 * for review and not finished in the shift share a tone, so the label has to tell them apart.
 */
export const [OPS_STATUS_LABEL, OPS_STATUS_TONE] = codeTables<OpsTaskStatus, string, OpsStatusTone>({
  'chua-ai-nhan': ['Chưa ai nhận', 'neutral'],
  'dang-lam': ['Đang làm', 'info'],
  'cho-duyet': ['Chờ duyệt', 'warning'],
  xong: ['Xong', 'success'],
  'khong-dat': ['Không đạt', 'danger'],
  'khong-kip': ['Không kịp trong ca', 'warning'],
  'da-huy': ['Đã huỷ', 'neutral'],
});

/**
 * Marks stand beside a status: a task in progress can be overdue as well.
 */
export const OPS_MARK_LABEL = codeTable<OpsTaskMark, string>({
  overdue: 'Quá hạn',
  handover: 'Bàn giao',
  important: 'Quan trọng',
});

export const OPS_ROLE_LABEL = codeTable<OpsRole, string>({
  'thuc-hien': 'Người thực hiện',
  'giao-viec': 'Người giao',
  'nghiem-thu': 'Người nghiệm thu',
  'quyen-huy': 'Người giữ quyền huỷ',
  'khoi-tao-bo': 'Người khởi tạo bộ',
});

export const OPS_CLOSE_MODE_LABEL = codeTable<OpsCloseMode, string>({
  'tu-dong': 'Tự đóng',
  'nghiem-thu': 'Nghiệm thu',
});

export const OPS_STEP_KIND_LABEL = codeTable<OpsStepKind, string>({
  'danh-dau': 'Đánh dấu Đạt / Không đạt',
  'so-do': 'Nhập số đo',
});

export const OPS_EVIDENCE_LABEL = codeTable<OpsEvidenceKind, string>({
  anh: 'Ảnh',
  video: 'Video',
  'danh-dau': 'Đánh dấu',
});

/**
 * The keys are those of the record that `shiftLogGroups` returns.
 */
export const OPS_SHIFT_LOG_GROUP = codeTable<OpsShiftLogGroupKey, string>({
  closed: 'Đã đóng',
  missed: 'Không kịp trong ca',
  handover: 'Bàn giao',
  awaitingReview: 'Chờ nghiệm thu',
  openOffShift: 'Còn mở không theo ca',
});

export const OPS_ORIGIN_TEXT = codeTable<OpsTaskOrigin, string>({
  'theo-lich': 'Tạo tự động theo lịch ca',
  'theo-mau': 'Chạy theo công việc mẫu',
  'tu-soan': 'Quản lý tự soạn',
  'khac-phuc': 'Việc khắc phục',
  'su-kien': 'Thuộc bộ sự kiện',
});
