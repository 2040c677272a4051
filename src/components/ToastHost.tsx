import { useSyncExternalStore } from 'react';
import { toastHosts } from '@/platform/toastHosts';
import { Toasts } from './Toasts';

/**
 * The one place where toasts appear; the root layout mounts it last. The code of `Toasts` is loaded only for the first
 * toast.
 */
export const ToastHost = ({ statusBarHeight = 0 }: { statusBarHeight?: number }) =>
  useSyncExternalStore(toastHosts.subscribe, toastHosts.isWanted) && <Toasts statusBarHeight={statusBarHeight} />;
