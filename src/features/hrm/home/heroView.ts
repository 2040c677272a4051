/*
 * Decides what the home's attendance card says and offers for a shift at a given moment.
 * `resolveShiftHeroView` turns the shift's plan and recorded times into plain ISO texts and flags,
 * and `resolveHeroView` picks the view from those without reading the clock. `attendanceOf` is the
 * common source for whether the person has come or gone: the card uses it, and so does
 * `isLeaving`, which chooses the kind of bypass in `exceptionPath`. A new shift state has to be
 * considered in the lists of states, in the switch and in `attendanceOf`.
 */
import type { HrmIconName } from '@/components/hrm';
import { PATH } from '@/utils/routePaths';
import { formatVnTime, markerTime, parseInstant } from '@/utils/vietnamTime';
import { classifyCheckinWindow, markerInstantMs, type CheckinWindow } from '../shifts/checkinWindow';
import { asAttended, isAtWork } from '../shifts/checkin/asAttended';
import { SHIFT_STATE_LABEL } from '../shifts/shiftLabels';
import type { Shift, ShiftSnapshot } from '../shifts/shiftsApi';

type Maybe<T> = T | null | undefined;

/** In these states a check-in or check-out with a bypass may be offered. */
export const ATTENDABLE_STATES: readonly string[] = ['scheduled', 'on_break', 'in_progress'];
/**
 * `missing_checkout` belongs here: the person came, and only the check-out is lacking.
 */
export const CHECKED_IN_STATES: readonly string[] = ['in_progress', 'on_break', 'completed', 'missing_checkout'];

/** What the home shows about a shift, and which actions it offers. */
export type HeroView = {
  statusLabel: string;
  /** Without it no action is offered. */
  ctaLabel?: string;
  /**
   * Always set, even when there is no `ctaLabel` and so no action.
   */
  ctaIcon: HrmIconName;
  caption: string;
  /** At work now. */
  live: boolean;
  /** A check-in or check-out with a bypass may be offered. */
  allowOffsite: boolean;
  /** Late for the check-in, by `lateMinutes`. */
  warning: boolean;
  /**
   * Present only together with `warning`.
   */
  lateMinutes?: number;
  /** The time to check in has passed. */
  expired: boolean;
};

type HeroInput = {
  state?: Maybe<string>;
  hasShiftToday: boolean;
  checkedIn: boolean;
  checkedOut: boolean;
  /** Instants are ISO texts; an empty one is unknown. */
  checkInAt?: Maybe<string>;
  /** A time marker of the shift's plan, not an instant. */
  part2Start?: Maybe<string>;
  part2EarliestAt: string;
  earliestCheckinAt: string;
  now: string;
  /**
   * Known only for a scheduled shift. Without it the card neither warns nor says that the time has
   * passed, which keeps a leave day quiet at 20:00.
   */
  windowPhase?: CheckinWindow['phase'];
  lateMinutes?: number;
};

const IN: HrmIconName = 'log-in-outline';
const OUT: HrmIconName = 'log-out-outline';

/**
 * Starts from a view that offers nothing, so a case names only what it switches on. `more` must
 * stay last to win over these defaults.
 */
const view = (statusLabel: string, caption: string, more: Partial<HeroView> = {}): HeroView => ({
  ctaLabel: undefined,
  statusLabel,
  caption,
  ctaIcon: IN,
  live: false,
  allowOffsite: false,
  warning: false,
  expired: false,
  ...more,
});

/**
 * States that settle the view by themselves return from the switch. The others, such as
 * `scheduled`, `cancelled`, `leave` or no shift at all, fall through and are judged by attendance
 * and the check-in window.
 */
export function resolveHeroView(input: HeroInput): HeroView {
  const { state, hasShiftToday, checkedIn, checkedOut, checkInAt, part2Start, part2EarliestAt } = input;
  const { earliestCheckinAt, now, windowPhase, lateMinutes = 0 } = input;
  // An unknown instant never blocks an action. The opening minute itself counts as open: with
  // 07:30 as the opening, 07:29 is before it and 07:30 is not.
  const isBefore = (instant: string) => !!instant && parseInstant(now) < parseInstant(instant);
  const isInside = checkedIn && !checkedOut;
  const ctaLabel = checkedOut ? undefined : checkedIn ? 'Chấm công ra' : 'Chấm công vào';
  // Built even when no time is recorded, so it may be used only where a check-in is known.
  const cameAt = `Đã vào ca lúc ${formatVnTime(checkInAt)}`;

  switch (state) {
    case 'completed':
      return view('Đã tan ca', 'Bạn đã hoàn thành ca hôm nay', { ctaIcon: OUT });
    case 'in_progress':
      return view('Đang làm việc', checkInAt ? cameAt : 'Quét QR tại cửa hàng để chấm công ra', {
        ctaLabel: 'Chấm công ra',
        ctaIcon: OUT,
        live: true,
        allowOffsite: true,
      });
    case 'on_break':
      // If the opening of part 2 is unknown, the check-in is offered at once. With 16:30 known,
      // 16:29 still gets the waiting text and no button.
      if (isBefore(part2EarliestAt))
        return view('Đang nghỉ giữa ca', `Mở chấm công phần 2 lúc ${formatVnTime(part2EarliestAt)}`);
      return view(
        'Đang nghỉ giữa ca',
        part2Start ? `Phần 2 bắt đầu lúc ${markerTime(part2Start)}` : 'Quét QR tại cửa hàng để vào phần 2',
        { ctaLabel: 'Chấm công vào (Phần 2)', allowOffsite: true },
      );
    case 'bypass_pending': {
      // The check-out is tested first, because someone who has left has also checked in. With a
      // check-in at 07:52 and no check-out, the caption gives that time and the button is the
      // check-out.
      const known = checkedOut ? 'Giờ công đã ghi nhận' : checkedIn ? cameAt : 'Đã gửi chấm công ngoại lệ';
      return view(SHIFT_STATE_LABEL[state], `${known} — chờ quản lý duyệt`, {
        ctaLabel,
        ctaIcon: isInside ? OUT : IN,
        live: isInside,
        allowOffsite: !checkedOut,
      });
    }
    // No `ctaLabel` is passed: these shifts need an explanation or a correction, not another scan.
    case 'missing_checkout':
    case 'absent':
    case 'missing_part2':
      return view(SHIFT_STATE_LABEL[state], 'Ca cần giải trình/chỉnh công', { ctaIcon: 'document-text-outline' });
  }

  const isAwaited = !checkedIn && !checkedOut;
  // Must come before the texts about a shift that hasn't started, which would otherwise invite a
  // scan too early.
  if (isAwaited && isBefore(earliestCheckinAt))
    return view('Chưa đến giờ chấm công', `Mở chấm công lúc ${formatVnTime(earliestCheckinAt)}`);
  // The normal check-in is withdrawn here and only the bypass remains.
  if (isAwaited && windowPhase === 'expired')
    return view('Quá khung chấm công', 'Đã hết khung giờ — chấm công ngoại lệ hoặc gửi đơn chỉnh công', {
      allowOffsite: true,
      expired: true,
    });

  // Requires a full minute, so that the caption can't read as zero minutes late; a missing
  // `lateMinutes` counts as 0. A start at 08:00 with a threshold of 15 gives 12 at 08:27.
  const warning = isAwaited && windowPhase === 'open_late' && lateMinutes >= 1;
  const [statusLabel, caption] = checkedOut
    ? ['Đã tan ca', 'Bạn đã hoàn thành ca hôm nay']
    : checkedIn
      ? ['Đang làm việc', cameAt]
      : warning
        ? ['Đang muộn giờ', `Trễ ~${lateMinutes} phút — chấm công ngay`]
        : hasShiftToday
          ? ['Chưa vào ca', 'Quét QR tại cửa hàng để vào ca']
          : ['Không có ca', 'Hôm nay bạn không có ca làm việc'];
  // Of the states that get this far, only `scheduled` is in `ATTENDABLE_STATES`. A cancelled
  // shift, a leave day or a day without a shift therefore keeps the check-in button but gets no
  // bypass.
  return view(statusLabel, caption, {
    ctaLabel,
    ctaIcon: checkedIn ? OUT : IN,
    live: isInside,
    allowOffsite: ATTENDABLE_STATES.includes(state ?? ''),
    warning,
    ...(warning && { lateMinutes }),
  });
}

/** While a bypass waits for approval, only the recorded times say whether the person has come or gone. */
export function attendanceOf(shift: Maybe<Shift>): { checkedIn: boolean; checkedOut: boolean } {
  const state = shift?.state;
  // A recorded check-out isn't final while `isAtWork` holds: in a split shift it may stem from
  // part 1, at 14:02, with the check-in to part 2 following at 16:55. In other states the state
  // decides and the recorded times are ignored.
  return !shift || !state || state === 'bypass_pending'
    ? { checkedIn: !!shift?.actualCheckIn, checkedOut: !!shift?.actualCheckOut && !isAtWork(shift) }
    : { checkedIn: CHECKED_IN_STATES.includes(state), checkedOut: state === 'completed' };
}

/** Whether a bypass now would be a check-out. */
export function isLeaving(shift: Maybe<Shift>): boolean {
  const { checkedIn, checkedOut } = attendanceOf(shift);
  // `on_break` can't be left to `attendanceOf`, which reports it as checked in and not out,
  // because the next step in a break is the check-in to part 2.
  return shift?.state === 'in_progress' || (shift?.state === 'bypass_pending' && checkedIn && !checkedOut);
}

export const exceptionPath = (shift: Maybe<Shift>): string =>
  `${PATH.HRM.CHECKIN}?bypass=1&kind=${isLeaving(shift) ? 'check-out' : 'check-in'}`;

/**
 * Turns an unknown time into the empty text that `isBefore` treats as unknown.
 */
const isoOf = (time: number | null) => (time === null ? '' : new Date(time).toISOString());

export function resolveShiftHeroView({
  shift,
  hasShiftToday,
  nowMs,
}: {
  shift?: Maybe<Shift>;
  hasShiftToday: boolean;
  nowMs: number;
}): HeroView {
  // The snapshot can be null at runtime; the empty object then leaves the plan's fields undefined,
  // and the shift shows as not started.
  const { type, timeMarkers, splitParts } = (shift?.snapshot ?? {}) as Partial<ShiftSnapshot>;
  const [part1, part2] = splitParts ?? [];
  // A split shift opens with its first part; the outer markers serve if that part is lacking.
  const earliest = (type === 'split' && part1 ? part1 : timeMarkers)?.earliest;
  const opensAt = shift ? markerInstantMs(shift.date, earliest) : null;
  const window = shift?.state === 'scheduled' ? classifyCheckinWindow(shift, nowMs) : undefined;
  // A shift whose bypass waits for approval can be in its break too. `asAttended` reveals that
  // from the recorded times and `nowMs`, and the state passed on below is replaced by `on_break`,
  // so part 2 can be offered.
  const isOnBreak = !!shift && asAttended(shift, nowMs).state === 'on_break';
  // Part 2 is resolved with the shift's own opening as a reference, which lets it fall on the next
  // day. With an opening at 09:30 and part 2 from 00:30, nothing is offered at 23:00.
  return resolveHeroView({
    state: isOnBreak ? 'on_break' : shift?.state,
    hasShiftToday,
    ...attendanceOf(shift),
    checkInAt: shift?.actualCheckIn,
    part2Start: part2?.start,
    part2EarliestAt: shift ? isoOf(markerInstantMs(shift.date, part2?.earliest, opensAt)) : '',
    earliestCheckinAt: isoOf(opensAt),
    now: isoOf(nowMs),
    windowPhase: window?.phase,
    lateMinutes: window?.lateMinutes,
  });
}
