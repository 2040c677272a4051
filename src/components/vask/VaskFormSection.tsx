import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { NC } from '@/theme/NC';
import { VaskSectionHeader } from './VaskSectionHeader';

type Props = {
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
  card: {
    marginHorizontal: 16,
    marginBottom: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: NC.grey.g300,
    // A pressed row keeps within the corners.
    overflow: 'hidden',
    backgroundColor: NC.bg.paper,
  },
});
