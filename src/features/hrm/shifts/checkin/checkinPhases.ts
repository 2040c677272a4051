import type { ScannedQrKind } from '@/features/chatLogin/classifyScannedQr';
import type { ToastOptions } from '@/platform/toast';
import type { UploadFile } from '@/services/hrm/uploadViaPresigned';
import { getToastMessage } from '@/services/query/getToastMessage';
import { getDistanceFromLatLonInKm } from '@/utils/distance';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import type { ActionableShift } from '../checkinWindow';
import type { AttendanceKind, AttendanceLayers, AttendanceResult } from '../shiftsApi';
import { ATTENDANCE_ERROR_ACTIONS } from './attendanceErrors';
import { checkinSchema } from './checkinForms';

// The steps of a check-in, without React or requests: `checkinStep` takes an event and returns the screen's next state,
// with a toast to show and work to do.

export type CheckinPosition = { latitude: number; longitude: number; accuracy?: number | null };
type Place = { latitude?: number | null; longitude?: number | null; radiusMeters?: number | null };
/** The check-in or check-out that the app offers at the moment. */
type Offer = ActionableShift | null;

/** The check-in or check-out that the person has started; nothing else may be sent. */
export type SentAction = { shiftId: string; mode: AttendanceKind; partIndex: 1 | 2 | null; shiftName: string };

export type CheckinState = {
  phase: 'scan' | 'detected' | 'selfie' | 'verifying' | 'success';
  /** Goes up with each restart ("Quét lại"), so that late results of an earlier attempt are ignored. */
  attempt: number;
  /** A code is being handled: further codes from the camera are ignored. */
  isLocked: boolean;
  /** What is in progress. Until it ends, no other work starts. */
  waitsFor?: 'checkin' | 'bypass' | 'photo' | 'answer';
  code?: string;
  position?: CheckinPosition;
  selfie?: UploadFile;
  /** A photo that is shown instead of the live camera picture. */
  still?: string;
  selfieMode: 'checkin' | 'bypass';
  /** Check-in or check-out, as the pressed button said. A bypass is sent as this kind. */
  kind?: AttendanceKind;
  begun?: SentAction;
  /** In metres; set only if the phone is outside the place's radius. */
  outside?: { distance: number; radius: number };
  /** What is open for a bypass: the list of reasons, or the dialog to type one. */
  asks?: 'reason' | 'text';
  result?: AttendanceResult;
};

export type CheckinEvent =
  | { type: 'code'; text: string; kind: ScannedQrKind; mayOrder: boolean }
  | { type: 'unlock' }
  | { type: 'still'; attempt: number; uri?: string }
  /** `start`: the main button. `bypass`: any button for checking in or out although a rule isn't met. */
  | { type: 'start'; offer: Offer }
  | { type: 'bypass'; kind?: AttendanceKind }
  | { type: 'prepared'; attempt: number; offer: Offer; position?: CheckinPosition; place?: Place }
  | { type: 'stopped'; attempt: number }
  | { type: 'shutter'; offer: Offer }
  | { type: 'photo'; attempt: number; offer: Offer; uri?: string }
  | { type: 'ask'; asks?: CheckinState['asks'] }
  | { type: 'sendBypass' }
  | { type: 'accepted'; action: SentAction; result: AttendanceResult }
  | { type: 'refused'; error: unknown }
  /** No answer came, or nothing could be sent. */
  | { type: 'failed'; message: string }
  | { type: 'rescan' };

export type CheckinWork =
  | { do: 'freeze' | 'unlockSoon' | 'prepareCheckin' | 'prepareBypass' | 'takeSelfie' | 'send' }
  /** The code belongs to another screen. */
  | { do: 'openChatLogin' | 'openOrderScanner'; code: string };

type CheckinStep = {
  state: CheckinState;
  toast?: Pick<ToastOptions, 'type' | 'message' | 'duration'>;
  work?: CheckinWork;
};

export const FIRST_STATE: CheckinState = { phase: 'scan', attempt: 0, isLocked: false, selfieMode: 'checkin' };

const warning = (message: string) => ({ type: 'warning', message }) as const;

/** Whether the main button is enabled. A shift is already offered before its check-in window opens. */
export const canStart = (offer: Offer): offer is ActionableShift =>
  !!offer && !(offer.mode === 'check-in' && offer.window.phase === 'before');

const actionOf = ({ shift, mode, window }: ActionableShift): SentAction => ({
  shiftId: shift.id,
  mode,
  partIndex: window.part.index,
  shiftName: shift.snapshot?.name ?? '',
});

/** Whether the app now offers something else than the person started: "vào ca" (in) must not send a check-out. */
function hasMoved({ begun }: CheckinState, offer: Offer): boolean {
  const now = offer && actionOf(offer);
  return !begun || !now || (['shiftId', 'mode', 'partIndex'] as const).some((name) => begun[name] !== now[name]);
}

/** Back to the sheet of the scanned code. Keeps the selfie, since a bypass can still use it. */
const backToDetected = (state: CheckinState): CheckinState => ({
  ...state,
  phase: 'detected',
  waitsFor: undefined,
  still: undefined,
});

const moved = (state: CheckinState): CheckinStep => ({
  state: { ...backToDetected(state), selfie: undefined },
  toast: warning('Ca cần chấm công vừa thay đổi. Xem lại rồi bắt đầu xác thực.'),
});

const rescan = ({ attempt, position }: CheckinState): CheckinState => ({
  ...FIRST_STATE,
  attempt: attempt + 1,
  position,
});

function outsideOf(place: Place | undefined, { latitude, longitude }: CheckinPosition): CheckinState['outside'] {
  const { latitude: lat, longitude: long, radiusMeters: radius } = place ?? {};
  if (typeof lat !== 'number' || typeof long !== 'number' || typeof radius !== 'number') return undefined;
  const distance = getDistanceFromLatLonInKm(latitude, longitude, lat, long) * 1000;
  return distance > radius ? { distance, radius } : undefined;
}

function onCode(state: CheckinState, { text, kind, mayOrder }: Extract<CheckinEvent, { type: 'code' }>): CheckinStep {
  if (state.isLocked || state.phase !== 'scan' || state.waitsFor) return { state };
  const locked = { ...state, isLocked: true };
  if (kind === 'other') return { state: { ...locked, phase: 'detected', code: text }, work: { do: 'freeze' } };
  if (kind === 'chat-login') return { state: locked, work: { do: 'openChatLogin', code: text } };
  return mayOrder
    ? { state: locked, work: { do: 'openOrderScanner', code: text } }
    : { state: locked, toast: warning('Tài khoản của bạn chưa có quyền tạo đơn.'), work: { do: 'unlockSoon' } };
}

/** The preparation has ended. A check-in goes on only with a position; a bypass doesn't need one. */
function onPrepared(state: CheckinState, event: Extract<CheckinEvent, { type: 'prepared' }>): CheckinStep {
  const position = event.position ?? state.position;
  const ready = { ...state, waitsFor: undefined, position };
  if (state.waitsFor === 'bypass')
    return {
      state: state.selfie
        ? { ...ready, asks: 'reason' }
        : { ...ready, phase: 'selfie', selfieMode: 'bypass', still: undefined },
    };
  if (state.waitsFor !== 'checkin' || !position) return { state: ready };
  if (hasMoved(state, event.offer)) return moved(ready);
  return {
    state: { ...ready, phase: 'selfie', still: undefined, outside: outsideOf(event.place, position) },
  };
}

function onShutter(state: CheckinState, { offer }: Extract<CheckinEvent, { type: 'shutter' }>): CheckinStep {
  if (state.phase !== 'selfie' || state.waitsFor) return { state };
  const takes: CheckinStep = { state: { ...state, waitsFor: 'photo' }, work: { do: 'takeSelfie' } };
  // With a selfie already taken, the button asks for the reason.
  if (state.selfieMode === 'bypass') return state.still ? { state: { ...state, asks: 'reason' } } : takes;
  if (!state.position) return { state: backToDetected(state), toast: warning('Chưa lấy được vị trí GPS.') };
  return hasMoved(state, offer) ? moved(state) : takes;
}

function onPhoto(state: CheckinState, { uri, offer }: Extract<CheckinEvent, { type: 'photo' }>): CheckinStep {
  const taken = { ...state, waitsFor: undefined };
  if (!uri) return { state: taken, toast: warning('Chụp ảnh thất bại, thử lại.') };
  const selfie = { uri, name: 'selfie.jpg', type: 'image/jpeg' };
  const held = { ...taken, still: uri, selfie };
  if (state.selfieMode === 'bypass') return { state: { ...held, asks: 'reason' } };
  if (hasMoved(state, offer)) return moved(state);
  return checkinSchema.safeParse(proofsOf(held)).success
    ? { state: { ...held, phase: 'verifying', waitsFor: 'answer' }, work: { do: 'send' } }
    : { state: backToDetected(held), toast: warning('Thiếu lớp xác thực, vui lòng thử lại.') };
}

/** The proofs as fields of the request. */
export const proofsOf = ({ position, code, selfie }: CheckinState) => ({
  latitude: position?.latitude,
  longitude: position?.longitude,
  qrCode: code,
  selfie,
  gpsAccuracyMeters: position?.accuracy ?? undefined,
});

/** After a failed check-in the sheet of the scanned code returns; a failed bypass leaves the screen as it is. */
const afterAnswer = (state: CheckinState): CheckinState =>
  state.phase === 'verifying' ? backToDetected(state) : { ...state, waitsFor: undefined };

function onRefused(state: CheckinState, { error }: Extract<CheckinEvent, { type: 'refused' }>): CheckinStep {
  const next = afterAnswer(state);
  const action = state.phase === 'verifying' ? ATTENDANCE_ERROR_ACTIONS[readHrmError(error).code ?? ''] : undefined;
  const toast = action?.toast ? warning(action.toast) : ({ type: 'danger', message: getToastMessage(error) } as const);
  if (action?.then === 'rescan') return { state: rescan(next), toast };
  return { state: action?.then === 'reasons' ? { ...next, asks: 'reason' } : next, toast };
}

export function checkinStep(state: CheckinState, event: CheckinEvent): CheckinStep {
  if ('attempt' in event && event.attempt !== state.attempt) return { state };
  const isIdle = !state.waitsFor && state.phase !== 'success';
  switch (event.type) {
    case 'code':
      return onCode(state, event);
    case 'unlock':
      return { state: state.phase === 'scan' && state.isLocked ? { ...state, isLocked: false } : state };
    case 'still':
      return { state: state.phase === 'detected' && event.uri ? { ...state, still: event.uri } : state };
    case 'start':
      return isIdle && state.phase === 'detected' && canStart(event.offer)
        ? {
            state: {
              ...state,
              waitsFor: 'checkin',
              selfieMode: 'checkin',
              kind: event.offer.mode,
              begun: actionOf(event.offer),
            },
            work: { do: 'prepareCheckin' },
          }
        : { state };
    case 'bypass':
      return isIdle
        ? { state: { ...state, waitsFor: 'bypass', kind: event.kind }, work: { do: 'prepareBypass' } }
        : { state };
    case 'prepared':
      return onPrepared(state, event);
    case 'stopped':
      return { state: { ...state, waitsFor: undefined } };
    case 'shutter':
      return onShutter(state, event);
    case 'photo':
      return onPhoto(state, event);
    case 'ask':
      return { state: { ...state, asks: event.asks } };
    case 'sendBypass':
      return { state: { ...state, asks: undefined, waitsFor: 'answer' } };
    case 'accepted':
      return {
        state: {
          ...state,
          phase: 'success',
          waitsFor: undefined,
          still: undefined,
          begun: event.action,
          result: event.result,
        },
      };
    case 'refused':
      return onRefused(state, event);
    case 'failed':
      return { state: afterAnswer(state), toast: { type: 'danger', message: event.message, duration: 6000 } };
    case 'rescan':
      return { state: state.waitsFor === 'answer' ? state : rescan(state) };
  }
}

/** Which of the three proofs the phone has. */
export const heldLayers = ({ position, code, selfie }: CheckinState): AttendanceLayers => ({
  gps: !!position,
  qr: !!code,
  selfie: !!selfie,
});
