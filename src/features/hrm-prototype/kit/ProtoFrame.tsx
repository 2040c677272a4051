import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { StatusBar } from '@/components/design';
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
  /** For a screen that begins with its header. */
  noStatusBar?: boolean;
  /** Free below the content. */
  bottom?: number;
  gap?: number;
  /** Its rows reach the edges. */
  wide?: boolean;
  children?: ReactNode;
};

/** A drawn screen: what stands, and between it what scrolls. */
export const ProtoFrame = ({ header, footer, over, noStatusBar, bottom = 24, gap = 12, wide, children }: Props) => (
  <KeyboardArea style={styles.screen}>
    {!noStatusBar && <StatusBar variant="dark" />}
    {header}
    <FormScrollView contentContainerStyle={[{ gap, paddingBottom: bottom }, !wide && styles.inset]}>
      {children}
    </FormScrollView>
    {footer}
    {over}
  </KeyboardArea>
);

const styles = StyleSheet.create({
  screen: { backgroundColor: PT.color.bg.neutral },
  inset: { paddingTop: 16, paddingHorizontal: 16 },
});
