import Toast from 'react-native-toast-message';
import { toastHosts } from './toastHosts';

export type ToastKind = 'success' | 'danger' | 'warning' | 'info';

export type ToastOptions = {
  type: ToastKind;
  message: string;
  description?: string;
  /** In milliseconds. By default, as long as it takes to read the message. */
  duration?: number;
  icon?: ToastKind;
  onPress?: () => void;
  /** News about other people's work: it waits until a failure of the person's own work could be read. */
  isNews?: boolean;
};

let isReady = false;
/** Until this time of `performance.now()` the last failure is still being read. */
let failureReadAt = 0;
let news: ReturnType<typeof setTimeout> | undefined;

/** Shows a toast in the host that the root layout mounts, in place of the last one. */
export function showToast(toast: ToastOptions): void {
  const { type, message, description, icon, onPress, isNews } = toast;
  const { duration = Math.max(3000, message.length * 60) } = toast;
  const now = performance.now();
  if (isNews && now < failureReadAt) {
    clearTimeout(news);
    news = setTimeout(() => showToast(toast), failureReadAt - now);
    return;
  }
  failureReadAt = type === 'danger' || type === 'warning' ? now + duration : 0;
  const show = () =>
    Toast.show({
      type,
      text1: message,
      text2: description,
      visibilityTime: duration,
      onPress,
      props: { icon, isNews },
    });
  if (isReady) return show();
  toastHosts.want();
  setTimeout(() => {
    isReady = true;
    show();
  }, 0);
}

/** Drops news that still waits. Called when a session ends: the next person must not see it. */
export const forgetNews = () => clearTimeout(news);

export const hideToast = () => Toast.hide();
