/*
 * Shows one date as a narrow tile, in the primary colour if `isStrong` is set. The day is cut out
 * of the text by position: "2024-05-02" gives "02", also with a time after it, and a text too
 * short for that gives a dash.
 */
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { vnWeekday } from '@/utils/vietnamTime';

/** The weekday over the day of the month. */
export const DayTile = ({ date, isStrong = false }: { date: string; isStrong?: boolean }) => (
  <View style={[styles.tile, isStrong && styles.strong]}>
    <Text size={11} color={isStrong ? 'on-primary' : 'on-surface-variant'}>
      {vnWeekday(date)}
    </Text>
    <Text weight="bold" size={17} color={isStrong ? 'on-primary' : 'on-surface'}>
      {date?.slice(8, 10) || '—'}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  tile: {
    width: 44,
    alignItems: 'center',
    paddingVertical: 6,
    borderRadius: 10,
    backgroundColor: hrmPalette['surface-container'],
  },
  strong: { backgroundColor: hrmPalette.primary },
});
