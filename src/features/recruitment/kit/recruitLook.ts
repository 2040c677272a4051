import type { ViewStyle } from 'react-native';
import { PT } from '@/components/design';
import type { ViewerStatus } from '../viewerStatuses';

/** The colours of the recruitment screens. */
export const RC = PT.color;

export const SHEET_PAD = { paddingHorizontal: 16, paddingTop: 16 } as const satisfies ViewStyle;
export const RECRUIT_OUTLINE = 'rgba(30,72,143,0.16)';
export const RECRUIT_FIELD_BORDER = 'rgba(30,72,143,0.10)';
/** For inputs, and for buttons that look like an input. */
export const RECRUIT_BOX = {
  borderWidth: 1.5,
  borderColor: RECRUIT_FIELD_BORDER,
  borderRadius: 12,
  backgroundColor: RC.bg.neutral,
} as const satisfies ViewStyle;
/** A strip between header and content. */
export const RECRUIT_BAND = {
  paddingHorizontal: 16,
  paddingVertical: 8,
  backgroundColor: RC.bg.paper,
} as const satisfies ViewStyle;
/** The width of the times beside the cards of the calendar. */
export const TIME_COLUMN = 44;

/** The colours of text, background, and the bar at a card's side. */
type Look = { fg: string; bg: string; bar: string };

const { domain, grey, info, primary, status, warning } = RC;
export const STATUS_VIS: Record<ViewerStatus, Look> = {
  'sap-toi': { fg: info.main, bg: domain.overtimeBg, bar: info.main },
  'can-ghi': { fg: warning.dark, bg: warning.lighter, bar: warning.main },
  dat: { fg: status.approved, bg: status.approvedBg, bar: status.approved },
  'khong-dat': { fg: status.rejected, bg: status.rejectedBg, bar: status.rejected },
  'can-danh-gia-them': { fg: domain.leave, bg: domain.leaveBg, bar: domain.leave },
  'khong-den': { fg: primary.dark, bg: primary.lighter, bar: primary.main },
  'da-qua': { fg: grey.g700, bg: grey.g200, bar: grey.g400 },
  'da-huy': { fg: status.cancelled, bg: status.cancelledBg, bar: grey.g400 },
};

/** The colours of a result are those of the status with the same name. */
export const RESULT_VIS = {
  dat: STATUS_VIS.dat,
  'khong-dat': STATUS_VIS['khong-dat'],
  'can-danh-gia-them': STATUS_VIS['can-danh-gia-them'],
};
