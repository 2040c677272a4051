/*
 * Shows one day of a team: date bar, headline, filters, coverage chart and the people with a
 * shift. useTeamDay derives everything shown from the rows, the clock and the filter; teamDayLines
 * then flattens its groups into titles and rows for one list. A narrow screen renders these as
 * cards and opens a shift on its own screen. A wide one renders a table beside a rail and opens
 * the shift in a side panel. Date and filter belong to the parent, while the open row and the open
 * lanes are state here.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { HrmChipGroup, HrmMenuRow, HrmOutdatedRow, HrmScreenState, HrmSidePanel, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import RichListView from '@/components/widgets/RichListView';
import { hrmLayout } from '@/theme/hrmLayout';
import { employeeAttendancePath, shiftAttendancePath } from '@/utils/routePaths';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import { formatVnDate } from '@/utils/vietnamTime';
import { givenNameOf } from '../../shifts/rosterCells';
import type { RosterRow } from '../../shifts/rostersApi';
import { ShiftAttendanceBody } from '../shift/ShiftAttendanceBody';
import { TeamDayCoverageCard } from './TeamDayCoverageCard';
import { TeamDayDateBar } from './TeamDayDateBar';
import { teamDayLines } from './teamDayLines';
import { TeamDayRail } from './TeamDayRail';
import { TeamDayRowCard } from './TeamDayRowCard';
import { teamDayHeadline, type TeamDayFilter, type TeamDayRow } from './teamDayRules';
import { SectionTitle } from '../SectionTitle';
import { TeamDayTable, TeamDayTableLine } from './TeamDayTable';
import { emptyText, useTeamDay, type TeamDay } from './useTeamDay';

type Props = {
  rows: readonly RosterRow[];
  /** Never after today. */
  dateIso: string;
  /**
   * Compared with `dateIso` to tell whether the day shown is today, which also stops the forward
   * arrow.
   */
  todayIso: string;
  nowMs: number;
  onShiftDay: (days: number) => void;
  onToday: () => void;
  /**
   * The filter asked for. What is applied is `day.active`, which falls back to everybody when the
   * day has nobody of that kind.
   */
  filter: TeamDayFilter;
  onFilterChange: (filter: TeamDayFilter) => void;
  wide: boolean;
  isLoading: boolean;
  isError: boolean;
  /** The last fetch failed: the rows may be outdated. */
  hasFailed: boolean;
  error: unknown;
  /**
   * Offered where a fetch failed; `onPull` is for the pull-to-refresh gesture, with `refreshing`
   * as its spinner.
   */
  onRetry: () => void;
  onPull: () => void;
  refreshing: boolean;
};

/** Who was planned for a day, and how each of them attended. */
export function TeamDayView({
  rows,
  dateIso,
  todayIso,
  nowMs,
  onShiftDay,
  onToday,
  filter,
  onFilterChange,
  wide,
  isLoading,
  isError,
  hasFailed,
  error,
  onRetry,
  onPull,
  refreshing,
}: Props) {
  const day = useTeamDay({ rows, dateIso, todayIso, nowMs, filter });
  const { height } = useWindowDimensions();
  const [lanesOpen, setLanesOpen] = useState(false);
  // The row as it was when pressed; later renders don't replace it. That is enough for the panel,
  // which reads only its ids and name.
  const [openRow, setOpenRow] = useState<TeamDayRow | null>(null);
  const [shownDay, setShownDay] = useState(dateIso);
  // Setting state while rendering makes React render again at once, before the children. An effect
  // would come too late: the panel could briefly show the old row under the new date. The
  // condition is false the second time, which ends the loop. `lanesOpen` is left alone, so the
  // lanes stay open from day to day.
  if (shownDay !== dateIso) {
    setShownDay(dateIso);
    setOpenRow(null);
  }

  // In the wide layout a chosen kind is already marked in the rail, so a title above its rows
  // would repeat it.
  const showsTitles = !wide || day.active === 'all';
  const lines = teamDayLines(day.groups, showsTitles);
  const { selectedBin, selectedLane } = day.selection;
  // Identifies what is listed: `view` changes with the day, the filter or the choice in the chart,
  // but not with the clock. Without a choice the last two places are empty, as in
  // "2024-05-01,all,,". `above` has an entry while the notice about outdated rows can stand over
  // the list. The table in the header and the list get the same values, since they show parts of
  // the same lines.
  const guard = {
    view: [dateIso, day.active, selectedBin, selectedLane].join(),
    above: hasFailed ? ['old'] : undefined,
  };
  // The panel takes the date from this view, but a separate screen knows only its path, so date
  // and name have to go along.
  const open = (row: TeamDayRow) => {
    const { shiftId, employeeId, employeeName: fullName } = row;
    if (wide) setOpenRow(row);
    else goHrm(shiftAttendancePath(shiftId, { employeeId, date: dateIso, fullName }));
  };

  // Made from `dayRows` and not from the filtered groups, so it describes the day rather than the
  // current list. Without rows it is empty.
  const headline = day.dayRows.length ? teamDayHeadline(day.dayRows, day.phase) : '';
  // Shared by the table in the header and the list items, so that the open row is marked in
  // whichever part it stands.
  const table = { openId: openRow?.shiftId ?? null, onOpen: open };
  const nobody = emptyText(day.active);
  const coverageCard = (
    <TeamDayCoverageCard {...day} wide={wide} lanesOpen={lanesOpen} onToggleLanes={() => setLanesOpen(!lanesOpen)} />
  );
  // In the wide layout the lines are cut at BESIDE_RAIL: of 20, the header draws the first 14
  // beside the rail and the list the other 6. Both slices must use the same number, or lines would
  // be lost or doubled. With 14 or fewer the list has no items and the header shows everything,
  // including the text for an empty result. The whole day being empty is a different case, handled
  // by HrmScreenState.
  return (
    <View style={hrmLayout.fill}>
      <TeamDayDateBar
        dateIso={dateIso}
        isToday={dateIso === todayIso}
        onShiftDay={onShiftDay}
        onToday={onToday}
        wide={wide}
        headline={headline}
      />
      <HrmScreenState
        isLoading={isLoading}
        isError={isError}
        hasFailed={hasFailed}
        error={error}
        onRetry={onRetry}
        isEmpty={!day.dayRows.length}
        emptyIcon="calendar-outline"
        emptyTitle="Chưa có ca"
        emptyHint="Ngày này chưa có ai được xếp ca."
      >
        <HrmOutdatedRow list={{ hasFailed, onRetry }} />
        <RichListView
          name="hrm-team-day"
          data={wide ? lines.slice(BESIDE_RAIL) : lines}
          keyOf={({ key }) => key}
          {...guard}
          renderItem={({ item }) =>
            wide ? (
              <View style={styles.besideRail}>
                <TeamDayTableLine line={item} {...table} />
              </View>
            ) : item.row ? (
              <TeamDayRowCard row={item.row} tone={item.tone} onOpen={open} />
            ) : (
              <SectionTitle {...item} style={hrmLayout.inset} />
            )
          }
          refreshing={refreshing}
          onRefresh={onPull}
          ListHeaderComponent={
            wide ? (
              <>
                {coverageCard}
                <View style={styles.columns}>
                  <TeamDayRail {...day} onChange={onFilterChange} />
                  <TeamDayTable lines={lines.slice(0, BESIDE_RAIL)} {...table} {...guard} emptyText={nobody} />
                </View>
              </>
            ) : (
              <>
                <Text weight="semibold" size={14} style={styles.headline}>
                  {headline}
                </Text>
                <FilterChips {...day} onChange={onFilterChange} />
                {coverageCard}
                {!lines.length && (
                  <Text size={13} color="on-surface-variant" style={styles.nobody}>
                    {nobody}
                  </Text>
                )}
              </>
            )
          }
          ListFooterComponent={<WithoutShift names={day.withoutShift} />}
          // Filtering shortens the list: extra space below keeps the scroll position, and the chart under the finger.
          contentContainerStyle={{
            paddingTop: hasFailed ? 12 : 4,
            paddingBottom: day.bin || day.lane ? height * 0.6 : 24,
          }}
        />
      </HrmScreenState>
      {wide && <ShiftPanel row={openRow} dateIso={dateIso} onClose={() => setOpenRow(null)} />}
    </View>
  );
}

/** How many lines the list's header renders beside the rail: enough to reach its end. The others are list items. */
const BESIDE_RAIL = 14;

type ChipsProps = Pick<TeamDay, 'sections' | 'active' | 'counts' | 'dayCounts' | 'total'> & {
  onChange: (filter: TeamDayFilter) => void;
};

/**
 * Kinds that nobody has that day get no chip, unless one is the active filter. A kind present that
 * day but not in the chosen half hour or shift stays, with a count of 0, so chips don't vanish
 * while someone explores the chart.
 */
const FilterChips = ({ sections, active, counts, dayCounts, total, onChange }: ChipsProps) => (
  <HrmChipGroup<TeamDayFilter>
    scroll
    testID="team-day-filter"
    value={active}
    onChange={onChange}
    items={[
      { value: 'all', label: 'Tất cả', count: total },
      ...sections
        .filter(({ kind }) => dayCounts.has(kind) || kind === active)
        .map(({ kind, title, tone }) => ({ value: kind, label: title, dot: tone, count: counts.get(kind) ?? 0 })),
    ]}
  />
);

/**
 * The comparison yields false for an empty list, which renders nothing. A bare `names.length &&`
 * would yield 0, and React Native can't render a number outside a Text.
 */
const WithoutShift = ({ names }: { names: readonly string[] }) =>
  names.length > 0 && (
    <Text size={12} color="on-surface-variant" style={styles.withoutShift}>
      {`Không có ca ngày này: ${names.join(', ')}`}
    </Text>
  );

type PanelProps = { row: TeamDayRow | null; dateIso: string; onClose: () => void };

/**
 * Losing focus hides the panel without clearing the row, so it is there again when the user
 * returns to this screen.
 */
function ShiftPanel({ row, dateIso, onClose }: PanelProps) {
  // The panel covers all screens, so it is hidden while another one is in front.
  const isInFront = useScreenFocused();
  return (
    <HrmSidePanel
      visible={!!row && isInFront}
      title="Chi tiết ca"
      subtitle={row && `${row.employeeName} · ${formatVnDate(dateIso)}`}
      onClose={onClose}
    >
      {row && <OpenedShift row={row} dateIso={dateIso} onClose={onClose} />}
    </HrmSidePanel>
  );
}

/**
 * The intersection removes null from `row`, so this part can read its fields unchecked; ShiftPanel
 * renders it only with a row.
 */
function OpenedShift({ row, dateIso, onClose }: PanelProps & { row: TeamDayRow }) {
  const { shiftId, employeeId, employeeName } = row;
  return (
    <>
      <ShiftAttendanceBody shiftId={shiftId} employeeId={employeeId} date={dateIso} fullName={employeeName} />
      <HrmMenuRow
        last
        leadingIcon="calendar-outline"
        title={`Báo cáo chấm công của ${givenNameOf(employeeName) ?? ''}`}
        onPress={() => {
          // Closing comes first and clears the row. Otherwise the panel would reappear as soon as
          // the user came back from the report.
          onClose();
          goHrm(employeeAttendancePath(employeeId, { fullName: employeeName }));
        }}
      />
    </>
  );
}

/**
 * `besideRail` repeats the layout of `columns` for list items: margin 16, rail 196 and gap 12 make
 * 224 on the left, and 16 on the right. That puts the later lines exactly below the table in the
 * header.
 */
const styles = StyleSheet.create({
  headline: { marginHorizontal: 16, marginBottom: 4 },
  nobody: { paddingHorizontal: 32, paddingVertical: 32, textAlign: 'center' },
  columns: { flexDirection: 'row', alignItems: 'flex-start', gap: 12, marginHorizontal: 16 },
  besideRail: { marginLeft: 16 + 196 + 12, marginRight: 16 },
  withoutShift: { marginHorizontal: 16, marginTop: 12 },
});
