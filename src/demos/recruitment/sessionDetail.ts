/*
 * Turns one interview of the demo into the finished texts of its detail sheet, as one person
 * should see them. The viewer's status is worked out first. It then picks the sentence and the
 * button's action together, and decides whether a time change or a cancellation is shown. Optional
 * facts become rows only when they have text, so the sheet needs no checks of its own.
 */
import { keyLongDay, rangeWithDuration, vnDayKey, whenText } from '@/features/recruitment/interviewTimes';
import { VIEWER_STATUS_LABEL, type ViewerStatus } from '@/features/recruitment/viewerStatuses';
import type { MockInterview, RecruitMockData } from './demoModel';
import { lowerFirst, othersOf, viewerStatus } from './mockCalendar';
import {
  applicationOf,
  cancelReasonOf,
  candidateName,
  durationOf,
  lastMove,
  myRecord,
  personName,
  unitName,
} from './mockInterviews';

/**
 * The keys also form the SessionDetailAction type, so a new action needs its label here before it
 * compiles.
 */
const actionLabels = {
  'huong-dan': 'Xem hướng dẫn phỏng vấn',
  'ghi-ket-qua': 'Ghi kết quả',
  'xem-phan-da-ghi': 'Xem phần đã ghi',
  dong: 'Đóng',
};
export type SessionDetailAction = keyof typeof actionLabels;

export type SessionDetailRow = { key: string; label: string; value: string; tone?: 'info' | 'link' };

/** What the demo's sheet shows of one interview. */
export type SessionDetail = {
  status: ViewerStatus;
  candidate: string;
  subtitle: string;
  rows: SessionDetailRow[];
  sentence: string;
  action: SessionDetailAction;
  actionLabel: string;
};

/** A range that never breaks across lines. */
const unbroken = (text: string) => text.replace(/ /g, '\u00A0').replace(/–/g, '\u2060–\u2060');

/**
 * Returns the sentence together with the action it leads to, so the two can't drift apart. The
 * draft time matters only for can-ghi. The default branch takes the statuses not named above and
 * puts their label into the sentence in lower case.
 */
function sentenceOf(status: ViewerStatus, draftAt: string | undefined): [string, SessionDetailAction] {
  switch (status) {
    case 'sap-toi':
      return ['Chưa tới giờ gặp. Bạn mở được hướng dẫn phỏng vấn của chức danh này để chuẩn bị.', 'huong-dan'];
    case 'can-ghi':
      return [
        draftAt
          ? `Giờ gặp đã qua, bạn mới lưu nháp lúc ${whenText(draftAt)}.`
          : 'Giờ gặp đã qua, bạn chưa ghi kết quả.',
        'ghi-ket-qua',
      ];
    case 'da-huy':
      return ['Buổi đã huỷ nên không ghi kết quả.', 'dong'];
    default:
      return [
        `Bạn đã ghi ${VIEWER_STATUS_LABEL[status].toLowerCase()}. Mở để xem hay sửa phần của mình.`,
        'xem-phan-da-ghi',
      ];
  }
}

/**
 * The clock is data.nowIso, not the phone's, so the same data gives the same status whenever it is
 * opened.
 */
export function sessionDetail(data: RecruitMockData, interview: MockInterview, me: string): SessionDetail {
  const { startIso, link, place, kind, note } = interview;
  const status = viewerStatus(interview, me, data.nowIso);
  const application = applicationOf(data, interview);
  const store = unitName(data, application?.unitId);
  const mine = myRecord(interview, me);
  const isDraft = mine?.status === 'nhap';
  // The record's time is passed on only for a draft. With a draft, the sentence tells when it was
  // saved, and the button further down reads 'Viết tiếp bản nháp' instead of 'Ghi kết quả'.
  const [sentence, action] = sentenceOf(status, isDraft ? mine.updatedIso : undefined);
  const isCancelled = status === 'da-huy';
  // A cancelled interview shows its cancellation but not an earlier change of time.
  const move = isCancelled ? undefined : lastMove(interview);
  // Gives a list of one row or none, ready to spread. Undefined and empty text both drop the row:
  // a note of three spaces is trimmed to '' and disappears. Rows that must stay bring their own
  // fallback, as the place does with the store's name when there is neither a link nor a place.
  const row = (key: string, label: string, value: string | undefined, tone?: 'info' | 'link'): SessionDetailRow[] =>
    value ? [{ key, label, value, tone }] : [];
  return {
    status,
    candidate: candidateName(data, application),
    subtitle: `${application?.position ?? '—'} · ${store}`,
    rows: [
      ...row(
        'when',
        'Giờ gặp',
        `${keyLongDay(vnDayKey(startIso))}, ${unbroken(rangeWithDuration(startIso, durationOf(interview)))}`,
      ),
      ...(link
        ? row('place', 'Đường dẫn', link, 'link')
        : row('place', 'Nơi gặp', place?.trim() || `Tại cửa hàng ${store}`, 'info')),
      ...row('people', 'Cùng phỏng vấn', othersOf(data, interview, me).join(', ') || 'Chỉ mình bạn'),
      ...row('owner', 'Phụ trách tuyển', personName(data, application?.ownerId ?? '')),
      ...row('kind', 'Loại buổi', kind === 'khong-hen' ? 'Gặp không hẹn trước' : undefined),
      ...row('note', 'Ghi chú', note?.trim()),
      ...row(
        'moved',
        'Đổi giờ',
        move && `Từ ${whenText(move.fromIso)}.${move.reason ? ` ${move.reason}` : ''}`,
        'info',
      ),
      ...row('cancel', 'Huỷ', isCancelled ? cancelReasonOf(interview) || 'Không ghi lý do' : undefined),
      ...row(
        'closed',
        'Lần ứng tuyển',
        application && !application.open ? `Đã đóng: ${lowerFirst(application.closedOutcome ?? 'đã đóng')}` : undefined,
      ),
    ],
    sentence,
    action,
    actionLabel: action === 'ghi-ket-qua' && isDraft ? 'Viết tiếp bản nháp' : actionLabels[action],
  };
}
