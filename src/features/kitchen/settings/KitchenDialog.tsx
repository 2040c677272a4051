import type { ReactNode } from 'react';
import { KeyboardAvoidingView, ScrollView, StyleSheet, View } from 'react-native';
import { ModalWindow } from '@/components/ModalWindow';
import { CText } from '@/components/CText';
import { ToastHost } from '@/components/ToastHost';
import { R } from '@/theme/R';

const { colors } = R;

type CardProps = { title: string; subtitle?: string | null; footer: ReactNode; children: ReactNode };

/** A centred card over the dimmed queue: a fixed head and foot, and what lies between scrolls. */
export const DialogCard = ({ title, subtitle, footer, children }: CardProps) => (
  <KeyboardAvoidingView behavior="padding" style={styles.dimmed}>
    <View style={styles.card}>
      <View style={styles.head}>
        <CText type="semiBold" size="xx-large" accessibilityRole="header" style={styles.centred}>
          {title}
        </CText>
        {subtitle != null && (
          <CText type="medium" size="x-large" color={colors.primaryStrong} style={styles.centred}>
            {subtitle}
          </CText>
        )}
      </View>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.body}>
        {children}
      </ScrollView>
      <View style={styles.foot}>{footer}</View>
    </View>
  </KeyboardAvoidingView>
);

type Props = { visible: boolean; onClose: () => void; children: ReactNode };

/** What it holds is built anew each time that it shows. */
export const KitchenDialog = ({ visible, onClose, children }: Props) => (
  <ModalWindow visible={visible} transparent animationType="fade" onRequestClose={onClose}>
    {visible && children}
    {/* The app's own toasts lie under a window of this kind. */}
    {visible && <ToastHost />}
  </ModalWindow>
);

const styles = StyleSheet.create({
  dimmed: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 12, backgroundColor: colors.overlay05 },
  card: {
    width: '100%',
    maxWidth: 640,
    flexShrink: 1,
    borderRadius: 16,
    overflow: 'hidden',
    backgroundColor: colors.white(),
  },
  head: { gap: 6, padding: 20, paddingBottom: 12 },
  centred: { textAlign: 'center' },
  body: { flexGrow: 0, flexShrink: 1 },
  foot: { flexDirection: 'row', gap: 24, padding: 16, borderTopWidth: 1, borderTopColor: colors.slate200 },
});
