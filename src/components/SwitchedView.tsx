import { type ReactNode, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';

/**
 * One of a screen's views, by its name; neither draws a box of its own. The last one goes right after the first picture
 * of the new: taking a long list away keeps the phone as busy as drawing one.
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

const styles = StyleSheet.create({ shown: { display: 'contents' }, leaving: { display: 'none' } });
