import { Alert, type AlertButton, AppState, type AppStateStatus } from 'react-native';
import { whenActive } from './whenActive';

// Android closes an open alert for the next one, and its "OK" never comes: the whole app's alerts show in turn.
type Args = Parameters<typeof Alert.alert>;
type Asked = {
  args: Args;
  /** About the app itself: no sign-out takes it away. */
  isLasting?: boolean;
};
const show = Alert.alert;
let waiting: Asked[] = [];
let open: Asked | undefined;

let tellClosed = () => {};
/** Is told whenever a dialog has closed: a tap that comes at once was still meant for it. */
export const onAlertClosed = (listener: () => void): void => void (tellClosed = listener);

/** A dialog that goes sooner was closed by the second of the two hurried taps that opened it, and comes again. */
const UNREAD = 400;

/**
 * Android drops alerts while the app is paused, and these scripts hear of the pause a little late: an alert shown within
 * this time before may be missing, and is shown again when the app returns.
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
      // Another one has taken its place, and does all that is left to do.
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

/** When a session ends. The system closes no open dialog for us, but a new one takes its place. */
export function forgetAlerts(): void {
  waiting = waiting.filter(({ isLasting }) => isLasting);
  if (!open || open.isLasting) return;
  open = undefined;
  waiting.unshift({ args: ['Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.'], isLasting: true });
  showNext();
}
