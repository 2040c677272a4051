import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { PT } from '@/theme/PT';

type Props = {
  /** A `ProtoHeader` or a bar of its own, and the strips under it that don't scroll. */
  header?: ReactNode;
  /** A `Footer` or a `BottomBar`. */
  footer?: ReactNode;
  /** Sheets, toasts and floating buttons: above all of it. */
  over?: ReactNode;
  /** For a screen that draws its own strip there. */
  noStatusBar?: boolean;
  /** Free below the content. */
  bottom?: number;
  gap?: number;
  /** Its rows reach the edges. */
  wide?: boolean;
  children?: ReactNode;
};

/** A drawn screen: what stands, and between it what scrolls. Its header begins below the host's pill. */
export function ProtoFrame(props: Props) {
  const { header, footer, over, noStatusBar, bottom = 24, gap = 12, wide, children } = props;
  const { top } = useSafeAreaInsets();
  return (
    <KeyboardArea style={styles.screen}>
      {!noStatusBar && <View style={[styles.statusBar, { height: top + 32 }]} />}
      {header}
      <FormScrollView contentContainerStyle={[{ gap, paddingBottom: bottom }, !wide && styles.inset]}>
        {children}
      </FormScrollView>
      {footer}
      {over}
    </KeyboardArea>
  );
}

const styles = StyleSheet.create({
  screen: { backgroundColor: PT.color.bg.neutral },
  statusBar: { backgroundColor: PT.color.bg.paper },
  inset: { paddingTop: 16, paddingHorizontal: 16 },
});
