/*
 * Draws the top bar of a month view: a back button, the title, and two arrows around the month's
 * name. It keeps no month of its own: the parent passes `range`, changes it in `onPrevious` and
 * `onNext`, and the new range comes back as a prop. The clock decides whether the forward arrow is
 * disabled.
 */
import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { goBack } from '@/components/goBack';
import { RoundIconButton, Text } from '@/components/hrm';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_PROFILE_NAVY } from '@/theme/hrmTones';
import { monthOf } from '@/utils/monthRanges';
import type { MonthRange } from '@/utils/vietnamTime';

type Props = { title: string; range: MonthRange; onPrevious: () => void; onNext: () => void };

const ARROW = { size: 40, iconSize: 20, color: HRM_PROFILE_NAVY };

/** True for the current month: later ones have no attendance yet. */
function isLatestMonth(range: MonthRange): boolean {
  // `monthOf` must be able to read the range: the `!` hides an empty result from the compiler, and
  // destructuring one would throw.
  const { year, month } = monthOf(range)!;
  const now = new Date();
  // `getMonth()` counts from 0 and `month` from 1, so `>` means this month or a later one: in
  // March 2026, March gives 3 > 2, true, and February gives 2 > 2, false. A later year passes
  // whatever its month.
  return year > now.getFullYear() || (year === now.getFullYear() && month > now.getMonth());
}

export function AttendanceHistoryHeader({ title, range, onPrevious, onNext }: Props) {
  // The latest month depends on the clock, not on a prop: compute it at every render.
  'use no memo';
  const { top } = useSafeAreaInsets();
  // Asked once, when the header mounts, so the button doesn't appear or vanish while the header
  // stays on screen.
  const [hasBack] = useState(() => router.canGoBack());
  const { year, month } = monthOf(range)!;
  return (
    <View style={[styles.header, { paddingTop: top + 4 }]}>
      <View style={styles.side}>
        {hasBack && (
          <RoundIconButton
            {...ARROW}
            testID="HrmHeader#btnBack"
            icon="arrow-back"
            label="Quay lại"
            background={hrmPalette['surface-container']}
            onPress={goBack}
          />
        )}
      </View>
      <View style={styles.middle}>
        <Text accessibilityRole="header" weight="bold" size={17} narrowSize={15} color={HRM_PROFILE_NAVY}>
          {title}
        </Text>
        <View style={styles.months}>
          <RoundIconButton {...ARROW} icon="chevron-back" label="Tháng trước" onPress={onPrevious} />
          <Text weight="semibold" size={14} narrowSize={13} style={styles.month}>
            {`Tháng ${month}/${year}`}
          </Text>
          <RoundIconButton
            {...ARROW}
            icon="chevron-forward"
            label="Tháng sau"
            disabled={isLatestMonth(range)}
            onPress={onNext}
          />
        </View>
      </View>
      <View style={styles.side} />
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    paddingHorizontal: 12,
    borderBottomWidth: 1,
    borderBottomColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  side: { width: 40, paddingTop: 4 },
  middle: { flex: 1, alignItems: 'center', paddingTop: 8 },
  months: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  month: { minWidth: 104, textAlign: 'center' },
});
