import { Alert, type AlertButton, AppState, type AppStateStatus } from 'react-native';
import { whenActive } from './whenActive';

// Android closes an open alert when another one opens, and the first question stays unanswered. So this file replaces
// `Alert.alert` for the whole app: its alerts wait for one another in a queue.
type Args = Parameters<typeof Alert.alert>;
type Asked = {
  args: Args;
  /** About the app itself, so it stays after a sign-out. */
  isLasting?: boolean;
};
const show = Alert.alert;
let waiting: Asked[] = [];
let open: Asked | undefined;

let tellClosed = () => {};
/** Calls `listener` whenever a dialog has closed: a tap right afterwards was still meant for the dialog. */
export const onAlertClosed = (listener: () => void): void => void (tellClosed = listener);

/** A dialog dismissed within these milliseconds was hit by the second of two hurried taps: it is shown again. */
const UNREAD = 400;

/**
 * Android drops alerts while the app is paused, and JavaScript hears of the pause a little late. So an alert opened
 * less than this many milliseconds before that may be missing: it is shown again when the app returns.
 */
const UNSURE = 1000;
let hearOf = (_: AppStateStatus) => {};
AppState.addEventListener('change', (state) => hearOf(state));

const showNext = () => whenActive(showNow);

function showNow(): void {
  const next = open ? undefined : waiting.shift();
  if (!next) return;
  const [title, message, buttons, options, ...rest] = next.args;
  open = next;
  const shownAt = Date.now();
  const closing =
    (then?: (value?: never) => void) =>
    (value?: unknown): void => {
      // Ignore a dialog that was answered or replaced: the queue has already moved on.
      if (open !== next) return;
      open = undefined;
      tellClosed();
      try {
        then?.(value as never);
      } finally {
        showNext();
      }
    };
  const dismiss = closing(options?.onDismiss);
  const showAgain = closing(() => waiting.unshift({ ...next }));
  let isUnsure = false;
  hearOf = (state) => {
    if (state === 'active' && isUnsure) showAgain();
    isUnsure = state === 'background' && Date.now() - shownAt < UNSURE;
  };
  const shown: AlertButton[] = buttons?.length ? buttons : [{ text: 'OK' }];
  show(
    title,
    message,
    shown.map((button) => ({ ...button, onPress: closing(button.onPress) })),
    { ...options, onDismiss: () => (Date.now() - shownAt < UNREAD ? showAgain() : dismiss()) },
    ...rest,
  );
}

function ask(asked: Asked): void {
  waiting.push(asked);
  showNext();
}

Alert.alert = (...args) => ask({ args });

/** For questions that don't belong to a session: they stay open when it ends. */
export const alertAnybody = (...args: Args): void => ask({ args, isLasting: true });

/**
 * Called when a session ends: drops its alerts. An open dialog can't be closed from here, but a new one replaces it.
 */
export function forgetAlerts(): void {
  waiting = waiting.filter(({ isLasting }) => isLasting);
  if (!open || open.isLasting) return;
  open = undefined;
  waiting.unshift({ args: ['Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.'], isLasting: true });
  showNext();
}
