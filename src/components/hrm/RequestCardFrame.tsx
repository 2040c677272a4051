/*
 * Frames a request as a card whose body opens it when tapped, with the reason for a rejection and
 * the actions below. Those two stand outside the pressable body, so a tap on them doesn't call
 * onOpen.
 */
import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { PressableView } from './PressableView';
import { Text } from './Text';

type Props = {
  testID: string;
  onOpen: (event?: GestureResponderEvent) => void;
  /** Why the request was rejected. */
  rejection?: string | null | false;
  /** Actions for the request. */
  footer?: ReactNode;
  children: ReactNode;
};

/** A card in the list of the person's own requests. */
export const RequestCardFrame = ({ testID, onOpen, rejection, footer, children }: Props) => (
  <View style={styles.card}>
    <PressableView testID={testID} onPress={onOpen} style={styles.body} pressedStyle={styles.pressed}>
      {children}
    </PressableView>
    {!!rejection && (
      <Text size={13} narrowSize={12} color="error-strong" style={styles.rejection}>
        {`Lý do từ chối: ${rejection}`}
      </Text>
    )}
    {footer}
  </View>
);

/**
 * Zero padding replaces that of the shared card, so the pressed colour and the rejection's
 * background can reach the card's sides. The body and the rejection bring their own padding.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, padding: 0 },
  body: { gap: 8, padding: 14, borderRadius: 12 },
  pressed: { backgroundColor: hrmPalette['surface-container-low'] },
  rejection: { paddingHorizontal: 14, paddingVertical: 10, backgroundColor: hrmPalette['error-container'] },
});
