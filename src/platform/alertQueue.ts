import { Alert, type AlertButton } from 'react-native';

// Android closes an open alert for the next one, and its "OK" never comes: the whole app's alerts show in turn.
type Args = Parameters<typeof Alert.alert>;
const show = Alert.alert;
const waiting: Args[] = [];
let isOpen = false;

function showNext(): void {
  const next = isOpen ? undefined : waiting.shift();
  if (!next) return;
  const [title, message, buttons, options, ...rest] = next;
  isOpen = true;
  const closing =
    (then?: (value?: never) => void) =>
    (value?: unknown): void => {
      try {
        then?.(value as never);
      } finally {
        isOpen = false;
        showNext();
      }
    };
  const shown: AlertButton[] = buttons?.length ? buttons : [{ text: 'OK' }];
  show(
    title,
    message,
    shown.map((button) => ({ ...button, onPress: closing(button.onPress) })),
    { ...options, onDismiss: closing(options?.onDismiss) },
    ...rest,
  );
}

Alert.alert = (...args) => {
  waiting.push(args);
  showNext();
};
