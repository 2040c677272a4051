import { Alert, type AlertButton } from 'react-native';

// Android closes an open alert for the next one, and its "OK" never comes: the whole app's alerts show in turn.
type Args = Parameters<typeof Alert.alert>;
const show = Alert.alert;
const waiting: Args[] = [];
let isOpen = false;
/** Changes when alerts are forgotten. */
let era = 0;

/** A dialog that goes sooner was closed by the second of the two hurried taps that opened it, and comes again. */
const UNREAD = 400;

function showNext(): void {
  const next = isOpen ? undefined : waiting.shift();
  if (!next) return;
  const [title, message, buttons, options, ...rest] = next;
  isOpen = true;
  const shownAt = Date.now();
  const own = era;
  const closing =
    (then?: (value?: never) => void) =>
    (value?: unknown): void => {
      try {
        if (own === era) then?.(value as never);
      } finally {
        isOpen = false;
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
        if (own === era) waiting.unshift(next);
        showNext();
      },
    },
    ...rest,
  );
}

/** Takes those that wait away. The system closes no open one for us, but its buttons do nothing more. */
export function forgetAlerts(): void {
  era++;
  waiting.length = 0;
}

Alert.alert = (...args) => {
  waiting.push(args);
  showNext();
};
