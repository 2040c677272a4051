/*
 * Lays out a bill as a scrolling column of limited width, with a back button floating over it.
 * Below the column come a retry row when the order is outdated, then the footer and the sheet. The
 * frame fetches nothing itself; the caller says whether the order is outdated and what a retry
 * does.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/components/goBack';
import { RoundIconButton } from '@/components/hrm';
import { Page } from '@/components/layout/Page';
import { RetryRow } from '@/components/widgets/RetryRow';
import { R } from '@/theme/R';

const { colors, values } = R;

type Props = {
  isOutdated: boolean;
  onRetry: () => void;
  /** The button that prints. */
  footer?: ReactNode;
  /** Shown over the page. */
  sheet?: ReactNode;
  children: ReactNode;
};

/** The page of both bills: the temporary bill and the receipt. */
export function BillFrame({ isOutdated, onRetry, footer, sheet, children }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  // With a top inset of 47 the button spans 55 to 95 and the paper starts at 103, so they don't
  // overlap before scrolling. With a footer the bottom edge is left to `Page`; without one the
  // paper adds that inset itself, so its last lines can scroll clear of it.
  return (
    <Page edges={footer ? ['bottom'] : []}>
      <ScrollView
        contentContainerStyle={[styles.paper, { paddingTop: top + 56, paddingBottom: footer ? 16 : bottom + 16 }]}
      >
        {children}
      </ScrollView>
      {isOutdated && <RetryRow text="Chưa cập nhật được đơn, số tiền có thể đã thay đổi." onRetry={onRetry} />}
      <View style={[styles.back, { top: top + 8 }]}>
        <RoundIconButton
          icon="arrow-back"
          label="Quay lại"
          size={40}
          iconSize={20}
          color={colors.textDefault}
          background={colors.slate200}
          onPress={goBack}
        />
      </View>
      {footer}
      {sheet}
    </Page>
  );
}

const styles = StyleSheet.create({
  paper: { width: '100%', maxWidth: 480, alignSelf: 'center', gap: 12, paddingHorizontal: values.padding },
  back: { position: 'absolute', left: 8 },
});
