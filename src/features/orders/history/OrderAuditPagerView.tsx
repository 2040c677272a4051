/*
 * Shows the history of an order as one card per day, after the person has asked for it. Until then
 * the empty state offers a button that switches the query on; afterwards the same state means that
 * nothing was recorded and offers a reload. Loaded entries are grouped by day and drawn as rows,
 * and a press hands the entry to the parent, which decides how to show it. Data that has been
 * loaded stays on screen while it is fetched again, even if that fails.
 */
import { memo, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CTouchable } from '@/components/CTouchable';
import {
  HrmBone,
  HrmIcon,
  HrmIconChip,
  type HrmIconName,
  HrmListRow,
  HrmScreenState,
  HrmSectionCard,
  HrmSkeletonPulse,
  HrmStatusPill,
  HrmBonePill,
  HrmBoneCard,
  Text,
  drawTimes,
  HrmBonePair,
  useNarrow,
} from '@/components/hrm';
import { RefreshControl } from '@/platform/RefreshControl';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { fromIsoDay, phoneDayOf } from '@/utils/calendarDays';
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import { useNowSelector } from '@/hooks/useNow';
import { useOrderAuditsQuery } from '../data/useOrderQueries';
import { groupOrderAuditByDay } from './groupOrderAuditByDay';
import type { OrderAuditEntry } from './orderAuditEntry';
import { hasAuditDetail } from './orderAudits';

type PressEntry = (entry: OrderAuditEntry) => void;
type Props = { orderId: string; orderType?: OrderTypeId; onPressEntry: PressEntry };

/**
 * Used for the full error state when there is no data, and for the toast when a refresh fails.
 */
const ERROR_TEXT = 'Kiểm tra kết nối mạng rồi thử lại';

/** What was done to the order, by day. Loaded only on request, since most people never look at it. */
export default function OrderAuditPagerView({ orderId, orderType, onPressEntry }: Props) {
  // Goes from false to true and is not reset here, so the history stays switched on while this
  // view is mounted.
  const [isWanted, setIsWanted] = useState(false);
  // `data` is undefined until something has loaded. That is how the view tells "not loaded yet"
  // from an empty history, which is a loaded list without entries.
  const { data, isFetching, isError, refetch } = useOrderAuditsQuery(orderId, isWanted, orderType);
  const isNarrow = useNarrow();
  const today = useNowSelector(phoneDayOf);
  // Today's date is an input to the grouping, so the days are grouped again when the date changes,
  // even without new data. The date object is built inside the memo, because a new one on each
  // render would defeat it as a dependency. Each day must hold at least one entry: the key of its
  // first entry serves as the key of the card.
  const days = useMemo(() => groupOrderAuditByDay(data ?? [], fromIsoDay(today)), [data, today]);

  // The failure is read from what `refetch` resolves to. The error state appears only without
  // data, so a failed refresh of a loaded history would go unnoticed without this toast.
  const refresh = async () => {
    const { isError: hasFailed } = await refetch();
    if (hasFailed) showToast({ type: 'danger', icon: 'danger', message: ERROR_TEXT });
  };

  // Loading and error both require that there is no `data`, so a refresh keeps the list and shows
  // only the pull indicator. Retrying from the error state calls `refetch` directly, since that
  // state already shows the text that the toast would repeat.
  return (
    <HrmScreenState
      isLoading={isFetching && !data}
      skeleton={<HistorySkeleton />}
      isError={isError && !data}
      errorText={ERROR_TEXT}
      onRetry={() => void refetch()}
      isEmpty={!days.length}
      emptyIcon="time-outline"
      emptyTitle={data ? 'Chưa có thao tác nào' : 'Chưa tải lịch sử'}
      emptyHint={data && 'Đơn này chưa có thao tác nào được ghi lại.'}
      emptyAction={
        data ? (
          <Cta icon="refresh" label="Tải lại" onPress={() => void refresh()} />
        ) : (
          <Cta icon="download-outline" label="Tải lịch sử" onPress={() => setIsWanted(true)} />
        )
      }
    >
      <ScrollView
        style={styles.surface}
        contentContainerStyle={hrmLayout.content}
        refreshControl={
          <RefreshControl
            refreshing={isFetching}
            onRefresh={() => void refresh()}
            colors={[R.colors.primary]}
            tintColor={R.colors.primary}
          />
        }
      >
        {days.map(({ title, data: entries }) => (
          <HrmSectionCard
            key={entries[0]!.key}
            title={title}
            // On a small phone the day needs the icon's space.
            icon={isNarrow ? undefined : 'calendar-outline'}
            iconTone="brand"
            right={<HrmStatusPill tone="info" label={`${entries.length} thao tác`} />}
          >
            {entries.map((entry, i) => (
              <View key={entry.key}>
                {i > 0 && <Divider />}
                <Row entry={entry} onPressEntry={onPressEntry} />
              </View>
            ))}
          </HrmSectionCard>
        ))}
      </ScrollView>
    </HrmScreenState>
  );
}

/**
 * `memo` skips rows whose `entry` and `onPressEntry` are the same references as before. A parent
 * that passes a new function on each render makes all rows render again.
 */
const Row = memo(({ entry, onPressEntry }: { entry: OrderAuditEntry; onPressEntry: PressEntry }) => {
  const { icon, tone, label, amountPill, detail, reason, meta } = entry;
  // With `amountPill` set, the detail moves into the pill beside the title and is left out below
  // it, so it is not shown twice. The lines below are then the quoted reason and `meta`, and empty
  // ones are dropped.
  const amount = amountPill ? detail : undefined;
  // Decides both the chevron and the press handler, so a row that looks as if it opens does open.
  const canOpen = hasAuditDetail(entry);
  return (
    <HrmListRow
      card={false}
      leading={<HrmIconChip icon={icon as HrmIconName} tone={tone} size={40} iconSize={18} />}
      title={label}
      titleRight={amount && <HrmStatusPill tone="warning" size="md" label={amount} />}
      meta={[!amount && detail, reason && `“${reason}”`, meta].filter(Boolean).join('\n')}
      chevron={canOpen}
      onPress={canOpen ? () => onPressEntry(entry) : undefined}
    />
  );
});
// The component is an arrow function passed straight to `memo`, so it has no name of its own for
// React's developer tools.
Row.displayName = 'Row';

/** Begins under the texts, not under the icons. */
const Divider = () => <View style={styles.divider} />;

const Cta = ({ icon, label, onPress }: { icon: HrmIconName; label: string; onPress: () => void }) => (
  <CTouchable accessibilityRole="button" style={styles.cta} onPress={onPress}>
    <HrmIcon name={icon} size={15} color="on-primary" />
    <Text weight="medium" size={14} color="on-primary">
      {label}
    </Text>
  </CTouchable>
);

/**
 * Stands in for two days of history during the first load, on the same background as the real
 * list.
 */
const HistorySkeleton = () => (
  <HrmSkeletonPulse style={[styles.surface, styles.skeleton]}>
    <SkeletonCard rows={4} />
    <SkeletonCard rows={2} />
  </HrmSkeletonPulse>
);

/**
 * Mirrors a day's card: a title with a pill, then rows of icon and two texts. As in the real list,
 * the divider comes before each row but the first, so 4 rows have 3 dividers.
 */
const SkeletonCard = ({ rows }: { rows: number }) => (
  <HrmBoneCard style={styles.skeletonCard}>
    <View style={hrmLayout.spread}>
      <HrmBone height={12} width={120} />
      <HrmBonePill height={20} width={64} />
    </View>
    {drawTimes(rows, (i) => (
      <>
        {i > 0 && <Divider />}
        <View style={styles.skeletonRow}>
          <HrmBone height={40} width={40} radius={12} />
          <HrmBonePair upper={{ height: 12, width: '50%' }} lower={{ height: 10, width: '75%' }} />
        </View>
      </>
    ))}
  </HrmBoneCard>
);

const styles = StyleSheet.create({
  surface: { flex: 1, backgroundColor: hrmPalette.surface },
  divider: { height: 1, marginLeft: 68, backgroundColor: hrmPalette['surface-variant'] },
  cta: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 20,
    borderRadius: 24,
    backgroundColor: R.colors.primary,
  },
  skeleton: { paddingTop: 12 },
  skeletonCard: { paddingHorizontal: 16 },
  skeletonRow: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12 },
});
