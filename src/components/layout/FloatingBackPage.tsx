/*
 * Lays out a screen whose content fills the page, with a round back button drawn over its top left
 * corner. The button comes after the children and is positioned absolutely, so it takes no room in
 * the layout and covers what lies beneath it. A heading at the top must therefore apply
 * `besideBackButton` itself.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { goBack } from '@/components/goBack';
import { RoundIconButton } from '@/components/hrm';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { R } from '@/theme/R';
import { Page } from './Page';

const { colors, values } = R;
const TOP = 8;
/**
 * The wrapper's radius follows from this, 44 / 2 = 22, so that its shadow is round like the
 * button. A heading beside it gets a height of at least 44 + 8 = 52.
 */
const SIZE = 44;

/** Keeps a heading clear of the back button. */
export const besideBackButton = { minHeight: SIZE + TOP, paddingLeft: SIZE + 16 } as const;

/** A page without a header: the back button floats over the content. */
export const FloatingBackPage = ({ canGoBack = true, children }: { canGoBack?: boolean; children: ReactNode }) => (
  <Page edges={['top', 'bottom']}>
    <DarkStatusBar />
    <View style={styles.page}>
      {children}
      {canGoBack && (
        <View style={styles.back}>
          <RoundIconButton
            icon="arrow-back"
            label="Quay lại"
            size={SIZE}
            iconSize={22}
            color={colors.textDefault}
            background={colors.white()}
            onPress={goBack}
          />
        </View>
      )}
    </View>
  </Page>
);

const styles = StyleSheet.create({
  page: { flex: 1 },
  back: {
    position: 'absolute',
    top: TOP,
    left: values.padding,
    borderRadius: SIZE / 2,
    boxShadow: '0 1px 6px rgba(0, 0, 0, 0.25)',
  },
});
