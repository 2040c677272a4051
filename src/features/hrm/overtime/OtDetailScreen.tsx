/*
 * Loads one overtime request by the id in the route and shows its cards with the actions that
 * belong to it. The query's state decides between skeleton, error and content, and the request's
 * own state then decides which cards appear. The actions receive the query along with the request
 * and stay outside the scroll area. The quota is fetched by a small component that is mounted only
 * while the employee's consent is awaited.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  HrmCallout,
  HrmDetailSkeleton,
  HrmHeader,
  HrmIcon,
  HrmOutdatedRow,
  HrmQuotaStrip,
  HrmScreenState,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { OtActions } from './OtActions';
import { ActualTimeCard, EstimateCard, OrderCard, ReminderBanner } from './OtDetailCards';
import type { OtRequest } from './overtimeApi';
import { quotaBuckets } from './quotaBuckets';
import { SnapshotCard } from './SnapshotCard';
import { useMyOtQuotaQuery, useOvertimeQuery } from './useOvertimeQueries';

export function OtDetailScreen() {
  // Asks for a refetch on each focus, because the request's state picks both the cards and the
  // actions, and it can change while the user is elsewhere.
  const query = useOvertimeQuery(useRouteParam('id'), { refetchOnFocus: 'always', keepData: false });
  // Separated so that null data can be added to the error cases below. An answer without a request
  // would otherwise leave the screen blank under its header.
  const { isError, ...state } = joinQueries(query);
  // Undefined without data and null when there is no such request. The check before the content
  // covers both, so the cards and actions get a real request.
  const request = query.data;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Chi tiết tăng ca" />
      <HrmScreenState
        {...state}
        isError={isError || request === null}
        skeleton={<HrmDetailSkeleton sections={3} withActionBar />}
      >
        {request && (
          <>
            <HrmOutdatedRow list={state} what="Đơn này" />
            <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
              <Content request={request} />
            </ScrollView>
            <OtActions request={request} query={query} />
          </>
        )}
      </HrmScreenState>
    </Page>
  );
}

/**
 * Exactly one of SnapshotCard and EstimateCard is chosen: a completed request has final figures,
 * and any other state has at most an estimate. The reasons and the note depend on their text and
 * not on the state, so several callouts can appear together.
 */
function Content({ request }: { request: OtRequest }) {
  const { state, rejectReason, cancelReason, exceptionNote } = request;
  const isRunning = state === 'in_progress';
  return (
    <>
      {request.needsReview && <HrmCallout tone="warning" icon="alert-circle" title="Cần rà soát" />}
      <OrderCard data={request} />
      {state === 'pending_employee_consent' && <MyQuota />}
      {isRunning && <ActualTimeCard start={request.actualStart} />}
      {state === 'completed' ? <SnapshotCard data={request} /> : <EstimateCard data={request} />}
      {isRunning && <ReminderBanner />}
      {!!rejectReason && (
        <HrmCallout tone="danger" title="Lý do từ chối">
          {rejectReason}
        </HrmCallout>
      )}
      {!!cancelReason && (
        <HrmCallout tone="danger" title="Lý do huỷ">
          {cancelReason}
        </HrmCallout>
      )}
      {!!exceptionNote && (
        <HrmCallout tone="warning" title="Ghi chú ngoại lệ">
          {exceptionNote}
        </HrmCallout>
      )}
    </>
  );
}

/**
 * A component of its own so that its query exists only while it is mounted; a hook in Content
 * would run for each state.
 */
function MyQuota() {
  // Without data, whether still loading or failed, the strip is left out and the rest of the
  // request stays readable.
  const quota = useMyOtQuotaQuery({ refetchOnMount: 'always' }).data;
  if (!quota) return null;
  return (
    <View style={styles.quota}>
      <View style={hrmLayout.row}>
        <HrmIcon name="time-outline" size={14} />
        <Text weight="semibold" size={13} color="on-surface-variant">
          Quỹ tăng ca của bạn
        </Text>
      </View>
      <HrmQuotaStrip buckets={quotaBuckets(quota)} />
    </View>
  );
}

const styles = StyleSheet.create({ quota: { ...hrmLayout.inset, gap: 8, marginBottom: 12 } });
