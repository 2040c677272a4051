/*
 * Merges team alerts and approval requests into one list for a manager, filtered by level and
 * grouped by day. `useAlerts` joins the queries and turns both answers into `ManagerAlert` rows.
 * The screen keeps only the filter and the ids of read alerts as state, and works out the unread
 * rows, the chip counts and the visible rows from them on each render. Pressing a row marks it as
 * read and opens its target.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmChipGroup,
  type HrmChipItem,
  HrmHeader,
  HrmIcon,
  HrmOutdatedRow,
  HrmScreenState,
  HrmSectionCard,
  HrmSectionedListSkeleton,
  knownCount,
  PressableView,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { SteadyRows } from '@/components/SteadyRows';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useNow } from '@/hooks/useNow';
import { useInboxQuery } from '../../approvals/useApprovalsQueries';
import { useAllSubordinatesQuery, useMyProfileQuery } from '../../employees/useEmployeesQueries';
import { HrmTeamAccessDenied } from '../../HrmTeamAccessDenied';
import { useTeamAlertsQuery } from '../../reports/useReportsQueries';
import { useHrmPermission } from '../../useHrmPermission';
import { useTeamAccess } from '../../useTeamAccess';
import { AlertCard } from './AlertCard';
import {
  ALERT_BUCKETS,
  inboxToAlerts,
  teamAlertToEntry,
  type ManagerAlert,
  type ManagerAlertLevel,
} from './managerAlerts';
import { SectionEyebrow } from '../SectionEyebrow';
import { useRefetchOnRefocus } from '../useRefetchOnRefocus';

type Filter = 'all' | ManagerAlertLevel;
const FILTERS: readonly [Filter, string][] = [
  ['all', 'Tất cả'],
  ['urgent', 'Khẩn cấp'],
  ['warning', 'Cảnh báo'],
  ['info', 'Thông tin'],
];

/**
 * Fixed text and not an alert: it is shown under the list and doesn't count as unread.
 */
const PENDING_DATA = [{ id: 'be-protected', text: 'Nhân sự được bảo vệ trong ca rủi ro — chờ tín hiệu từ BE.' }];

function useAlerts() {
  const me = useMyProfileQuery();
  // Undefined until the profile arrives; until then the user's own alerts can't be labelled “Bạn”.
  const myId = me.data?.id;
  const people = useAllSubordinatesQuery(myId, { relationship_type: 'all' });
  const canApprove = useHrmPermission(HRM_PERMISSIONS.APPROVAL_INBOX).allowed;
  const inbox = useInboxQuery(undefined, { refetchOnMount: 'always' });
  const team = useTeamAlertsQuery();
  useRefetchOnRefocus(inbox, team);
  const now = useNow();

  // Empty while the people are loading. The alerts then show without a name instead of waiting for
  // it.
  const names = new Map((people.data ?? []).map(({ id, fullName }) => [id, fullName]));
  // Only these queries decide whether the list counts as loading or failed. The inbox is left out
  // for someone who can't approve, so that its failure doesn't spoil their team alerts. The
  // profile and the names are left out because the rows can do without them.
  const sources = canApprove ? [inbox, team] : [team];
  // `onRetry` has to come after the spread, to replace the one from the sources alone: a retry
  // also fetches the profile and the names again.
  return {
    alerts: [
      ...(team.data?.alerts ?? []).map((alert, index) => teamAlertToEntry(alert, index, { names, myId }, now)),
      ...inboxToAlerts(inbox.data ?? [], now),
    ],
    ...joinQueries(...sources),
    onRetry: joinQueries(...sources, me, people).onRetry,
  };
}

/** The alerts for a manager. Which of them have been read is forgotten when the screen closes. */
export function ManagerAlertsScreen() {
  const { allowed } = useTeamAccess();
  const { alerts, ...state } = useAlerts();
  // Tells an empty list from one that hasn't been fetched. Without it the header would say that
  // all is read before there is an answer.
  const isKnown = knownCount({ ...state, records: alerts }) !== undefined;
  const [read, setRead] = useState<ReadonlySet<string>>(new Set());
  const [filter, setFilter] = useState<Filter>('all');
  const shown = alerts.filter(({ level }) => filter === 'all' || level === filter);
  // The check comes after the hooks, because React needs the same hooks to run on every render.
  if (!allowed) return <HrmTeamAccessDenied title="Cảnh báo" />;

  // Taken from all alerts and not from `shown`, so the subtitle and the chip counts don't change
  // with the filter.
  const unread = alerts.filter(({ id }) => !read.has(id));
  const chips = FILTERS.map(([value, label]): HrmChipItem<Filter> => {
    // Two urgent alerts and one info unread give 3 for `all`, 2 for `urgent` and 1 for `info`;
    // `warning` has zero and so gets no `count`.
    const count = unread.filter(({ level }) => value === 'all' || level === value).length;
    return { value, label, ...(count > 0 && { count }) };
  });
  const open = ({ id, target }: ManagerAlert) => {
    // A new Set each time, because React skips an update that passes the same object; adding to
    // the old one wouldn't redraw the card.
    setRead(new Set([...read, id]));
    goHrm(target);
  };
  // `isError` follows the spread to replace the joined value: when a later fetch fails, a known
  // list stays on the screen. The empty state is for a filter without rows; under `all` the block
  // of pending data is still there to show. “Đọc tất cả” marks every alert as read, including
  // those that the filter hides.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title="Cảnh báo"
        subtitle={unread.length ? `${unread.length} chưa đọc` : isKnown ? 'Tất cả đã đọc' : undefined}
        subtitleTone={unread.length ? 'danger' : 'default'}
        right={unread.length > 0 && <ReadAll onPress={() => setRead(new Set(alerts.map(({ id }) => id)))} />}
      />
      <View style={styles.chips}>
        <HrmChipGroup scroll testID="ManagerAlerts#filter" items={chips} value={filter} onChange={setFilter} />
      </View>
      <HrmScreenState
        {...state}
        isError={!isKnown}
        skeleton={<HrmSectionedListSkeleton groups={2} rows={2} avatar={false} />}
        isEmpty={filter !== 'all' && !shown.length}
        emptyIcon="notifications-outline"
        emptyTitle="Không có cảnh báo mới"
        emptyHint="Mọi thứ đang vận hành ổn."
      >
        <HrmOutdatedRow list={state} />
        <ScrollView contentContainerStyle={styles.list}>
          <SteadyRows view={filter} above={state.hasFailed ? ['old'] : undefined}>
            {ALERT_BUCKETS.flatMap(([bucket, title]) => {
              // Rows keep the order of `alerts` within their day: team alerts first, then
              // requests. A day without rows gets no caption. The caption and its cards are
              // returned as one flat array, so each of them needs its own key.
              const ofBucket = shown.filter((alert) => alert.bucket === bucket);
              if (!ofBucket.length) return [];
              return [
                <SectionEyebrow key={bucket}>{title}</SectionEyebrow>,
                ...ofBucket.map((alert) => (
                  <AlertCard key={alert.id} alert={alert} read={read.has(alert.id)} onPress={() => open(alert)} />
                )),
              ];
            })}
          </SteadyRows>
          {filter === 'all' && <PendingData />}
        </ScrollView>
      </HrmScreenState>
    </Page>
  );
}

const ReadAll = ({ onPress }: { onPress: () => void }) => (
  <PressableView
    testID="ManagerAlerts#readAll"
    style={styles.readAll}
    pressedStyle={hrmLayout.pressed}
    onPress={onPress}
  >
    <Text weight="semibold" size={13} color="primary">
      Đọc tất cả
    </Text>
  </PressableView>
);

/**
 * Each entry but the first is preceded by a divider, so there is none at the edges of the card.
 */
const PendingData = () => (
  <View>
    <SectionEyebrow>Đang chờ dữ liệu BE</SectionEyebrow>
    <HrmSectionCard>
      {PENDING_DATA.map(({ id, text }, index) => (
        <View key={id}>
          {index > 0 && <View style={hrmLayout.divider} />}
          <View style={styles.pending}>
            <HrmIcon name="time-outline" size={18} />
            <Text size={13} color="on-surface-variant" style={hrmLayout.fill}>
              {text}
            </Text>
          </View>
        </View>
      ))}
    </HrmSectionCard>
  </View>
);

const styles = StyleSheet.create({
  chips: { paddingTop: 8 },
  list: { paddingBottom: 24 },
  readAll: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 8 },
  pending: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 14 },
});
