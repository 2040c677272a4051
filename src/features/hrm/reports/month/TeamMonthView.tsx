/*
 * Shows a team's month as one scrolling list with a searchable head, people who need attention
 * first. The rows come from the parent, which also owns the fetching and the chosen range; only
 * the search text is state here. On each render monthListing filters, sorts and splits the rows,
 * and section flattens the two groups into headings and people for the list. The wide flag swaps
 * the row component and adds the table heading, while the data stays the same.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { HrmOutdatedRow, HrmScreenState, Text } from '@/components/hrm';
import { KeyboardArea } from '@/components/KeyboardArea';
import { goHrm } from '@/components/layout/navigation';
import type { RichListRef } from '@/components/widgets/RichList';
import RichListView from '@/components/widgets/RichListView';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { employeeAttendancePath } from '@/utils/routePaths';
import type { MonthRange } from '@/utils/vietnamTime';
import { SectionTitle } from '../SectionTitle';
import type { AttendanceGridRow } from '../reportsApi';
import { MonthHead } from './MonthHead';
import { type MonthEntry, monthListing, periodDates } from './monthRules';
import { MonthRow } from './MonthRow';
import { MonthMatrixHead, MonthMatrixRow } from './TeamMonthMatrix';

/**
 * rows is the unfiltered set: the search is applied inside the view, while the head receives
 * everybody.
 */
type Props = {
  rows: readonly AttendanceGridRow[];
  range: MonthRange;
  onRangeChange: (range: MonthRange) => void;
  todayIso: string;
  isLoading: boolean;
  isError: boolean;
  /** The last fetch failed: the rows may be outdated. */
  hasFailed: boolean;
  error: unknown;
  onRetry: () => void;
  onPull: () => void;
  refreshing: boolean;
  /** The rows are still those of the month or unit shown before. */
  isOutdated: boolean;
  dataUpdatedAt: number;
  /** No unit is known whose month could be fetched. */
  missingOrgUnit: boolean;
  wide: boolean;
};

/**
 * One list item, either a person or a section heading. Testing entry tells them apart, which is
 * why the heading variant declares it as an absent field.
 */
type Line =
  { key: string; entry: MonthEntry } | { key: string; entry?: undefined; title: string; tone?: 'danger' | 'success' };

/**
 * Defined outside the component so that its identity stays the same between renders; a new
 * function each time would defeat the memo of MonthMatrixRow.
 */
const openEmployeeReport = ({ employeeId, fullName, employeeCode }: AttendanceGridRow) =>
  goHrm(employeeAttendancePath(employeeId, { fullName, employeeCode }));

/** The month of everybody in a unit. People with absences, late arrivals or missing check-outs come first. */
export function TeamMonthView({ rows, range, todayIso, refreshing, wide, ...props }: Props) {
  const [search, setSearch] = useState('');
  const list = useRef<RichListRef>(null);
  const { attention, rest } = monthListing(rows, search);
  // Used for the heading row and the people's rows alike, so the columns agree. It holds 62 days
  // at most, however long the range is.
  const dates = periodDates(range.from, range.to);
  // Builds a heading followed by its people, or nothing for an empty group, so no heading stands
  // alone. The title doubles as the heading's key and employeeId as the person's, so the two
  // titles must differ and an employee may occur only once.
  const section = (title: string, tone: 'danger' | 'success' | undefined, entries: readonly MonthEntry[]): Line[] =>
    entries.length
      ? [{ key: title, title, tone }, ...entries.map((entry) => ({ key: entry.row.employeeId, entry }))]
      : [];
  // Only the wide layout puts the count and the danger tone on the first heading: with three
  // people it reads "Cần chú ý trước (3)", on a narrow screen just "Cần chú ý trước". The second
  // heading is the same in both.
  const lines = [
    ...(wide
      ? section(`Cần chú ý trước (${attention.length})`, 'danger', attention)
      : section('Cần chú ý trước', undefined, attention)),
    ...section(`Không vi phạm (${rest.length})`, 'success', rest),
  ];
  const shared = { dates, todayIso, onOpen: openEmployeeReport };
  // Both components are rendered with the same props, so a prop added for one has to be accepted
  // by the other.
  const Row = wide ? MonthMatrixRow : MonthRow;
  return (
    <>
      <HrmScreenState {...stateOf(props)} isEmpty={!rows.length}>
        <KeyboardArea style={props.isOutdated && hrmLayout.outdated}>
          <HrmOutdatedRow list={props} />
          <RichListView
            ref={list}
            name="hrm-attendance-team"
            data={lines}
            dataUpdatedAt={props.dataUpdatedAt}
            keyOf={({ key }) => key}
            view={search + range.from}
            above={props.hasFailed ? ['old'] : undefined}
            renderItem={({ item }) =>
              item.entry ? (
                <Row entry={item.entry} {...shared} />
              ) : (
                <SectionTitle {...item} style={wide ? styles.matrixTitle : hrmLayout.inset} />
              )
            }
            refreshing={refreshing}
            onRefresh={props.onPull}
            ListHeaderComponent={
              <>
                <MonthHead
                  rows={rows}
                  range={range}
                  onRangeChange={props.onRangeChange}
                  todayIso={todayIso}
                  search={search}
                  onSearch={setSearch}
                  onSearchFocus={(offset) => void list.current?.scrollToOffset({ offset, animated: true })}
                />
                {wide && lines.length > 0 && <MonthMatrixHead dates={dates} todayIso={todayIso} />}
                {!lines.length && <NobodyFound />}
              </>
            }
            contentContainerStyle={hrmLayout.content}
            keyboardShouldPersistTaps="handled"
          />
        </KeyboardArea>
      </HrmScreenState>
    </>
  );
}

/**
 * Picks the state props for HrmScreenState and the wording for an empty month, which differs when
 * no unit is known. Emptiness is judged by rows before the search, so a search without a match
 * does not count as an empty month.
 */
const stateOf = ({
  isLoading,
  isError,
  hasFailed,
  error,
  onRetry,
  missingOrgUnit,
}: Pick<Props, 'isLoading' | 'isError' | 'hasFailed' | 'error' | 'onRetry' | 'missingOrgUnit'>) => ({
  isLoading,
  isError,
  hasFailed,
  error,
  onRetry,
  ...(missingOrgUnit
    ? {
        emptyIcon: 'business-outline' as const,
        emptyTitle: 'Chưa xác định đơn vị quản lý',
        emptyHint: 'Tài khoản chưa gắn đơn vị nên chưa thể tải lưới chấm công đội.',
      }
    : {
        emptyIcon: 'people-outline' as const,
        emptyTitle: 'Chưa có dữ liệu chấm công',
        emptyHint: 'Kỳ này chưa có bản ghi chấm công của team.',
      }),
});

/**
 * Shown under the head when the search leaves no lines, so the search field stays in place and the
 * text can be changed.
 */
const NobodyFound = () => (
  <View style={styles.nobody}>
    <Text weight="medium" size={14}>
      Không tìm thấy nhân sự
    </Text>
    <Text size={13} color="on-surface-variant">
      Thử đổi từ khoá tìm kiếm.
    </Text>
  </View>
);

/**
 * matrixTitle repeats the 12 points of inner padding of the table rows, so section titles start
 * level with the names.
 */
const styles = StyleSheet.create({
  matrixTitle: {
    ...hrmLayout.inset,
    paddingHorizontal: 12,
    backgroundColor: hrmPalette['surface-container-low'],
  },
  nobody: { alignItems: 'center', gap: 4, paddingVertical: 40 },
});
