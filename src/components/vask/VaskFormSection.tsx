/*
 * Puts form content into one card, with a section header above it if there is a title.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { VASK_BOX } from '@/theme/NC';
import { VaskSectionHeader } from './VaskSectionHeader';

type Props = {
  /**
   * When it is missing or empty, `right` isn't shown either, because the header draws both.
   */
  title?: string;
  /** Beside the title. */
  right?: ReactNode;
  children?: ReactNode;
};

export const VaskFormSection = ({ title, right, children }: Props) => (
  <>
    {!!title && <VaskSectionHeader title={title} right={right} />}
    <View style={styles.card}>{children}</View>
  </>
);

const styles = StyleSheet.create({
  // Cuts off a pressed row at the rounded corners.
  card: { ...VASK_BOX, marginHorizontal: 16, marginBottom: 12, overflow: 'hidden' },
});
