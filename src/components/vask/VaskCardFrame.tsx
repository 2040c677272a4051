/*
 * Draws a card with a pressable body and, below it, a row of actions. The actions are siblings of
 * the pressable, not its children, so the body's `onPress` and pressed look don't extend to them.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { PressableView } from '@/components/hrm';
import { VASK_BOX } from '@/theme/NC';
import { CardActions, type VaskCardAction } from './CardActions';

type Props = {
  children?: ReactNode;
  onPress?: (event: GestureResponderEvent) => void;
  /** For something that is finished. */
  dimmed?: boolean;
  /**
   * Missing or empty, it draws no row at all, and so adds no bottom padding.
   */
  actions?: readonly VaskCardAction[];
  testID?: string;
};

/**
 * Dimming applies to the whole card, actions included, but disables nothing. Pressing a dimmed
 * card multiplies the opacities of its body: 0.7 × 0.7 = 0.49.
 */
export const VaskCardFrame = ({ children, onPress, dimmed = false, actions = [], testID }: Props) => (
  <View style={[styles.card, dimmed && styles.dimmed]}>
    {/* Not the role of a button: there may be links inside. */}
    <PressableView
      testID={testID}
      accessibilityRole={undefined}
      onPress={onPress}
      style={styles.body}
      pressedStyle={styles.pressed}
    >
      {children}
    </PressableView>
    {actions.length > 0 && (
      <View style={styles.actions}>
        <CardActions actions={actions} stem={testID} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  card: { ...VASK_BOX, marginHorizontal: 16, marginBottom: 8 },
  dimmed: { opacity: 0.7 },
  body: { flexDirection: 'row', padding: 12 },
  pressed: { opacity: 0.7 },
  actions: { flexDirection: 'row', justifyContent: 'flex-end', paddingHorizontal: 12, paddingBottom: 12 },
});
