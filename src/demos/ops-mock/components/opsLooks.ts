import { PT } from '@/components/design';
import { codeTable } from '@/utils/codeTable';
import type { OpsEvidenceKind, OpsStatusTone, OpsTaskOrigin, OpsUrgencyLevel } from '..';

/** The colours of the demo's screens. */
export const OC = PT.color;

/** The frame around what can be chosen or opened. */
export const OPS_BOX = { borderWidth: 1, borderColor: OC.divider, backgroundColor: OC.bg.paper } as const;

/** The demo's three sizes of text, each a step smaller on a narrow screen. */
export const OPS_TEXT = {
  small: { size: 13, narrowSize: 12 },
  title: { size: 14, narrowSize: 13 },
  headline: { size: 18, narrowSize: 17 },
} as const;

const { domain, status } = OC;

type Look = { color: string; bg: string };
export const AMBER: Look = { color: status.pending, bg: status.pendingBg };
export const RED: Look = { color: status.rejected, bg: status.rejectedBg };
export const TEAL: Look = { color: status.approved, bg: status.approvedBg };
export const BLUE: Look = { color: OC.info.main, bg: OC.info.lighter };

export const ORIGIN_CFG = codeTable<OpsTaskOrigin, { icon: string; hex: string; bg: string }>({
  'theo-lich': { icon: 'solar:calendar-bold-duotone', hex: domain.attendance, bg: domain.attendanceBg },
  'theo-mau': { icon: 'solar:document-text-bold-duotone', hex: domain.overtime, bg: domain.overtimeBg },
  'tu-soan': { icon: 'solar:pen-new-round-bold-duotone', hex: domain.correction, bg: domain.correctionBg },
  'khac-phuc': { icon: 'solar:refresh-circle-bold-duotone', hex: AMBER.color, bg: AMBER.bg },
  'su-kien': { icon: 'solar:star-bold-duotone', hex: domain.leave, bg: domain.leaveBg },
});

export const URGENCY_CFG = codeTable<OpsUrgencyLevel, Look | undefined>({
  overdue: RED,
  soon: AMBER,
  normal: undefined,
});

/** The colours of a status on a task row. */
export const TONE_LOOK = codeTable<OpsStatusTone, Look>({
  neutral: { color: OC.grey.g700, bg: OC.grey.g200 },
  info: BLUE,
  warning: AMBER,
  danger: RED,
  success: TEAL,
});

/** The same tones as colours of a `Label`. */
export const TONE_LABEL = codeTable<OpsStatusTone, 'default' | 'info' | 'warning' | 'error' | 'success'>({
  neutral: 'default',
  info: 'info',
  warning: 'warning',
  danger: 'error',
  success: 'success',
});

export const EVIDENCE_ICON = codeTable<OpsEvidenceKind, string>({
  anh: 'solar:paperclip-bold-duotone',
  video: 'solar:videocamera-record-bold-duotone',
  'danh-dau': 'solar:check-circle-bold-duotone',
});
