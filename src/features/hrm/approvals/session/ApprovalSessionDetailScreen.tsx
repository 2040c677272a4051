/*
 * Loads one approval session by the route's `id` and lets the viewer act on it: decide a step,
 * resubmit the request or open the leave request. The outer screen handles loading, errors and the
 * viewer's identity; `Detail` is mounted once there is a session and holds the dialog state. A
 * decision passes through `ask`, which opens a dialog and remembers the step, then `send`, which
 * closes it and calls `runDecision`. What is offered comes from `sessionRights`, computed anew on
 * each render.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import {
  DecisionReasonModal,
  HrmActionBar,
  HrmCallout,
  HrmDetailSkeleton,
  HrmHeader,
  HrmIcon,
  HrmOutdatedRow,
  HrmScreenState,
  HrmStatusPill,
  HrmTimeline,
  SectionLabel,
  Text,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { goHrm } from '@/components/layout/navigation';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_CHIP_BG, TONE_TEXT } from '@/theme/hrmTones';
import { codeTables } from '@/utils/codeTable';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery, useWorkLocationsQuery } from '../../employees/useEmployeesQueries';
import { DECISION_TYPE_LABEL } from '../approvalLabels';
import type { ApprovalAssignment, ApprovalSession, DecisionType } from '../approvalsApi';
import { useSessionDetailQuery } from '../useApprovalsQueries';
import { ConfirmApproveSheet } from './ConfirmApproveSheet';
import { DecisionSupport } from './DecisionSupport';
import { RequestCard, SubmitterCard } from './SessionCards';
import { approvalHistory, contextRows, isSessionOverdue } from './sessionReading';
import { detectComplianceWarning, MAX_REASON, sessionRights } from './sessionRights';
import { useSessionDecision } from './useSessionDecision';

/**
 * One table of pairs is split into two lookups: the first text titles the banner after the
 * decision, the second is the subtitle of the reason dialog. The subtitle for `approved` speaks of
 * a warning because an approval reaches that dialog only when there is one.
 */
const [DECISION_DONE_LABEL, DECISION_DIALOG_SUBTITLE] = codeTables<DecisionType, string, string>({
  approved: ['Đã phê duyệt', 'Đơn có cảnh báo tuân thủ — nhập lý do phê chuẩn ngoại lệ trước khi duyệt.'],
  rejected: ['Đã từ chối', 'Đơn sẽ đóng và NV phải tạo lại nếu cần.'],
  returned: ['Đã trả lại', 'NV sẽ nhận thông báo bổ sung và có thể nộp lại.'],
});

export function ApprovalSessionDetailScreen() {
  // Whether the request is overdue depends on the clock, so check it on every render.
  'use no memo';
  const query = useSessionDetailQuery(useRouteParam('id'), { refetchOnFocus: 'always', keepData: false });
  // `isError` is taken out so that it can be joined with `session === null`: a query that answers
  // with null shows the error state, whereas `undefined` just means that there is no data yet.
  const { isError, ...state } = joinQueries(query);
  const me = useMyProfileQuery();
  // An effect event reads the latest `me` without being a dependency, so the effect below reacts
  // to the session's fetching and not to each change of the profile query. `cancelRefetch: false`
  // joins a profile request already under way instead of restarting it.
  const askWhoIsReading = useEffectEvent(() => {
    if (!me.data) void me.refetch({ cancelRefetch: false });
  });
  // The person's id decides whether they may decide. If it is missing, fetch it again whenever the request is fetched.
  useEffect(() => {
    // Acts when `isFetching` turns true; the run after it turns false does nothing.
    if (query.isFetching) askWhoIsReading();
  }, [query.isFetching]);
  const session = query.data;
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader
        title="Chi tiết đơn duyệt"
        right={!!session && isSessionOverdue(session) && <HrmStatusPill label="Quá hạn" tone="danger" size="md" />}
      />
      <HrmScreenState
        {...state}
        isError={isError || session === null}
        skeleton={<HrmDetailSkeleton sections={2} withTimeline withActionBar />}
      >
        <HrmOutdatedRow list={state} what="Đơn này" />
        {session && <Detail session={session} viewerId={me.data?.id} />}
      </HrmScreenState>
    </Page>
  );
}

/**
 * Kept apart from the screen so that its hooks can count on a session being there. `viewerId` may
 * still be undefined while the profile loads; the rights are worked out again when it arrives.
 */
function Detail({ session, viewerId }: { session: ApprovalSession; viewerId: string | undefined }) {
  // An empty list stands in until the locations arrive, so the request is shown without waiting
  // for them or failing with them.
  const places = useWorkLocationsQuery().data ?? [];
  const locations = new Map(places.map(({ id, name }) => [id, name]));
  const { isBusy, decided, unsentText, runDecision } = useSessionDecision(session);
  /** The decision whose dialog is open. */
  const [asked, setAsked] = useState<DecisionType | null>(null);
  // The step that was on offer when the dialog opened. It outlives a refetch that removes
  // `assignment`, and `send` falls back on it.
  const [askedStep, setAskedStep] = useState<ApprovalAssignment>();

  // `resubmit` and `leave` serve as condition and destination at once: when set, their button
  // appears and goes to that route.
  const rights = sessionRights(session, viewerId);
  // After a decision the cached request still names this step until it is fetched again: don't offer it twice.
  const assignment = decided ? undefined : rights.assignment;
  // Decides which dialog an approval opens, and adds the danger callout while there is a step to
  // decide.
  const hasWarning = detectComplianceWarning(session.contextData);
  const facts = contextRows(session, locations);
  const history = approvalHistory(session);
  const escalations = session.escalationCount ?? 0;

  // Only opens the dialog; nothing is sent until `send`. The step is stored along with the action
  // because `assignment` may change before the viewer answers.
  const ask = (action: DecisionType) => {
    setAsked(action);
    setAskedStep(assignment);
  };
  // `text` is the reason from `DecisionReasonModal`; a plain approval leaves it undefined. For
  // example, if the dialog opened on step A and a refetch then drops `assignment`, A is still sent
  // from `askedStep`; if a refetch brings step B instead, B is sent, since the current step comes
  // first.
  const send = (action: DecisionType, text?: string) => {
    // Closes the dialog before the request starts, so progress shows on the action bar through
    // `isBusy`. `ConfirmApproveSheet` calls `onClose` afterwards, which sets the same null again
    // and changes nothing.
    setAsked(null);
    // If the step has gone while the dialog was open, send the decision all the same: the service's refusal says why.
    const step = assignment ?? askedStep;
    if (step) void runDecision(step, action, text);
  };
  return (
    <>
      {decided && <DoneBanner title={DECISION_DONE_LABEL[decided]} submitterName={session.submitterName} />}
      <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
        <SubmitterCard session={session} />
        <RequestCard session={session} locations={locations} />
        {escalations > 0 && (
          <HrmCallout tone="warning" icon="arrow-up-circle">
            {`Đơn đã chuyển cấp ${escalations} lần do quá hạn xử lý.`}
          </HrmCallout>
        )}
        {assignment && hasWarning && (
          <HrmCallout tone="danger" title="Có cảnh báo tuân thủ">
            Đơn này vi phạm ràng buộc tuân thủ (vd khoảng cách chuyển ca ngắn). Nếu duyệt, bạn phải nhập lý do phê chuẩn
            ngoại lệ.
          </HrmCallout>
        )}
        {(assignment || facts.length > 0) && <DecisionSupport rows={facts} hasWarning={hasWarning} />}
        {history.length > 0 && (
          <>
            <SectionLabel>Lịch sử duyệt</SectionLabel>
            <View style={hrmLayout.card}>
              <HrmTimeline steps={history} />
            </View>
          </>
        )}
      </ScrollView>
      {assignment && (
        <HrmActionBar
          tertiary={{ label: 'Trả lại', tone: 'warning', disabled: isBusy, onPress: () => ask('returned') }}
          secondary={{ label: 'Từ chối', tone: 'danger', disabled: isBusy, onPress: () => ask('rejected') }}
          primary={{
            testID: 'ApprovalSession#approve',
            label: 'Duyệt',
            loading: isBusy,
            // Leads to `ConfirmApproveSheet` without a warning, or to `DecisionReasonModal` with
            // one, where a reason is required. Rejecting and returning use the modal in both
            // cases. Its `key` is the decision, so each decision starts with a fresh modal and its
            // own unsent text.
            onPress: () => ask('approved'),
          }}
        />
      )}
      {rights.resubmit && (
        <>
          <Text size={13} narrowSize={12} color={TONE_TEXT.warning} style={styles.note}>
            Đơn cần bổ sung thông tin. Hãy chỉnh sửa và nộp lại để tiếp tục duyệt.
          </Text>
          <HrmActionBar primary={{ label: 'Nộp lại đơn', onPress: () => goHrm(rights.resubmit) }} />
        </>
      )}
      {rights.leave && <HrmActionBar primary={{ label: 'Xem đơn nghỉ', onPress: () => goHrm(rights.leave) }} />}
      {asked === 'approved' && !hasWarning && (
        <ConfirmApproveSheet isBusy={isBusy} onConfirm={() => send('approved')} onClose={() => setAsked(null)} />
      )}
      {asked && (asked !== 'approved' || hasWarning) && (
        <DecisionReasonModal
          key={asked}
          visible
          title={asked === 'approved' ? 'Phê chuẩn ngoại lệ' : `${DECISION_TYPE_LABEL[asked]} đơn`}
          subtitle={DECISION_DIALOG_SUBTITLE[asked]}
          requireReason
          maxLength={MAX_REASON}
          initialReason={unsentText(asked)}
          tone={asked === 'rejected' ? 'danger' : 'primary'}
          submitting={isBusy}
          onSubmit={(text) => send(asked, text)}
          onClose={() => setAsked(null)}
        />
      )}
    </>
  );
}

/**
 * `polite` has Android's screen reader announce the banner when it appears, without cutting off
 * what is being read. The banner stands outside the `ScrollView`, so it stays in view however far
 * the details are scrolled.
 */
const DoneBanner = ({ title, submitterName }: { title: string; submitterName?: string | null }) => (
  <View accessibilityLiveRegion="polite" style={styles.done}>
    <HrmIcon name="checkmark-circle" size={24} color={TONE_TEXT.success} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={15} color={TONE_TEXT.success}>
        {title}
      </Text>
      <Text size={13} narrowSize={12} color={TONE_TEXT.success}>
        {`NV ${submitterName || 'nhân viên'} đã được thông báo`}
      </Text>
    </View>
  </View>
);

const styles = StyleSheet.create({
  note: { paddingHorizontal: 16, paddingVertical: 10, backgroundColor: TONE_CHIP_BG.warning },
  done: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 12,
    backgroundColor: TONE_CHIP_BG.success,
  },
});
