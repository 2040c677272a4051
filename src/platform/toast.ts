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

/** Shows a toast in the host that the root layout mounts. */
export const showToast = ({ type, message, description, duration = 3000, icon, onPress }: ToastOptions) =>
  Toast.show({ type, text1: message, text2: description, visibilityTime: duration, onPress, props: { icon } });

export const hideToast = () => Toast.hide();
