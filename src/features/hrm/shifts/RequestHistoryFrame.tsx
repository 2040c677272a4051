/*
 * Keeps the status and date filter of a request history and draws the page around its list. The
 * hook is called by the screen, which can use dayParams for its query and hands the whole filter
 * to the frame; the frame changes it through the setters. The rows come in as children, and the
 * list state is read here just for the count in the header.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import {
  HrmChipGroup,
  type HrmChipItem,
  HrmDateRangeField,
  HrmHeader,
  type HrmListState,
  knownCount,
  PressableView,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { hrmLayout } from '@/theme/hrmLayout';
import { toIsoDay, type DateRange } from '@/utils/calendarDays';

/**
 * Both ends null means no date filter. It serves as the starting value and as the value that the
 * clear button sets.
 */
const ANY_DAY: DateRange = { from: null, to: null };

/** The filters for a manager's history of team requests: status and days. */
export function useHistoryFilter<Status extends string>() {
  const [status, setStatus] = useState<Status | 'all'>('all');
  const [days, setDays] = useState(ANY_DAY);
  // Each end is added only if it is set: with a start but no end, dayParams holds dateFrom alone
  // and no dateTo key, and with neither it is an empty object.
  return {
    status,
    setStatus,
    days,
    setDays,
    /** The days on which the requests were created, by the phone's calendar. */
    dayParams: {
      ...(days.from && { dateFrom: toIsoDay(days.from) }),
      ...(days.to && { dateTo: toIsoDay(days.to) }),
    },
  };
}

type Props<Status extends string> = {
  title: string;
  list: HrmListState<unknown>;
  /**
   * The hook starts with 'all', so the caller must include an item with that value, or no chip
   * matches the first status and none leads back to it.
   */
  statuses: readonly HrmChipItem<Status | 'all'>[];
  filter: ReturnType<typeof useHistoryFilter<Status>>;
  children: ReactNode;
};

/** The filters stay above an empty list, too: they may be why it is empty. */
export function RequestHistoryFrame<Status extends string>({
  title,
  list,
  statuses,
  filter: { status, setStatus, days, setDays },
  children,
}: Props<Status>) {
  // This only shows or hides the date field. Hiding it keeps the chosen days, and the tone of the
  // header icon still tells that they apply.
  const [isPickingDays, setIsPickingDays] = useState(false);
  // One end is enough, since a range that is open on one side filters, too.
  const hasDays = !!days.from || !!days.to;
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title={title}
        subtitle={`${knownCount(list) ?? '—'} đơn`}
        rightIcon="options-outline"
        rightLabel="Lọc theo ngày tạo"
        rightTone={hasDays ? 'brand' : 'neutral'}
        onPressRight={() => setIsPickingDays(!isPickingDays)}
      />
      <View style={styles.chips}>
        <HrmChipGroup scroll testID="RequestHistory#status" items={statuses} value={status} onChange={setStatus} />
      </View>
      {isPickingDays && (
        <View>
          <HrmDateRangeField testID="RequestHistory#days" label="Khoảng ngày tạo" {...days} onChange={setDays} />
          {hasDays && (
            <PressableView onPress={() => setDays(ANY_DAY)} style={styles.clear}>
              <Text weight="semibold" size={14} color="primary">
                Xoá bộ lọc ngày
              </Text>
            </PressableView>
          )}
        </View>
      )}
      {children}
    </Page>
  );
}

const styles = StyleSheet.create({
  chips: { paddingTop: 8 },
  clear: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center', marginHorizontal: 16 },
});
