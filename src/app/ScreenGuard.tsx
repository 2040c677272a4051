import { useNavigationState } from 'expo-router/react-navigation';
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { useSteadyTaps } from '@/components/steadyTaps';
import { TouchGuard } from '@/components/TouchGuard';

type Navigator = { type?: string; routes: { key: string; name: string; state?: Navigator }[] };

/** Tabs count as one screen, since their bar stays under the finger, and so does what a sheet lies over. */
function screenInFront({ routes }: Navigator): string {
  const front = routes.findLast(({ name }) => name !== '(modals)');
  const inner = front?.state;
  return inner?.type === 'stack' ? screenInFront(inner) : (front?.key ?? '');
}

/**
 * A screen that has just come to the front takes no touch at first: the second of two hurried taps, or a finger that
 * was on its way, is meant for the screen before. Sheets and questions see to this by themselves.
 */
export function ScreenGuard({ children }: { children: ReactNode }) {
  const front = useNavigationState((state) => screenInFront(state as Navigator));
  const isMisplacedTap = useSteadyTaps('', [front]);
  return (
    <TouchGuard style={styles.fill} isMisplaced={(event) => isMisplacedTap(front, event)}>
      {children}
    </TouchGuard>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
