import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { ModalWindow } from '@/components/ModalWindow';
import { ToastHost } from '@/components/ToastHost';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { R } from '@/theme/R';
import { useIsLowScreen } from '../queue/useIsLowScreen';

const { colors } = R;

type CardProps = { title: string; subtitle?: string | null; footer: ReactNode; children: ReactNode };

/** A centred card over the dimmed queue, with a fixed header and footer and scrolling content. */
export function DialogCard({ title, subtitle, footer, children }: CardProps) {
  const isLow = useIsLowScreen();
  const { isShow: isTyping } = useKeyboardStatus();
  // On a phone held sideways, only the field fits above the keyboard: header and footer scroll, too.
  const isFixed = !isLow || !isTyping;

  const head = (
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
  );
  const foot = <View style={styles.foot}>{footer}</View>;

  return (
    <KeyboardArea style={styles.dimmed}>
      <View style={styles.place}>
        <View style={styles.card}>
          {isFixed && head}
          <FormScrollView frameStyle={styles.body}>
            {!isFixed && head}
            {children}
            {!isFixed && foot}
          </FormScrollView>
          {isFixed && foot}
        </View>
      </View>
    </KeyboardArea>
  );
}

type Props = { visible: boolean; onClose: () => void; children: ReactNode };

/** The content mounts anew each time the dialog opens. */
export const KitchenDialog = ({ visible, onClose, children }: Props) => (
  <ModalWindow visible={visible} transparent animationType="fade" onRequestClose={onClose}>
    {visible && children}
    {/* The app's other toasts would be hidden behind this window. */}
    {visible && <ToastHost />}
  </ModalWindow>
);

const styles = StyleSheet.create({
  dimmed: { backgroundColor: colors.overlay05 },
  place: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 12 },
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
