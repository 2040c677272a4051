import Toast from 'react-native-toast-message';
import { toastHosts } from './toastHosts';

export type ToastKind = 'success' | 'danger' | 'warning' | 'info';

export type ToastOptions = {
  type: ToastKind;
  message: string;
  description?: string;
  /** Milliseconds; without it, as long as the message takes to read. */
  duration?: number;
  icon?: ToastKind;
  onPress?: () => void;
  /** News of others: it lets a person read first what has gone wrong with their own work. */
  isNews?: boolean;
};

let isReady = false;
/** A time of `performance.now()`. */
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

/** When a session ends: what still waits was for its person. */
export const forgetNews = () => clearTimeout(news);

export const hideToast = () => Toast.hide();
