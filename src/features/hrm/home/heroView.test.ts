/*
 * Checks which label, caption and actions the attendance card gets for a shift at a given time in
 * Vietnam. Each row goes through `resolveShiftHeroView` as a whole, so the marker, window and
 * attendance helpers behind it take part unmocked. The builders below make a plain or a split
 * shift on one fixed day, and a row overrides only what its case is about. Several rows come in
 * pairs around a boundary, such as 07:29 and 07:30 for the opening of the check-in.
 */
import type { Shift, ShiftState, ShiftTimeMarkers } from '../shifts/shiftsApi';
import { resolveShiftHeroView, type HeroView } from './heroView';

const DAY = '2026-03-10';
/**
 * The offset is written out, so an instant is the same whatever the time zone of the machine that
 * runs the tests.
 */
const at = (time: string) => `${DAY}T${time}:00+07:00`;
/**
 * `latest` equals `end`, so the check-in expires only once the shift is over: at 17:01 for an end
 * at 17:00. Lateness counts from the start plus the threshold of 15 minutes. With a start at
 * 08:00, 08:15 is not yet late and 08:27 is 12 minutes late.
 */
const markers = (earliest: string, start: string, end: string): ShiftTimeMarkers => ({
  earliest,
  start,
  latest: end,
  end,
  lateThreshold: 15,
});
/**
 * `more` is spread last, so a row can replace the snapshot or add recorded times.
 */
const shift = (state: ShiftState, more: Partial<Shift> = {}): Shift => ({
  id: '1',
  date: DAY,
  state,
  locationId: 'p',
  shiftTemplateId: 't',
  snapshot: { name: 'Ca', type: 'regular', timeMarkers: markers('07:30', '08:00', '17:00') },
  ...more,
});
/**
 * The outer markers span both parts, 09:30 to 21:00. Part 2 starts at `17:00:00`, with seconds,
 * while the captions expect 17:00, so the formatting of a marker is checked too.
 */
const split = (state: ShiftState, part2 = markers('16:30', '17:00:00', '21:00')) =>
  shift(state, {
    snapshot: {
      name: 'Ca gãy',
      type: 'split',
      timeMarkers: markers('09:30', '10:00', '21:00'),
      splitParts: [markers('09:30', '10:00', '14:00'), part2],
    },
  });
const IN = { actualCheckIn: at('07:52') };
const OUT = { ...IN, actualCheckOut: at('17:03') };
/**
 * `actualCheckOut` is already set after part 1 although part 2 is still to come. Rows with these
 * times fail if that field alone is taken for the end of the shift.
 */
const PART_1 = { actualCheckIn: at('09:52'), actualCheckOutP1: at('14:02'), actualCheckOut: at('14:02') };

// A row holds the title, the shift, the time on `DAY` and the expected fields. `toMatchObject`
// compares only the fields listed, but one listed as `undefined` must still exist as a key in the
// result, which is why the view sets `ctaLabel` even when it offers nothing.
test.each<[string, Shift | null, string, Partial<HeroView>]>([
  [
    'says when the check-in opens',
    shift('scheduled'),
    '07:29',
    { statusLabel: 'Chưa đến giờ chấm công', caption: 'Mở chấm công lúc 07:30' },
  ],
  [
    'offers the check-in once it is open',
    shift('scheduled'),
    '07:30',
    {
      statusLabel: 'Chưa vào ca',
      ctaLabel: 'Chấm công vào',
      allowOffsite: true,
      caption: 'Quét QR tại cửa hàng để vào ca',
    },
  ],
  [
    'doesn’t warn at the late threshold',
    { ...shift('scheduled') },
    '08:15',
    { statusLabel: 'Chưa vào ca', warning: false },
  ],
  [
    'warns after the late threshold',
    shift('scheduled'),
    '08:27',
    { statusLabel: 'Đang muộn giờ', caption: 'Trễ ~12 phút — chấm công ngay', warning: true, lateMinutes: 12 },
  ],
  [
    'says that the time to check in is over, and offers a bypass',
    shift('scheduled'),
    '17:01',
    { statusLabel: 'Quá khung chấm công', expired: true, allowOffsite: true },
  ],
  [
    'reads the opening time from a time marker with a date',
    shift('scheduled', {
      snapshot: { name: 'Ca', type: 'regular', timeMarkers: markers(at('09:00'), at('09:30'), at('18:00')) },
    }),
    '08:59',
    { caption: 'Mở chấm công lúc 09:00' },
  ],
  [
    'offers the check-out during the shift',
    shift('in_progress', IN),
    '09:00',
    { statusLabel: 'Đang làm việc', ctaLabel: 'Chấm công ra', caption: 'Đã vào ca lúc 07:52', live: true },
  ],
  [
    'offers nothing after the check-out',
    shift('completed', OUT),
    '18:00',
    { statusLabel: 'Đã tan ca', ctaLabel: undefined, allowOffsite: false },
  ],
  [
    'says during the break when the check-in to part 2 opens',
    split('on_break'),
    '16:29',
    { ctaLabel: undefined, caption: 'Mở chấm công phần 2 lúc 16:30' },
  ],
  [
    'offers the check-in to part 2 once it is open',
    split('on_break'),
    '16:30',
    { ctaLabel: 'Chấm công vào (Phần 2)', caption: 'Phần 2 bắt đầu lúc 17:00', allowOffsite: true },
  ],
  [
    'offers no check-in to part 2 before midnight if it begins after midnight',
    split('on_break', markers('00:30', '01:00', '05:00')),
    '23:00',
    { ctaLabel: undefined },
  ],
  [
    'still offers the check-in after a bypass without a recorded time',
    shift('bypass_pending'),
    '08:00',
    { ctaLabel: 'Chấm công vào', caption: 'Đã gửi chấm công ngoại lệ — chờ quản lý duyệt', live: false },
  ],
  [
    'offers the check-out after a check-in with a bypass',
    shift('bypass_pending', IN),
    '09:00',
    { ctaLabel: 'Chấm công ra', caption: 'Đã vào ca lúc 07:52 — chờ quản lý duyệt', live: true, allowOffsite: true },
  ],
  [
    'offers nothing after the check-out while a bypass waits for approval',
    shift('bypass_pending', OUT),
    '18:00',
    { ctaLabel: undefined, caption: 'Giờ công đã ghi nhận — chờ quản lý duyệt', allowOffsite: false },
  ],
  [
    'offers the check-in to part 2 while a bypass waits for approval',
    { ...split('bypass_pending'), ...PART_1 },
    '16:30',
    { ctaLabel: 'Chấm công vào (Phần 2)', caption: 'Phần 2 bắt đầu lúc 17:00', allowOffsite: true },
  ],
  [
    'offers the check-out from part 2 while a bypass waits for approval',
    { ...split('bypass_pending'), ...PART_1, actualCheckInP2: at('16:55') },
    '18:00',
    { ctaLabel: 'Chấm công ra', live: true },
  ],
  [
    'offers nothing after the end of part 2 while a bypass waits for approval',
    { ...split('bypass_pending'), ...PART_1 },
    '21:01',
    { ctaLabel: undefined },
  ],
  [
    'offers nothing if the check-out is missing',
    shift('missing_checkout', IN),
    '23:59',
    { statusLabel: 'Thiếu chấm công ra', ctaLabel: undefined },
  ],
  [
    'offers the check-in but no bypass if the shift was cancelled',
    shift('cancelled'),
    '08:00',
    { ctaLabel: 'Chấm công vào', allowOffsite: false },
  ],
  [
    'doesn’t say on a leave day that the time to check in is over',
    shift('leave'),
    '20:00',
    { ctaLabel: 'Chấm công vào', expired: false },
  ],
  [
    'offers the check-in but no bypass without a shift',
    null,
    '08:00',
    { statusLabel: 'Không có ca', ctaLabel: 'Chấm công vào', allowOffsite: false },
  ],
  [
    'shows a shift without a plan as not started',
    shift('scheduled', { snapshot: null as never }),
    '08:00',
    { statusLabel: 'Chưa vào ca' },
  ],
])('the home’s attendance card %s', (_, each, time, expected) =>
  expect(resolveShiftHeroView({ shift: each, hasShiftToday: !!each, nowMs: Date.parse(at(time)) })).toMatchObject(
    expected,
  ),
);
