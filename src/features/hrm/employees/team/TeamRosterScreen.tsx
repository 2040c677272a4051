/*
 * Lists the people a manager leads, together with those lent to the team, and lets the manager
 * search them and filter by status. `useTeamRoster` fetches the people, while the search text and
 * filter live here as local state. On each render `teamRows` turns both into a flat list of
 * headings and people, and `renderRow` picks the component for each row. Failing to fetch the lent
 * people only adds a retry row, so the team itself stays usable.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmCardListSkeleton,
  HrmChipGroup,
  HrmHeader,
  HrmIcon,
  HrmIconChip,
  HrmList,
  HrmRetryRow,
  HrmScreenState,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmLayout } from '@/theme/hrmLayout';
import { appointmentHistoryPath, employeePath } from '@/utils/routePaths';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAccess } from '../../useTeamAccess';
import { SubordinateRow } from './SubordinateRow';
import { teamChips, type TeamFilter, type TeamRow, teamRows } from './teamRows';
import { useTeamRoster } from './useTeamRoster';

/**
 * Made once outside the component, so the list gets the same array on each render while the banner
 * shows.
 */
const BANNER = ['lent failed'];
/**
 * Also serves as the search field's accessibility label.
 */
const PLACEHOLDER = 'Tìm theo tên hoặc mã nhân viên';

export function TeamRosterScreen() {
  const { allowed } = useTeamAccess();
  const { list, unitName, team, lent, hasLentFailed, retryLent } = useTeamRoster();
  // Kept exactly as typed, so that spaces don't vanish while typing. `teamRows` trims it for
  // comparing, and the message for no matches gets it trimmed.
  const [search, setSearch] = useState('');
  const [filter, setFilter] = useState<TeamFilter>('all');
  // Has to stay below the hooks, which React needs called on each render.
  if (!allowed) return <HrmTeamAccessDenied title="Người trong đội" />;

  // Looks at the people before search and filter. A search that finds nobody therefore keeps the
  // search field and chips on screen, and the manager can undo it.
  const isEmpty = !team.length && !lent.length;
  // The list gets its rows twice: `records` without filter or search, and `shown` with both. The
  // intro has three cases. With people to show, it holds the note, search and chips, plus the
  // retry row if the lent people failed. With nobody and a failure it stays, since the retry row
  // lives in it. With nobody and no failure it is dropped.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader title="Người trong đội" subtitle={unitName} />
      <HrmList
        name="hrm-subordinates"
        list={{ ...list, records: teamRows(team, lent, 'all', '') }}
        view={filter}
        // The banner moves the rows when it appears, so the list has to know of it.
        introKeys={hasLentFailed && !isEmpty ? BANNER : undefined}
        shown={teamRows(team, lent, filter, search)}
        intro={
          isEmpty && !hasLentFailed ? null : (
            <View style={isEmpty && styles.alone}>
              <View style={styles.note}>
                <HrmIcon name="information-circle-outline" size={16} />
                <Text size={12} color="on-surface-variant" style={hrmLayout.shrink}>
                  Đây là tuyến báo cáo, không phải cây đơn vị.
                </Text>
              </View>
              {hasLentFailed && <HrmRetryRow text="Không tải được người tăng cường về tôi." onRetry={retryLent} />}
              <SearchBar
                testID="TeamRosterScreen#search"
                value={search}
                onChangeText={setSearch}
                placeholder={PLACEHOLDER}
                accessibilityLabel={PLACEHOLDER}
                showClearButton
                onClear={() => setSearch('')}
                containerStyle={styles.search}
              />
              <HrmChipGroup
                scroll
                testID="TeamRosterScreen#filter"
                items={teamChips(team, lent)}
                value={filter}
                onChange={setFilter}
              />
            </View>
          )
        }
        noneShown={<NoneFound search={search.trim()} />}
        renderRow={(row) => {
          // Once headings are dealt with, only the two kinds of people remain, which lets the
          // check below tell them apart for the compiler too.
          if (row.kind === 'section') return <RosterSectionLabel section={row} />;
          const isLent = row.kind === 'reinforcement';
          const person = isLent ? row.lent.employee : row.member;
          const { id, fullName } = person;
          // Only members of the team get a history button; leaving the handler out is what hides
          // it.
          return (
            <SubordinateRow
              person={person}
              lent={isLent ? row.lent : undefined}
              onOpen={() => goHrm(employeePath(id, fullName))}
              onOpenHistory={isLent ? undefined : () => goHrm(appointmentHistoryPath(id, fullName))}
            />
          );
        }}
        skeleton={<HrmCardListSkeleton rows={5} />}
        emptyIcon="people-outline"
        emptyTitle={hasLentFailed ? 'Chưa có ai báo cáo cho bạn' : 'Chưa có nhân sự'}
        emptyHint={
          hasLentFailed ? 'Người được tăng cường về bạn chưa tải được, thử lại ở trên' : 'Bạn chưa quản lý nhân sự nào'
        }
      />
    </Page>
  );
}

/**
 * The search text takes precedence: if both a search and a filter are set, the message names the
 * search. A search of only spaces arrives here empty and gives the message about the section.
 */
const NoneFound = ({ search }: { search: string }) => (
  <HrmScreenState
    isEmpty
    emptyIcon="search-outline"
    emptyTitle="Không tìm thấy nhân sự"
    emptyHint={search ? `Không có ai khớp với “${search}”` : 'Không có nhân sự ở mục này'}
  />
);

type Props = { section: Extract<TeamRow, { kind: 'section' }> };

/**
 * Defined below the screen that uses it, which works because rows are only rendered after the
 * whole module has loaded.
 */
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
 * `alone` is for the intro of an empty roster, which has the retry row but no people below it.
 */
const styles = StyleSheet.create({
  alone: { paddingTop: 12 },
  note: { ...hrmLayout.row, ...hrmLayout.inset, gap: 6, marginBottom: 10 },
  search: { ...hrmLayout.inset, marginBottom: 4 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, marginHorizontal: 16, marginTop: 8, marginBottom: 8 },
  title: { flex: 1, textTransform: 'uppercase' },
});
