/*
 * Draws the heading of a roster section on one line: icon, title, an optional badge and the count.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIconChip, HrmStatusPill, Text } from '@/components/hrm';
import type { TeamRow } from './teamRows';

/**
 * `Extract` narrows the row union to its section variant, so rows for people can't be passed in.
 */
type Props = { section: Extract<TeamRow, { kind: 'section' }> };

export const RosterSectionLabel = ({ section: { title, count, tone, icon, badge } }: Props) => (
  <View style={styles.row}>
    <HrmIconChip icon={icon} tone={tone} size={24} iconSize={14} />
    <Text
      accessibilityRole="header"
      weight="semibold"
      size={12}
      narrowSize={11}
      color="on-surface-variant"
      numberOfLines={1}
      style={styles.title}
    >
      {title}
    </Text>
    {badge && <HrmStatusPill tone="success" label={badge} />}
    <HrmStatusPill tone={tone} label={String(count)} />
  </View>
);

/**
 * The title takes the free width, which pushes the pills to the right edge.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 16, marginTop: 8, marginBottom: 8 },
  title: { flex: 1, textTransform: 'uppercase' },
});
