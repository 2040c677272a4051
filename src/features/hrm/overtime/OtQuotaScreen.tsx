/*
 * Combines two queries on one screen: the person's quota, and their requests, which can be limited
 * to a range of days. The quota decides whether the screen has content; the requests load, fail or
 * come back empty inside it without hiding the quota. Both are drawn by a single HrmList, with the
 * quota and the history's state as its intro and the requests as its rows. The date filter affects
 * the requests alone.
 */
import { useState } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmAccessDenied,
  HrmDateRangeField,
  HrmHeader,
  HrmList,
  HrmListSkeleton,
  HrmOutdatedRow,
  HrmQuotaSkeleton,
  HrmQuotaStrip,
  HrmScreenState,
  knownCount,
  PressableView,
  Text,
  useHrmList,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { type DateRange, toIsoDay } from '@/utils/calendarDays';
import { readHrmServerMessage } from '@/utils/hrm/hrmErrors';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { overtimePath } from '@/utils/routePaths';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useHrmPermission } from '../useHrmPermission';
import type { OtQuota, OtRequest } from './overtimeApi';
import { OT_TYPE_LABEL } from './overtimeLabels';
import { quotaPeriodLabels } from './overtimePeriods';
import { OtStatePill } from './OtStatePill';
import { quotaBuckets } from './quotaBuckets';
import { QuotaLegend } from './QuotaLegend';
import { LegalNote, ResetNote } from './QuotaNotes';
import { useMyOtQuotaQuery, useMyOtRequestsQuery } from './useOvertimeQueries';

const TITLE = 'Quỹ tăng ca';
/**
 * The unfiltered range, used both as the first state and to clear the filter.
 */
const ALL_DAYS: DateRange = { from: null, to: null };
/**
 * Without as const the value would widen to string and no longer fit the query option.
 */
const ALWAYS = { refetchOnMount: 'always' } as const;
/** Makes the list count as filled: it shows the quota even without requests. */
const INTRO = ['quota'];

/**
 * Turns an open end of the range into undefined, so a range with just a start day sends from and
 * leaves to unset.
 */
const isoOf = (day: Date | null) => (day ? toIsoDay(day) : undefined);

/** The person's own overtime quota, and their requests. */
export function OtQuotaScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.OVERTIME_REQUEST);
  // Closing the filter panel hides the field but keeps the range. The header icon therefore takes
  // its tone from the range and not from this flag.
  const [isFilterOpen, setIsFilterOpen] = useState(false);
  const [range, setRange] = useState(ALL_DAYS);
  const quota = useMyOtQuotaQuery(ALWAYS);
  // The days are part of the query's arguments, so choosing another range asks for other requests
  // while the quota query keeps its own.
  const history = useHrmList(useMyOtRequestsQuery({ from: isoOf(range.from), to: isoOf(range.to) }, ALWAYS), quota);
  if (!allowed) return <HrmAccessDenied title={TITLE} />;

  // One end is enough to count as a filter. It colours the header icon, shows the clear button and
  // picks the wording for an empty history.
  const isFiltered = !!range.from || !!range.to;
  // Built from the quota alone, so a failure of the history doesn't replace the whole screen.
  const state = joinQueries(quota);
  // The list is given isLoading: false because the quota must stay visible while requests load.
  // HistoryState gets the unchanged history and draws the skeleton for that wait in the intro. The
  // view string is made of both days, so it changes with either end of the range.
  return (
    <Page style={hrmLayout.screen}>
      <HrmHeader
        title={TITLE}
        rightIcon="options-outline"
        rightLabel="Lọc theo ngày"
        rightTone={isFiltered ? 'brand' : 'neutral'}
        onPressRight={() => setIsFilterOpen(!isFilterOpen)}
      />
      {isFilterOpen && (
        <View style={styles.filter}>
          <HrmDateRangeField testID="OtQuotaScreen#range" label="Khoảng ngày OT" {...range} onChange={setRange} />
          {isFiltered && (
            <PressableView onPress={() => setRange(ALL_DAYS)} style={styles.clear}>
              <Text weight="medium" size={14} color="primary">
                Xoá bộ lọc ngày
              </Text>
            </PressableView>
          )}
        </View>
      )}
      <HrmScreenState
        {...state}
        isEmpty={!quota.data}
        skeleton={<HrmQuotaSkeleton cards={3} />}
        emptyIcon="time-outline"
        emptyTitle="Chưa có quỹ tăng ca"
        emptyHint="Quỹ OT sẽ hiển thị khi bạn được phân bổ hạn mức."
      >
        {/* With requests, the list shows this row itself. */}
        {!history.records.length && <HrmOutdatedRow list={state} what="Số liệu" />}
        {quota.data && (
          <HrmList
            name="hrm-my-ot-quota"
            view={`${isoOf(range.from)} ${isoOf(range.to)}`}
            list={{ ...history, isLoading: false }}
            introKeys={INTRO}
            intro={
              <>
                <Quota quota={quota.data} />
                <HistoryState history={history} isFiltered={isFiltered} />
              </>
            }
            renderRow={(request) => <OtHistoryRow request={request} onOpen={() => goHrm(overtimePath(request.id))} />}
            outro={<LegalNote />}
          />
        )}
      </HrmScreenState>
    </Page>
  );
}

/**
 * The part of the intro above the requests. The strip and the legend must be given the same bar
 * tone, or the legend would explain a colour that the bars don't have. The caption comes last
 * because the requests, or HistoryState in their place, follow directly.
 */
const Quota = ({ quota }: { quota: OtQuota }) => (
  <>
    <View style={styles.strip}>
      <HrmQuotaStrip buckets={quotaBuckets(quota, quotaPeriodLabels(quota.period))} barTone={accents.ownOvertime} />
    </View>
    <QuotaLegend barTone={accents.ownOvertime} />
    <ResetNote at={quota.lastResetAt} />
    <Text accessibilityRole="header" weight="semibold" size={12} color="on-surface-variant" style={styles.caption}>
      Lịch sử đơn tăng ca
    </Text>
  </>
);

/**
 * Taken from the hook's return type, so the props follow if useHrmList changes what it returns.
 */
type HistoryProps = { history: ReturnType<typeof useHrmList<OtRequest>>; isFiltered: boolean };

/** Shown while there are no requests: a skeleton, the failure, or the fact that there are none. */
function HistoryState({ history, isFiltered }: HistoryProps) {
  // The order of the checks matters: waiting comes first, then failure, then the rows, and what is
  // left is a true empty result. Placeholder data without records counts as waiting: an empty
  // result for March says nothing about April, so the text for no requests would be too early.
  const { isLoading, isPlaceholderData, error, records } = history;
  if (isLoading || (isPlaceholderData && !records.length)) return <HrmListSkeleton rows={3} />;
  // Once nothing is loading, a count that still isn't known is taken as a failed fetch. The
  // server's own message is preferred, with a general one when none can be read.
  if (knownCount(history) === undefined)
    return (
      <Text size={13} color="error-strong" style={styles.message}>
        {readHrmServerMessage(error) ?? 'Không tải được lịch sử đơn tăng ca.'}
      </Text>
    );
  // The list draws the rows itself, so nothing is needed here.
  if (records.length) return null;
  return (
    <Text size={13} color="on-surface-variant" style={styles.message}>
      {isFiltered ? 'Không có đơn tăng ca nào trong khoảng ngày đã chọn.' : 'Chưa có đơn tăng ca nào.'}
    </Text>
  );
}

/**
 * A row of the history. Its type and state are shown as received when no label is known for the
 * type, so an unfamiliar value still leaves something to read.
 */
function OtHistoryRow({ request, onOpen }: { request: OtRequest; onOpen: (event?: GestureResponderEvent) => void }) {
  const { type, state, payableHours, estimatedPayableHours } = request;
  // Worked hours replace the planned ones once they exist. An actual value of 0 counts as
  // existing, because ?? passes over null and undefined only.
  const hours = request.actualHours ?? request.plannedHours;
  // The settled figure wins over the estimate, and the estimate is marked as one. With
  // payableHours 3 the suffix is ' · 3h trả lương'; with none and an estimate of 2.5 it is ' ·
  // ~2.5h trả lương (ước tính)'; with neither it is empty. Testing for a number lets 0 through.
  const pay =
    typeof payableHours === 'number'
      ? ` · ${payableHours}h trả lương`
      : typeof estimatedPayableHours === 'number'
        ? ` · ~${estimatedPayableHours}h trả lương (ước tính)`
        : '';
  return (
    <PressableView onPress={onOpen} style={[hrmLayout.card, styles.row]} pressedStyle={hrmLayout.pressedRow}>
      <View style={hrmLayout.spread}>
        <Text weight="semibold" size={14} numberOfLines={2} style={hrmLayout.shrink}>
          {OT_TYPE_LABEL[type] ?? type}
        </Text>
        <OtStatePill state={state} unknown={state} />
      </View>
      <Text size={12} color="on-surface-variant">
        {`Gửi ${formatVnDateTime(request.submittedAt)}`}
      </Text>
      <Text size={13} narrowSize={12}>{`${typeof hours === 'number' ? `${hours}h` : '—'}${pay}`}</Text>
    </PressableView>
  );
}

/**
 * In strip the shared inset is spread first, so the marginBottom set here wins over one it might
 * bring.
 */
const styles = StyleSheet.create({
  filter: { backgroundColor: hrmPalette['surface-container-lowest'] },
  clear: { minHeight: 48, alignSelf: 'flex-start', justifyContent: 'center', paddingHorizontal: 16 },
  strip: { ...hrmLayout.inset, marginBottom: 12 },
  caption: { marginHorizontal: 16, marginBottom: 10, textTransform: 'uppercase', letterSpacing: 0.4 },
  message: { paddingHorizontal: 32, paddingVertical: 20, textAlign: 'center' },
  row: { gap: 4, padding: 14, marginBottom: 8 },
});
