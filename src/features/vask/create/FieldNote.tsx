import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { NC, Text } from '@/components/vask';

/** A line of small print under the fields of a section. */
export const FieldNote = ({ children }: { children: ReactNode }) => (
  <Text size={12} color={NC.text.secondary} style={styles.note}>
    {children}
  </Text>
);

const styles = StyleSheet.create({ note: { paddingHorizontal: 16, paddingBottom: 12 } });
