/*
 * Puts the day button and the two attendance tabs in one row that wraps when space is short. The
 * component has no state: the parent passes the chosen day and tab, and a tap on the other tab
 * reports its type through `onChangeTab`.
 */
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { ShiftType } from '@/services/apis/staffShiftApi';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { CalendarFilter } from './CalendarFilter';

const { colors, values } = R;

type Props = { selectedDate: Date; shiftType: ShiftType; onChangeTab: (shiftType: ShiftType) => void };

/**
 * The order here is the order on the screen. `type` serves as the key and as the value given to
 * the parent.
 */
const tabs = [
  { type: ShiftType.checkedIn, label: 'Đã vào' },
  { type: ShiftType.notCheckIn, label: 'Chưa vào' },
];

export const ShiftHistoryFilter = ({ selectedDate, shiftType, onChangeTab }: Props) => (
  <View style={styles.row}>
    <CalendarFilter selectedDate={selectedDate} isPastOnly />
    <View style={styles.line} />
    {tabs.map(({ type, label }) => {
      const selected = type === shiftType;
      // The selected tab is disabled, so tapping it doesn't report a change. A tab is 40 high, and
      // `hitSlop` adds 4 above and below for a touch height of 48.
      return (
        <CTouchable
          key={type}
          accessibilityRole="button"
          accessibilityState={{ selected }}
          hitSlop={4}
          disabled={selected}
          style={[styles.tab, selected && styles.selected]}
          onPress={() => onChangeTab(type)}
        >
          <CText type={selected ? 'medium' : 'light'} color={selected ? hrmPalette.primary : colors.slate600}>
            {label}
          </CText>
        </CTouchable>
      );
    })}
  </View>
);

/**
 * The selected tab keeps its border and merely makes it transparent, so its size doesn't change
 * with the selection.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', rowGap: 4 },
  line: { width: 1, height: 24, backgroundColor: colors.slate300 },
  tab: {
    height: 40,
    justifyContent: 'center',
    // On the left: a tab that wraps onto the next line keeps its distance from the edge.
    marginLeft: values.padding,
    paddingHorizontal: 12,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: colors.slate300,
    backgroundColor: colors.white(),
  },
  selected: {
    borderColor: colors.transparent,
    backgroundColor: colors.colorWithAlpha({ color: colors.primary, alpha: 0.16 }),
  },
});
