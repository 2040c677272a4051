import { Alert, type AlertButton } from 'react-native';

// Android closes an open alert for the next one, and its "OK" never comes: the whole app's alerts show in turn.
type Args = Parameters<typeof Alert.alert>;
const show = Alert.alert;
let waiting: Args[] = [];
/** Those about the app itself, which no sign-out takes away. */
const lasting = new WeakSet<Args>();
let isOpen = false;
/** Changes when alerts are forgotten. */
let era = 0;

let tellClosed = () => {};
/** Is told whenever a dialog has closed: a tap that comes at once was still meant for it. */
export const onAlertClosed = (listener: () => void): void => void (tellClosed = listener);

/** A dialog that goes sooner was closed by the second of the two hurried taps that opened it, and comes again. */
const UNREAD = 400;

function showNext(): void {
  const next = isOpen ? undefined : waiting.shift();
  if (!next) return;
  const [title, message, buttons, options, ...rest] = next;
  isOpen = true;
  const shownAt = Date.now();
  const own = era;
  const isForgotten = () => own !== era && !lasting.has(next);
  const closing =
    (then?: (value?: never) => void) =>
    (value?: unknown): void => {
      try {
        if (!isForgotten()) then?.(value as never);
      } finally {
        isOpen = false;
        tellClosed();
        showNext();
      }
    };
  const dismiss = closing(options?.onDismiss);
  const shown: AlertButton[] = buttons?.length ? buttons : [{ text: 'OK' }];
  show(
    title,
    message,
    shown.map((button) => ({ ...button, onPress: closing(button.onPress) })),
    {
      ...options,
      onDismiss: () => {
        if (Date.now() - shownAt >= UNREAD) return dismiss();
        isOpen = false;
        if (!isForgotten()) waiting.unshift(next);
        showNext();
      },
    },
    ...rest,
  );
}

/** Takes those that wait away. The system closes no open one for us, but its buttons do nothing more. */
export function forgetAlerts(): void {
  era++;
  waiting = waiting.filter((each) => lasting.has(each));
}

function ask(args: Args): void {
  waiting.push(args);
  showNext();
}

Alert.alert = (...args) => ask(args);

/** For what concerns whoever holds the phone: it stays when the session ends meanwhile. */
export function alertAnybody(...args: Args): void {
  lasting.add(args);
  ask(args);
}
