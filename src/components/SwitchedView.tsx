import { type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * One of a screen's views, by its name. The last one goes right after the first picture of the new: taking a long list
 * away keeps the phone as busy as drawing one.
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

// Without a box at all the leaving rows would cost as much as taking them away. A browser leaves hidden contents as they
// are, instead of going through all of them once more.
const leaving = { height: 0, overflow: 'hidden', contentVisibility: 'hidden' } as const;
const styles = StyleSheet.create({ shown: { flexGrow: 1 }, leaving });
