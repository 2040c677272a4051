import { useRef, useState } from 'react';
import { useBusy } from '@/hooks/useBusy';
import type { HrmNotification } from './notificationsApi';
import { useMarkAllNotificationsReadMutation, useMarkNotificationReadMutation } from './useNotificationsQueries';

/** What the person has read on this screen counts as read at once, whatever becomes of the request. */
export function useReadMarks() {
  const [readHere, setReadHere] = useState<ReadonlySet<string>>(new Set());
  // A ref, since the state is updated too late for the second of two quick taps.
  const known = useRef(readHere);
  const { mutate: markOne } = useMarkNotificationReadMutation();
  const { mutateAsync: markAll } = useMarkAllNotificationsReadMutation();
  const { run } = useBusy();

  const add = (notifications: readonly HrmNotification[]) => {
    known.current = new Set([...known.current, ...notifications.map(({ id }) => String(id))]);
    setReadHere(known.current);
  };
  return {
    readHere,
    read: (notification: HrmNotification) => {
      if (notification.isRead || known.current.has(String(notification.id))) return;
      add([notification]);
      markOne(notification.id);
    },
    readAll: (loaded: readonly HrmNotification[]) =>
      run(() => {
        add(loaded);
        return markAll();
      }),
  };
}
