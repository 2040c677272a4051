/*
 * Drives the check-in state machine with hand-written events and checks the state, toasts and work
 * that come out. Offers are computed by `pickActionableShift` from one sample shift at a chosen
 * clock time, so the tests compare real offers. No work is carried out: where a step asks for a
 * preparation, a photo or a send, the test itself supplies the event that would report the result.
 * Those events carry attempt 0, the attempt of `FIRST_STATE`, and are dropped once a rescan has
 * raised it.
 */
import { pickActionableShift, type ActionableShift } from '../checkinWindow';
import type { Shift } from '../shiftsApi';
import { checkinStep, FIRST_STATE, type CheckinEvent, type CheckinState } from './checkinPhases';

/**
 * The fixed offset makes the instants independent of the time zone of the machine that runs the
 * tests.
 */
const at = (time: string) => Date.parse(`2026-03-10T${time}+07:00`);
const shift = (more: Partial<Shift> = {}): Shift => ({
  id: 'day',
  date: '2026-03-10',
  state: 'scheduled',
  locationId: 'place',
  shiftTemplateId: 'template',
  snapshot: {
    name: 'Ca tối',
    type: 'regular',
    timeMarkers: { earliest: '16:30', start: '17:00', latest: '22:30', end: '22:00', lateThreshold: 15 },
  },
  ...more,
});
/**
 * The `!` only satisfies the type: a state or time without an offer would still give null here.
 */
const offerOf = (more?: Partial<Shift>, time = '17:00'): ActionableShift =>
  pickActionableShift([shift(more)], at(time)).actionable!;

const toCheckIn = offerOf();
/**
 * Has the same shift id as `toCheckIn`, so `hasMoved` must tell the two apart by mode.
 */
const toCheckOut = offerOf({ state: 'in_progress' });
const position = { latitude: 10.7745, longitude: 106.7037, accuracy: 12 };
/**
 * The same point as `position`: the distance is 0 m, within the 150 m radius, so `outside` stays
 * undefined by default.
 */
const place = { latitude: 10.7745, longitude: 106.7037, radiusMeters: 150 };

/**
 * Kind `other` is the one that leads to the sheet of the scanned code; `mayOrder` isn't read for
 * it.
 */
const code = (text = 'mã ở cửa', more = {}): CheckinEvent => ({
  type: 'code',
  text,
  kind: 'other',
  mayOrder: false,
  ...more,
});
const prepared = (more = {}): CheckinEvent => ({
  type: 'prepared',
  attempt: 0,
  offer: toCheckIn,
  position,
  place,
  ...more,
});
/**
 * The default applies only to undefined, so `shutter(null)` really means that no shift is offered.
 */
const shutter = (offer: ActionableShift | null = toCheckIn): CheckinEvent => ({ type: 'shutter', offer });
const photo = (more = {}): CheckinEvent => ({
  type: 'photo',
  attempt: 0,
  offer: toCheckIn,
  uri: 'file:///1.jpg',
  ...more,
});
const start: CheckinEvent = { type: 'start', offer: toCheckIn };

/** Runs the events in turn. Returns all toasts and all work on the way, and the last state. */
function follow(...events: CheckinEvent[]) {
  let state: CheckinState = FIRST_STATE;
  const toasts: string[] = [];
  const work: string[] = [];
  for (const event of events) {
    const step = checkinStep(state, event);
    state = step.state;
    // The type is put before the message so that one string checks both.
    if (step.toast) toasts.push(`${step.toast.type}: ${step.toast.message}`);
    if (step.work) work.push(step.work.do);
  }
  return { state, toasts, work };
}

test('a scanned code and a selfie send the check-in', () => {
  const { state, toasts, work } = follow(code(), start, prepared(), shutter(), photo());
  // Four entries from five events: `prepared` only moves the phase to `selfie` and asks for no
  // work.
  expect(work).toEqual(['freeze', 'prepareCheckin', 'takeSelfie', 'send']);
  expect(toasts).toEqual([]);
  expect(state).toMatchObject({
    phase: 'verifying',
    code: 'mã ở cửa',
    begun: { shiftId: 'day', mode: 'check-in', shiftName: 'Ca tối' },
    selfie: { uri: 'file:///1.jpg', name: 'selfie.jpg', type: 'image/jpeg' },
  });
  const { state: done } = checkinStep(state, { type: 'accepted', action: state.begun!, result: {} });
  expect(done.phase).toBe('success');
  // After the success no button starts anything.
  for (const event of [{ type: 'start', offer: toCheckOut }, shutter(toCheckOut), { type: 'bypass' }] as const)
    expect(checkinStep(done, event)).toEqual({ state: done });
});

describe('a code that belongs to another screen', () => {
  test.each([
    ['chat-login', false, 'openChatLogin', 0],
    ['table', true, 'openOrderScanner', 0],
    ['handover', false, 'unlockSoon', 1],
  ])('a %s code opens its screen or shows a warning; may order: %j', (kind, mayOrder, does, toastCount) => {
    // The first code sets `isLocked` and leaves the phase at `scan`, so the second adds neither
    // work nor a toast.
    const { state, toasts, work } = follow(code('x', { kind, mayOrder }), code());
    // The camera reports codes many times a second: while one is handled, the next is ignored.
    expect([work, toasts.length, state.phase, state.code]).toEqual([[does], toastCount, 'scan', undefined]);
    // The same second code gets through once `unlock` has cleared the lock.
    expect(follow(code('x', { kind, mayOrder }), { type: 'unlock' }, code()).state.phase).toBe('detected');
  });
});

describe('changes during a check-in', () => {
  test.each<[string, ActionableShift | null]>([
    ['the shift now offers a check-out', toCheckOut],
    ['another shift is now offered', offerOf({ id: 'other' })],
    ['no shift is offered any more', null],
  ])('a check-in isn’t sent if %s', (_, offer) => {
    // The offer is compared at three points: after the preparation, at the shutter and after the
    // photo. In each sequence only the last event brings the changed offer.
    for (const late of [
      [prepared({ offer })],
      [prepared(), shutter(offer)],
      [prepared(), shutter(), photo({ offer })],
    ]) {
      const { state, toasts, work } = follow(code(), start, ...late);
      expect(state).toMatchObject({ phase: 'detected', selfie: undefined, still: undefined, waitsFor: undefined });
      expect(toasts).toHaveLength(1);
      expect(work).not.toContain('send');
    }
  });

  // `hasMoved` compares shift, mode and part, not the window's phase. 17:40 is 40 minutes after
  // the start, past the threshold of 15, yet it is still the same check-in.
  test('a check-in that becomes late before the selfie still goes on', () =>
    expect(follow(code(), start, prepared(), shutter(offerOf({}, '17:40'))).state.waitsFor).toBe('photo'));

  test('“Quét lại” keeps the position and ignores late results of the attempt before', () => {
    // The photo without a `uri` fails and ends the wait. A good one would leave the state waiting
    // for an answer, and `rescan` is ignored then.
    const again = follow(code(), start, prepared(), shutter(), photo({ uri: undefined }), { type: 'rescan' });
    expect(again.state).toEqual({ ...FIRST_STATE, attempt: 1, position });
    const late = [{ type: 'still', attempt: 0, uri: 'file:///qr.jpg' }, prepared(), photo()] as const;
    for (const event of late) {
      // The new code brings the second attempt to `detected`, the phase in which a still of the
      // current attempt would be shown.
      const { state } = follow(code(), start, { type: 'rescan' }, code('mới'), event);
      expect([state.phase, state.still, state.waitsFor]).toEqual(['detected', undefined, undefined]);
    }
  });
});

test('the main button does nothing before the check-in window opens, or while an earlier press is in progress', () => {
  // At 16:00 the shift is already offered, but its window opens at 16:30, so `canStart` refuses
  // it.
  const early = offerOf({}, '16:00');
  expect(follow(code(), { type: 'start', offer: early }, { type: 'start', offer: null }).work).toEqual(['freeze']);
  expect(follow(code(), start, start, { type: 'bypass' }).work).toEqual(['freeze', 'prepareCheckin']);
  // `stopped` ends the wait, so the second press prepares again: one `freeze` and two
  // `prepareCheckin`.
  expect(follow(code(), start, { type: 'stopped', attempt: 0 }, start).work).toHaveLength(3);
});

test.each([
  [place, undefined],
  [
    { ...place, latitude: 10.7775 },
    { distance: 334, radius: 150 },
  ],
  [{ ...place, latitude: 10.7775, radiusMeters: null }, undefined],
  [undefined, undefined],
])('how far the phone is outside the radius of %j: %j', (where, outside) => {
  // 0.003 degrees of latitude are about 334 m, more than the radius of 150. Without a numeric
  // radius, or without a place, nothing can be called outside.
  const found = follow(code(), start, prepared({ place: where })).state.outside;
  expect(found && { ...found, distance: Math.round(found.distance) }).toEqual(outside);
});

describe('a refused check-in', () => {
  const refused = (errorCode?: string) =>
    follow(code(), start, prepared(), shutter(), photo(), {
      type: 'refused',
      error: { status: 400, code: errorCode, message: 'Lời của dịch vụ' },
    });
  // Without a text of its own for the code, the toast shows the service's message. `constructor`
  // is a name that plain objects inherit; it must end like an unknown code, with no follow-up.
  test.each([
    ['GPS_OUTSIDE_RADIUS', 'danger: Lời của dịch vụ', 'detected', 'reason'],
    ['TOO_LATE_TO_CHECKIN', expect.stringMatching(/^warning: Ca đã quá khung/), 'detected', 'reason'],
    ['QR_CODE_INVALID', expect.stringMatching(/^warning: Mã QR không khớp/), 'scan', undefined],
    ['INVALID_SHIFT_TRANSITION', expect.stringMatching(/^warning: Không có ca/), 'detected', undefined],
    ['constructor', 'danger: Lời của dịch vụ', 'detected', undefined],
    [undefined, 'danger: Lời của dịch vụ', 'detected', undefined],
  ])('a check-in refused with %s shows one toast', (errorCode, toast, phase, asks) => {
    const { state, toasts } = refused(errorCode);
    expect(toasts).toEqual([toast]);
    expect([state.phase, state.asks, state.still, state.waitsFor]).toEqual([phase, asks, undefined, undefined]);
  });

  test('a refused check-in keeps its selfie for a bypass', () => {
    const { state } = refused('GPS_OUTSIDE_RADIUS');
    const { state: closed } = checkinStep(state, { type: 'ask' });
    const { state: again, work } = checkinStep(closed, { type: 'bypass' });
    expect(work).toEqual({ do: 'prepareBypass' });
    // With the selfie kept, the preparation leads straight to the reasons instead of back to the
    // camera.
    expect(checkinStep(again, prepared()).state).toMatchObject({ phase: 'detected', asks: 'reason' });
  });
});

describe('a bypass', () => {
  // The null offers are deliberate input: a bypass never compares the offer, and it can begin
  // without a scanned code.
  const taken = [{ type: 'bypass' }, prepared({ position: undefined }), shutter(null), photo({ offer: null })] as const;

  test('a bypass needs a selfie but no position, then asks for the reason', () => {
    const { state, work, toasts } = follow(...taken);
    expect(work).toEqual(['prepareBypass', 'takeSelfie']);
    expect(toasts).toEqual([]);
    expect(state).toMatchObject({ phase: 'selfie', asks: 'reason', still: 'file:///1.jpg' });
  });

  // The error table is read only while `verifying`. A bypass is sent from the `selfie` phase, so
  // `TOO_LATE_TO_CHECKIN`, which opens the reasons after a check-in, doesn't open them here.
  test.each<[string, CheckinEvent[]]>([
    ['the list of reasons was closed', [{ type: 'ask' }]],
    ['sending the bypass has failed', [{ type: 'sendBypass' }, { type: 'failed', message: 'Mất mạng' }]],
    [
      'the bypass was refused',
      [{ type: 'sendBypass' }, { type: 'refused', error: { code: 'TOO_LATE_TO_CHECKIN', message: '' } }],
    ],
  ])('once %s, the shutter button shows the reasons for a bypass again', (_, events) => {
    const closed = follow(...taken, ...events);
    expect(closed.state.asks).toBeUndefined();
    // The photo still on the screen makes the shutter ask for the reason; no new selfie is taken.
    expect(checkinStep(closed.state, shutter(null))).toEqual({ state: { ...closed.state, asks: 'reason' } });
  });

  // Nothing is locked here and the phase is still `scan`: it is `waitsFor` that holds the code
  // back.
  test('a bypass that is being prepared ignores scanned codes', () =>
    expect(follow({ type: 'bypass' }, code()).state.phase).toBe('scan'));
});
