import Toast from 'react-native-toast-message';
import { toastHosts } from './toastHosts';

export type ToastKind = 'success' | 'danger' | 'warning' | 'info';

export type ToastOptions = {
  type: ToastKind;
  message: string;
  description?: string;
  /** Milliseconds. */
  duration?: number;
  icon?: ToastKind;
  onPress?: () => void;
};

let isReady = false;

/** Shows a toast in the host that the root layout mounts. */
export function showToast({ type, message, description, duration = 3000, icon, onPress }: ToastOptions): void {
  const show = () =>
    Toast.show({ type, text1: message, text2: description, visibilityTime: duration, onPress, props: { icon } });
  if (isReady) return show();
  toastHosts.want();
  setTimeout(() => {
    isReady = true;
    show();
  }, 0);
}

export const hideToast = () => Toast.hide();
