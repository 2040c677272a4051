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
  /** Sheets, toasts and floating buttons, on top of everything else. */
  over?: ReactNode;
  /** For a screen that fills the space behind the status bar itself. */
  noStatusBar?: boolean;
  /** Padding below the content. */
  bottom?: number;
  gap?: number;
  /** No padding around the content, so that rows reach the edges of the screen. */
  wide?: boolean;
  children?: ReactNode;
};

/**
 * The frame of a mock-up screen. Header and footer stay, the content between them scrolls. The header begins below the
 * pill of `ProtoScreenHost`.
 */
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
