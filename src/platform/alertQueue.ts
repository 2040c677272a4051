import { Alert, type AlertButton } from 'react-native';

// Android closes an open alert for the next one, and its "OK" never comes: the whole app's alerts show in turn.
type Args = Parameters<typeof Alert.alert>;
const show = Alert.alert;
let waiting: Args[] = [];
/** Those about the app itself, which no sign-out takes away. */
const lasting = new WeakSet<Args>();
let open: Args | undefined;

let tellClosed = () => {};
/** Is told whenever a dialog has closed: a tap that comes at once was still meant for it. */
export const onAlertClosed = (listener: () => void): void => void (tellClosed = listener);

/** A dialog that goes sooner was closed by the second of the two hurried taps that opened it, and comes again. */
const UNREAD = 400;

function showNext(): void {
  const next = open ? undefined : waiting.shift();
  if (!next) return;
  const [title, message, buttons, options, ...rest] = next;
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
  const showAgain = closing(() => waiting.unshift(next));
  const shown: AlertButton[] = buttons?.length ? buttons : [{ text: 'OK' }];
  show(
    title,
    message,
    shown.map((button) => ({ ...button, onPress: closing(button.onPress) })),
    { ...options, onDismiss: () => (Date.now() - shownAt < UNREAD ? showAgain() : dismiss()) },
    ...rest,
  );
}

function ask(args: Args): void {
  waiting.push(args);
  showNext();
}

Alert.alert = (...args) => ask(args);

/** For questions that don't belong to a session: they stay open when it ends. */
export function alertAnybody(...args: Args): void {
  lasting.add(args);
  ask(args);
}

/** When a session ends. The system closes no open dialog for us, but a new one takes its place. */
export function forgetAlerts(): void {
  waiting = waiting.filter((each) => lasting.has(each));
  if (!open || lasting.has(open)) return;
  const instead: Args = ['Phiên đăng nhập đã hết hạn. Vui lòng đăng nhập lại.'];
  lasting.add(instead);
  open = undefined;
  waiting.unshift(instead);
  showNext();
}
