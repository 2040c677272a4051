import { useSyncExternalStore } from 'react';
import { toastHosts, type ToastPlace } from '@/platform/toastHosts';
import { Toasts } from './Toasts';

type Props = {
  statusBarHeight?: number;
  /** Without one, where the screen in front wants them. */
  place?: ToastPlace;
};

/** The one place where toasts appear; the root layout mounts it last. Their code waits for the first of them. */
export function ToastHost({ statusBarHeight = 0, place }: Props) {
  const isWanted = useSyncExternalStore(toastHosts.subscribe, toastHosts.isWanted);
  const wantedPlace = useSyncExternalStore(toastHosts.subscribe, toastHosts.place);
  return isWanted && <Toasts statusBarHeight={statusBarHeight} place={place ?? wantedPlace} />;
}
