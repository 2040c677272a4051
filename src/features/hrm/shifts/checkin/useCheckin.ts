/*
 * Drives the check-in screen, from the scanned code through the selfie and position to the
 * outcome. User actions and finished work become events for `checkinStep`, which returns the next
 * state, a toast and the next work. `perform` does that work and dispatches its result as a new
 * event, so the flow goes round in a loop. Bypasses share the state but are sent from their own
 * form. Before new proofs are gathered, `settle` looks for an earlier attendance that has counted
 * after all.
 */
import { router } from 'expo-router';
import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react';
import { goHomeAfterDone } from '@/components/layout/navigation';
import type { QrCameraRef } from '@/components/QrCamera';
import { useCameraPermission } from '@/hooks/useCameraPermission';
import { CHAT_LOGIN_PATH, chatLoginLinkParams } from '@/features/chatLogin/chatLoginLink';
import { classifyScannedQr } from '@/features/chatLogin/classifyScannedQr';
import { getDeviceId } from '@/platform/device';
import { hideToast, showToast } from '@/platform/toast';
import { getToastMessage } from '@/services/query/getToastMessage';
import { useAuthStore } from '@/stores/useAuthStore';
import { canActOnOrder } from '@/utils/permissions';
import { fromRouteParam, toRouteParam } from '@/utils/routeParams';
import { PATH } from '@/utils/routePaths';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMayHoldCamera } from '@/hooks/useScreenFocused';
import { ATTENDANCE_KIND_LABEL } from '../shiftLabels';
import type { AttendanceResult, BypassReasonCode } from '../shiftsApi';
import type { AttendanceTrace } from './attendanceWrite';
import { bypassSchema, checkinSchema } from './checkinForms';
import { checkinStep, FIRST_STATE, proofsOf, type CheckinEvent, type CheckinWork } from './checkinPhases';
import { endElsewhere } from './checkinTexts';
import { ensureLocationPermission, readCurrentPosition } from './currentPosition';
import { showAttendance, showException } from './showAttendance';
import { useAttendanceWrite, type AttendanceOutcome } from './useAttendanceWrite';
import type { CheckinShifts } from './useCheckinShifts';

/**
 * In milliseconds: the `unlockSoon` work unlocks after two seconds.
 */
const UNLOCK_AFTER = 2000;
const NOT_KNOWN = 'Mất mạng, chưa rõ đã chấm công được hay chưa. Bấm lại để kiểm tra, không chấm hai lần.';
const NO_SHIFTS = 'Chưa tải được ca làm việc nên chưa gửi. Kiểm tra mạng rồi thử lại.';

/** Reads a code that another screen has passed: encoded by `toRouteParam`, or plain. */
function readGivenCode(param: string): string {
  const given = fromRouteParam(param);
  return typeof given === 'string' ? given : param;
}

/** Runs the check-in: passes each event to `checkinStep` and does the work that it returns. */
export function useCheckin(shifts: CheckinShifts) {
  const isBypass = useRouteParam('bypass') === '1';
  const asked = useRouteParam('kind');
  const qr = useRouteParam('qr');
  const { permission, ensure } = useCameraPermission('quét mã QR và chụp ảnh chấm công');
  const isFocused = useMayHoldCamera();
  const { send, settle } = useAttendanceWrite(shifts.fetchShifts);
  const camera = useRef<QrCameraRef>(null);
  // Filled in after the screen opens, so it is undefined until the platform has answered.
  const deviceId = useRef<string>(undefined);

  // Work takes seconds, so it reads the current values from refs, not those of the render in which it started.
  const [state, setState] = useState(FIRST_STATE);
  // Holds the state that `dispatch` has just computed, before React renders it. Two events in a
  // row therefore build on each other; with `state` the second would start from the old one.
  const current = useRef(state);
  const newest = useRef({ shifts, isFocused });
  // Has no dependency list, so it runs after each render. The cleanup also runs between renders,
  // but the effect then restores the focus at once; only after unmounting does `false` remain.
  useEffect(() => {
    newest.current = { shifts, isFocused };
    // When a request ends after the screen has closed, the screen must not count as focused.
    return () => void (newest.current = { shifts, isFocused: false });
  });

  // The ref must be set before the work starts, since `perform` can dispatch again or read
  // `current` at once. The work gets the attempt number of the new state and hands it back in its
  // events, which ties a late result to the try that asked for it.
  function dispatch(event: CheckinEvent): void {
    const { state: next, toast, work } = checkinStep(current.current, event);
    current.current = next;
    setState(next);
    if (toast) showToast(toast);
    if (work) void perform(work, next.attempt);
  }

  async function perform(work: CheckinWork, attempt: number): Promise<void> {
    switch (work.do) {
      case 'openChatLogin':
        return router.push({ pathname: CHAT_LOGIN_PATH, params: chatLoginLinkParams(work.code) });
      case 'openOrderScanner':
        // Replaces this screen, so going back from the order scanner doesn’t return here; the chat
        // login above is pushed on top instead.
        return router.replace({ pathname: PATH.QR_SCANNER.SCREEN, params: { qr: toRouteParam(work.code) } });
      case 'unlockSoon':
        return void setTimeout(() => dispatch({ type: 'unlock' }), UNLOCK_AFTER);
      case 'freeze':
        // Without a mounted camera the `uri` is undefined, and the event is still dispatched.
        return dispatch({ type: 'still', attempt, uri: (await camera.current?.takeStill(0.3))?.uri });
      case 'prepareCheckin':
      case 'prepareBypass':
        return prepare(attempt, work.do === 'prepareBypass');
      case 'takeSelfie': {
        if ((await ensure()) !== 'granted') return dispatch({ type: 'stopped', attempt });
        const photo = await camera.current?.takeStill(0.5);
        // The offer is read after the photo is taken, as the shifts may have changed meanwhile.
        return dispatch({ type: 'photo', attempt, offer: newest.current.shifts.latest().offer, uri: photo?.uri });
      }
      case 'send':
        return sendCheckin();
    }
  }

  /** Checks first on an earlier attendance without an answer, then gets the camera, the position and the shifts. */
  async function prepare(attempt: number, isException: boolean): Promise<void> {
    // Hides the toast of the last try: what it says may be outdated in a moment.
    hideToast();
    // Comes before the permissions and the position: if an earlier attendance has counted, its
    // outcome ends this try and nothing new is sent.
    const earlier = await settle();
    if (earlier) return finish(earlier);
    const { selfie, position: held } = current.current;
    // A bypass that already has its selfie can go on without the camera.
    const needsCamera = !isException || !selfie;
    if (needsCamera && (await ensure()) !== 'granted') return dispatch({ type: 'stopped', attempt });
    const { isFresh, fetchShifts } = newest.current.shifts;
    // The position and the shifts load side by side to save time. A bypass reuses a position it
    // already holds, while an ordinary check-in reads a new, precise one. A failed fetch is
    // swallowed, so the step goes on with the shifts it has.
    const [position] = await Promise.all([
      (isException && held) || readCurrentPosition({ precisely: !isException }),
      isFresh || fetchShifts().catch(() => {}),
    ]);
    // A missing position stops an ordinary check-in, but a bypass continues without one.
    if (!position && !isException) return dispatch({ type: 'stopped', attempt });
    // Read only now, so that shifts fetched a moment ago are taken into account.
    const { offer, place } = newest.current.shifts.latest();
    dispatch({ type: 'prepared', attempt, offer, place, position });
  }

  // A function, not a value, so the timestamp is that of the sending and not of an earlier render.
  const proof = () => ({ clientDeviceId: deviceId.current, clientTimestamp: new Date().toISOString() });

  // Needs `begun`, the action this try started with. The shifts go along as `before`, the state
  // against which a lost answer is later judged.
  async function sendCheckin(): Promise<void> {
    const { begun } = current.current;
    const checkin = { ...checkinSchema.parse(proofsOf(current.current)), ...proof() };
    finish(await send({ action: begun!, checkin, before: newest.current.shifts.latest().shifts ?? [] }));
  }

  async function sendBypass(reasonCode: BypassReasonCode, reason?: string): Promise<void> {
    // Ignores a press while the state is still waiting for other work.
    if (current.current.waitsFor) return;
    dispatch({ type: 'sendBypass' });
    // Without the shifts the app can't tell whether this is a check-in or a check-out.
    const { latest, fetchShifts } = newest.current.shifts;
    if (!latest().shifts) await fetchShifts().catch(() => {});
    const { shifts: before, offer } = latest();
    // The fetch above may have failed without throwing, so its effect is checked here: with no
    // shifts, nothing is sent.
    if (!before) return dispatch({ type: 'failed', message: NO_SHIFTS });
    // The kind already chosen wins, then that of the offered shift; with neither it is a check-in.
    const kind = current.current.kind ?? offer?.mode ?? 'check-in';
    const { data, error } = bypassSchema.safeParse({ ...proofsOf(current.current), kind, reasonCode, reason });
    // Names the shift only if the offer fits the kind. For a `check-out` while the offer is a
    // `check-in`, the id stays undefined, so the wrong shift isn’t shown as attended.
    const shiftId = offer?.mode === kind ? offer.shift.id : undefined;
    if (data) return finish(await send({ bypass: { ...data, ...proof() }, shiftId, before }));
    dispatch({ type: 'stopped', attempt: current.current.attempt });
    showToast({ type: 'warning', message: error.issues[0]?.message || 'Dữ liệu chưa hợp lệ.' });
  }

  // Turns an outcome into an event. Undefined means there is nothing to report, for example
  // because a newer press has replaced this one. If the person has left the screen, `endElsewhere`
  // may supply a toast, since the state here is no longer in view.
  function finish(outcome: AttendanceOutcome | undefined): void {
    if (!outcome) return;
    const { kind } = outcome;
    if (kind === 'accepted') celebrate(outcome.attendance, outcome.result);
    else if (kind === 'refused') dispatch({ type: 'refused', error: outcome.error });
    else dispatch({ type: 'failed', message: kind === 'unknown' ? NOT_KNOWN : getToastMessage(outcome.error) });
    const toast = newest.current.isFocused ? undefined : endElsewhere(outcome);
    if (toast) showToast(toast);
  }

  // An ordinary attendance has an `action` and moves this screen on to its accepted state. Without
  // one it is a bypass, which gets a toast and leaves the screen. `showAttendance` and
  // `showException` update the cached shifts first.
  function celebrate({ action, bypass, shiftId }: AttendanceTrace, result: AttendanceResult): void {
    if (action) {
      showAttendance(action, result);
      return dispatch({ type: 'accepted', action, result });
    }
    // Without a shift id the cached shifts are left alone.
    if (shiftId) showException(shiftId, bypass!.kind);
    const kind = ATTENDANCE_KIND_LABEL[bypass!.kind].toLowerCase();
    showToast({ type: 'info', message: `Đã ghi nhận chấm công ngoại lệ (${kind}) — chờ quản lý xác nhận.` });
    // Starts again here, but goes home only if the person hasn't opened another screen since.
    dispatch({ type: 'stopped', attempt: current.current.attempt });
    dispatch({ type: 'rescan' });
    if (newest.current.isFocused) goHomeAfterDone();
  }

  // An effect event, so it can run once and still read current values. A bypass returns before any
  // permission is asked for. Otherwise the two requests are awaited one after the other, and a
  // code passed by another screen is read in between.
  const onOpen = useEffectEvent(async () => {
    void getDeviceId().then((id) => (deviceId.current = id));
    if (isBypass) return startBypass();
    await ensure();
    if (qr) readCode(readGivenCode(qr));
    // Asks early; the answer is only needed when the position is read.
    await ensureLocationPermission();
  });
  useEffect(() => void onOpen(), []);

  // Coming back to the screen unlocks it, also when the code had opened another screen.
  const onFocus = useEffectEvent(() => dispatch({ type: 'unlock' }));
  useEffect(() => {
    if (isFocused) onFocus();
  }, [isFocused]);

  /** Before a code is scanned, the button that opened this screen decides the kind; afterwards the offered shift. */
  function startBypass(): void {
    // With `kind=check-out` in the route, a bypass started while scanning is a check-out. In a
    // later phase the parameter is ignored and the offer decides.
    const isAsked = current.current.phase === 'scan' && (asked === 'check-in' || asked === 'check-out');
    dispatch({ type: 'bypass', kind: isAsked ? asked : newest.current.shifts.offer?.mode });
  }

  function readCode(text: string): void {
    // Read from the store at the moment of the scan, so a change of permissions needs no new
    // render to count.
    const mayOrder = canActOnOrder(useAuthStore.getState().permissions);
    dispatch({ type: 'code', text, kind: classifyScannedQr(text), mayOrder });
  }
  // The stable `onCode` calls through this ref, so it reaches the `readCode` of the latest render.
  const latestReadCode = useRef(readCode);
  useEffect(() => void (latestReadCode.current = readCode));
  /** Always the same function, so that the camera doesn't rerender with the screen. */
  const onCode = useCallback((text: string) => latestReadCode.current(text), []);

  return {
    state,
    isBypass,
    permission,
    camera,
    isFocused,
    onCode,
    askForCamera: () => void ensure(),
    start: () => dispatch({ type: 'start', offer: newest.current.shifts.offer }),
    startBypass,
    rescan: () => dispatch({ type: 'rescan' }),
    pressShutter: () => dispatch({ type: 'shutter', offer: newest.current.shifts.latest().offer }),
    ask: (asks?: 'reason' | 'text') => dispatch({ type: 'ask', asks }),
    // Drops the promise, so callers can’t wait for the outcome; it shows in `state` and the
    // toasts.
    sendBypass: (reasonCode: BypassReasonCode, reason?: string) => void sendBypass(reasonCode, reason),
  };
}

export type Checkin = ReturnType<typeof useCheckin>;
