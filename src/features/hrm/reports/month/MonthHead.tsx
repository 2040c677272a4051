/*
 * Renders what stands above the list of people in the month view: month choice, totals, search
 * field and colour legend. It holds no data of its own: the month and the search text belong to
 * the parent and come back through callbacks. The one thing it remembers is where the search field
 * lies, which it reports when the field gets focus.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorLegend, HrmMonthScoper, Text } from '@/components/hrm';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TEAM_MONTH_CELL_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import type { MonthRange } from '@/utils/vietnamTime';
import type { AttendanceGridRow } from '../reportsApi';
import { monthTitle, monthTotals, viNumber } from './monthRules';

type Props = {
  /**
   * Both the totals and the presence of the search field depend on this list. If it were narrowed
   * to the matches, the field would vanish during typing once fewer than 8 were left.
   */
  rows: readonly AttendanceGridRow[];
  range: MonthRange;
  onRangeChange: (range: MonthRange) => void;
  todayIso: string;
  /**
   * Held by the parent; the clear button sends an empty text through `onSearch`.
   */
  search: string;
  onSearch: (search: string) => void;
  /** Called with the field's position, so that the list can scroll it clear of the on-screen keyboard. */
  onSearchFocus: (top: number) => void;
};

/**
 * 7 people show no search field, 8 do.
 */
const SEARCH_FROM = 8;

/** Above the people of a month: the choice of month, the totals, the search, and the legend of the colours. */
export function MonthHead({ rows, range, onRangeChange, todayIso, search, onSearch, onSearchFocus }: Props) {
  // A ref, because a new position needs no new render. `onLayout` fills it, measured from the
  // parent view, and it is 0 until then.
  const searchTop = useRef(0);
  // Worked out again at each render, including those caused by typing, since `search` is a prop.
  // Leave days go through `viNumber`, the other counts are printed as they are.
  const { absent, late, missingCheckout, leaveDays, worked, people } = monthTotals(rows);
  return (
    <>
      <HrmMonthScoper value={range} onChange={onRangeChange} presets={['thang-nay', 'thang-truoc']} />
      <View style={hrmLayout.card}>
        <Text accessibilityRole="header" weight="semibold" size={14}>
          {monthTitle(range, todayIso)}
        </Text>
        <View style={styles.figures}>
          <Figure value={String(absent)} label="lượt vắng" tone="danger" />
          <Figure value={String(late)} label="lượt muộn" tone="warning" />
          <Figure value={String(missingCheckout)} label="thiếu chấm ra" tone="warning" />
          <Figure value={viNumber(leaveDays)} label="ngày nghỉ phép" tone="purple" />
        </View>
        <Text size={12} color="on-surface-variant">
          {`${worked} ngày công của ${people} người · chạm một người để xem từng ngày`}
        </Text>
      </View>
      {rows.length >= SEARCH_FROM && (
        <View onLayout={({ nativeEvent: { layout } }) => void (searchTop.current = layout.y)}>
          <SearchBar
            value={search}
            onChangeText={onSearch}
            onFocus={() => onSearchFocus(searchTop.current)}
            placeholder="Tìm theo tên hoặc mã NV"
            accessibilityLabel="Tìm theo tên hoặc mã NV"
            showClearButton
            onClear={() => onSearch('')}
            containerStyle={styles.search}
          />
        </View>
      )}
      <ColorLegend items={LEGEND} style={styles.legend} />
    </>
  );
}

/**
 * The same colour table fills the cells in `MonthStrip`, so the legend can't drift from the
 * drawing. Standing below `MonthHead` is fine, as `LEGEND` is read only when that renders.
 */
const { ok, dang, muon, vang, nghi, xep } = TEAM_MONTH_CELL_COLOR;
const LEGEND = [
  { color: ok, label: 'Hoàn thành' },
  { color: dang, label: 'Đang làm' },
  { color: muon, label: 'Muộn / thiếu chấm ra' },
  { color: vang, label: 'Vắng' },
  { color: nghi, label: 'Nghỉ phép' },
  { color: xep, label: 'Đã xếp ca' },
];

/**
 * Four of these share the row equally; a long value shrinks to stay on one line, and a long label
 * wraps to two.
 */
const Figure = ({ value, label, tone }: { value: string; label: string; tone: HrmTone }) => (
  <View style={styles.figure}>
    <Text weight="bold" size={22} narrowSize={20} color={TONE_TEXT[tone]} numberOfLines={1} adjustsFontSizeToFit>
      {value}
    </Text>
    <Text size={11} color="on-surface-variant" numberOfLines={2} style={hrmLayout.textCenter}>
      {label}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  figures: { flexDirection: 'row', gap: 4, paddingVertical: 8 },
  figure: { flex: 1, alignItems: 'center' },
  search: { marginHorizontal: 16, marginBottom: 12 },
  legend: { marginHorizontal: 16, marginBottom: 8 },
});
