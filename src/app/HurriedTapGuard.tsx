import { useNavigationState } from 'expo-router/react-navigation';
import { type ReactNode, useEffect, useLayoutEffect } from 'react';
import { StyleSheet } from 'react-native';
import { noteNewFront } from '@/components/goBack';
import { isHurriedTap, ignoreSecondTap, noteNewLayer } from '@/components/hurriedTaps';
import { TouchGuard } from '@/components/TouchGuard';
import { onAlertClosed } from '@/platform/alertQueue';

type Navigator = {
  type?: string;
  routes: { key: string; name: string; state?: Navigator }[];
  /** Of a drawer: it names the drawer itself while that is open. */
  history?: { type: string }[];
};

/** Tabs count as one screen, since their bar stays under the finger, and so does what a sheet lies over. */
function screenInFront({ routes }: Navigator): string {
  const front = routes.findLast(({ name }) => name !== '(modals)');
  const inner = front?.state;
  if (inner?.type === 'stack') return screenInFront(inner);
  const isUnderDrawer = inner?.type === 'drawer' && inner.history?.some(({ type }) => type === 'drawer');
  return `${front?.key}${isUnderDrawer ? ' under its drawer' : ''}`;
}

/**
 * The second of two hurried taps is meant for the screen or window before: what has just come to the front takes no
 * touch where the last one was. Everywhere else quick hands go on at once. Sheets and questions guard themselves.
 */
export function HurriedTapGuard({ children }: { children: ReactNode }) {
  const front = useNavigationState((state) => screenInFront(state as Navigator));
  useEffect(noteNewFront, [front]);
  useLayoutEffect(() => noteNewLayer(), [front]);
  useEffect(() => onAlertClosed(ignoreSecondTap), []);
  return (
    <TouchGuard style={styles.fill} isMisplaced={isHurriedTap}>
      {children}
    </TouchGuard>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
