import Toast from 'react-native-toast-message';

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

const hosts = new Set<() => void>();
let isWanted = false;
let isReady = false;

/** A host draws nothing before the first toast: the app's start doesn't wait for it. */
export const toastHosts = {
  subscribe: (onWanted: () => void) => {
    hosts.add(onWanted);
    return () => void hosts.delete(onWanted);
  },
  isWanted: () => isWanted,
};

/** Shows a toast in the host that the root layout mounts. */
export function showToast({ type, message, description, duration = 3000, icon, onPress }: ToastOptions): void {
  const show = () =>
    Toast.show({ type, text1: message, text2: description, visibilityTime: duration, onPress, props: { icon } });
  if (isReady) return show();
  isWanted = true;
  hosts.forEach((onWanted) => onWanted());
  setTimeout(() => {
    isReady = true;
    show();
  }, 0);
}

export const hideToast = () => Toast.hide();
