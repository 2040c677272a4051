/*
 * Draws one line of small bold text on a coloured background, in colours that the caller picks.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';

/** A status or result in a word. */
export const RecruitPill = ({
  color,
  background,
  children,
}: {
  color: string;
  background: string;
  children: string;
}) => (
  <View style={[styles.pill, { backgroundColor: background }]}>
    <Text weight="bold" size={11} color={color} numberOfLines={1}>
      {children}
    </Text>
  </View>
);

/**
 * Without alignSelf the pill would stretch to the full width of a column; flexShrink 0 stops a
 * crowded row from squeezing it.
 */
const styles = StyleSheet.create({
  pill: { flexShrink: 0, alignSelf: 'flex-start', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 6 },
});
