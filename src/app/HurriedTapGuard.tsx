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
  /** Only of a drawer: contains an entry of type "drawer" while it is open. */
  history?: { type: string }[];
};

/**
 * Names the screen in front. All tabs count as one screen, since their bar stays under the finger. Sheets don't count.
 */
function screenInFront({ routes }: Navigator): string {
  const front = routes.findLast(({ name }) => name !== '(modals)');
  const inner = front?.state;
  if (inner?.type === 'stack') return screenInFront(inner);
  const isUnderDrawer = inner?.type === 'drawer' && inner.history?.some(({ type }) => type === 'drawer');
  return `${front?.key}${isUnderDrawer ? ' under its drawer' : ''}`;
}

/**
 * If the first of two hurried taps brings another screen or window to the front, the second was meant for the old one:
 * touches near the first are ignored for a moment. Touches elsewhere work at once. Sheets and questions have guards of
 * their own.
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
