import { useSyncExternalStore } from 'react';
import { toastHosts } from '@/platform/toastHosts';
import { Toasts } from './Toasts';

/** The one place where toasts appear; the root layout mounts it last. The first toast loads the code of `Toasts`. */
export const ToastHost = ({ statusBarHeight = 0 }: { statusBarHeight?: number }) =>
  useSyncExternalStore(toastHosts.subscribe, toastHosts.isWanted) && <Toasts statusBarHeight={statusBarHeight} />;
