import { type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * Shows one of a screen's views, identified by `name`. The previous view is hidden at once, but unmounted only after
 * the new one has been painted: unmounting a long list takes a phone as long as rendering one.
 */
export function SwitchedView({ name, children }: { name: string; children: ReactNode }) {
  const shown = { name, children };
  const before = useDeferredValue(shown);
  const views = before.name === name ? [shown] : [before, shown];
  return views.map((view) => (
    <View key={view.name} style={view === shown ? styles.shown : styles.leaving}>
      {view.children}
    </View>
  ));
}

// Not `display: none`: removing the layout of all rows would take as long as unmounting them. With `contentVisibility`,
// a browser skips the hidden rows instead of going through all of them again.
const leaving = { height: 0, overflow: 'hidden', contentVisibility: 'hidden' } as const;
const styles = StyleSheet.create({ shown: { flexGrow: 1 }, leaving });
