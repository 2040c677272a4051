/*
 * Shows one leave request, found by the id in the route, and lets the person withdraw it or ask
 * for its cancellation. The outer component handles loading and failure and mounts the inner one
 * only once a leave exists. The inner one compares the leave with today's date to choose at most
 * one action. Both actions end alike: a successful send leaves the screen, and a failed one keeps
 * the person on it.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  DecisionReasonModal,
  HrmActionBar,
  HrmCallout,
  HrmDetailSkeleton,
  HrmHeader,
  HrmOutdatedRow,
  HrmQuestion,
  HrmScreenState,
  HrmSectionCard,
  HrmTimeline,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { useBackOnce } from '@/hooks/useBackOnce';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useRouteParam } from '@/hooks/useRouteParam';
import { ictTodayIso } from '@/utils/vietnamTime';
import { RequestCard, RequesterCard } from './LeaveDetailCards';
import { hasRefund, isPastLeave, leaveActionOf } from './leaveRules';
import type { LeaveRequest } from './leavesApi';
import { buildTimeline } from './leaveTimeline';
import { useCancelReason, useLeaveCancelling } from './useLeaveCancelling';
import { useLeaveRequestQuery } from './useLeavesQueries';

export function LeaveDetailScreen() {
  const request = useLeaveRequestQuery(useRouteParam('id'), { refetchOnFocus: 'always', keepData: false });
  const leave = request.data;
  // The error flag is taken out so that it can be widened below: an answer of null means there is
  // no such leave and is shown as an error. Undefined is different, since it only means that no
  // answer has arrived yet.
  const { isError, ...state } = joinQueries(request);
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Chi tiết đơn nghỉ" />
      <HrmScreenState
        {...state}
        isError={isError || leave === null}
        skeleton={<HrmDetailSkeleton withTimeline withActionBar />}
      >
        <HrmOutdatedRow list={state} what="Đơn này" />
        {leave && <Detail leave={leave} />}
      </HrmScreenState>
    </Page>
  );
}

/**
 * States in which a passed start date is worth explaining. A leave in any other state, such as a
 * rejected one, gets no such warning however old it is.
 */
const PAST_MATTERS = ['submitted', 'pending', 'approved'];

/**
 * Receives a leave that is certain to exist, so its hooks and cards need no null checks.
 */
function Detail({ leave }: { leave: LeaveRequest }) {
  // Whether the leave is in the past depends on the clock, so check it on every render.
  'use no memo';
  const leaveOnce = useBackOnce();
  const { isBusy, cancel } = useLeaveCancelling();
  // Holds the id, the text dialog and the sending for the cancellation request; it is given the
  // same cancel function that withdraw calls directly, so isBusy covers both routes.
  const reason = useCancelReason(cancel);
  // Controls only the yes or no question of the withdraw route. The other route keeps its dialog
  // state inside reason.
  const [isAsking, setIsAsking] = useState(false);
  // Read once per render and used for both the action and the past-date warning, so the two cannot
  // judge the leave by different days around midnight.
  const today = ictTodayIso();
  const action = leaveActionOf(leave, today);

  // Withdraws without a reason, after the person has confirmed the question.
  const withdraw = async () => {
    const isSent = await cancel({ id: leave.id });
    // Closes the question whatever the result was, and only after the answer, so it stays up
    // during the request. When sending did not succeed, the detail remains visible and the action
    // can be tried again.
    setIsAsking(false);
    if (isSent) leaveOnce();
  };
  // Sends the typed reason and goes back only when that succeeded. Unlike withdraw, it does not
  // close anything itself, because the dialog belongs to reason.
  const askToCancel = async (text: string) => {
    if (await reason.send(text)) leaveOnce();
  };
  return (
    <>
      <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
        <RequestCard leave={leave} />
        <RequesterCard leave={leave} />
        <HrmCallout tone="info" title="Dữ liệu hỗ trợ">
          Số dư quỹ phép, tăng ca tích luỹ và kiểm tra tuân thủ đang được cập nhật từ hệ thống. Xem số dư quỹ phép tại
          màn Quỹ phép trong mục Nghỉ phép.
        </HrmCallout>
        <HrmSectionCard title="Tiến trình đơn" icon="git-commit-outline">
          <View style={styles.timeline}>
            <HrmTimeline steps={buildTimeline(leave)} />
          </View>
        </HrmSectionCard>
        {hasRefund(leave) && (
          <HrmCallout tone="success" icon="refresh" title="Đã hoàn quỹ phép">
            {`Đơn đã huỷ — ${leave.refundedDays} ngày được hoàn lại vào quỹ phép của bạn.`}
          </HrmCallout>
        )}
        {!!leave.rejectionReason && (
          <HrmCallout tone="danger" title="Lý do từ chối">
            {leave.rejectionReason}
          </HrmCallout>
        )}
        {isPastLeave(leave.fromDate, today) && PAST_MATTERS.includes(leave.state) && (
          <HrmCallout tone="warning" icon="time-outline" title="Không thể huỷ đơn này">
            Đơn đã qua ngày bắt đầu nên không thể huỷ. Vui lòng liên hệ quản lý nếu cần điều chỉnh.
          </HrmCallout>
        )}
      </ScrollView>
      {action === 'withdraw' && (
        <HrmActionBar
          primary={{ label: 'Huỷ đơn', tone: 'danger', loading: isBusy, onPress: () => setIsAsking(true) }}
        />
      )}
      {action === 'askToCancel' && (
        <HrmActionBar
          primary={{
            testID: 'LeaveDetailScreen#btnRequestCancel',
            label: 'Yêu cầu huỷ đơn',
            tone: 'danger',
            loading: isBusy,
            // Hands over only the id at this point. The text follows when the modal is submitted,
            // which runs askToCancel.
            onPress: () => reason.ask(leave.id),
          }}
        />
      )}
      {isAsking && (
        <HrmQuestion
          title="Huỷ đơn nghỉ"
          message="Huỷ đơn nghỉ này? Quỹ phép sẽ được hoàn lại ngay."
          cancelLabel="Huỷ"
          confirm={{ label: 'Huỷ đơn', tone: 'danger', onPress: withdraw }}
          onClose={() => setIsAsking(false)}
        />
      )}
      <DecisionReasonModal {...reason.dialog} submitting={isBusy} onSubmit={(text) => void askToCancel(text)} />
    </>
  );
}

/**
 * Matches the 16-unit side padding used by the request cards, so the timeline lines up with them.
 */
const styles = StyleSheet.create({ timeline: { paddingHorizontal: 16, paddingVertical: 12 } });
