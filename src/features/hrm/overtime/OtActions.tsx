/*
 * Offers the actions that fit the state of an overtime request and opens a dialog where one needs
 * a reason, a warning or more details. Presses end in `act`, which sends the action; afterwards
 * the request on the screen is out of date until its query has fetched it again. During that time
 * the buttons are blocked, and if the fetch fails, a reload button replaces them. So the screen
 * doesn't offer actions for a state that may have passed.
 */
import type { UseQueryResult } from '@tanstack/react-query';
import { useState } from 'react';
import { goBack } from '@/components/goBack';
import { DecisionReasonModal, HrmActionBar, type HrmActionSpec } from '@/components/hrm';
import { useBackOnce } from '@/hooks/useBackOnce';
import { tellFailure } from '@/services/hrm/tellFailure';
import { useForAMoment } from '@/hooks/useForAMoment';
import { formatVnTime } from '@/utils/vietnamTime';
import { useMyProfileQuery } from '../employees/useEmployeesQueries';
import { useReasonDialog } from '../useReasonDialog';
import { useTeamAccess } from '../useTeamAccess';
import { EarlyWarnSheet, EmergencyStartSheet } from './OtStartSheets';
import type { OtRequest } from './overtimeApi';
import { OT_REASON_MAX, earlyStartMinutes } from './overtimeRules';
import { useOvertimeActions } from './useOvertimeActions';

/**
 * `query` has to be the one that `request` comes from, since its dataUpdatedAt is taken as the age
 * of the request.
 */
type Props = { request: OtRequest; query: UseQueryResult<unknown, unknown> };

/**
 * Typed as plain strings, so that `includes` accepts any state.
 */
const MAY_START_BY_EMERGENCY: readonly string[] = ['submitted', 'approved'];

/** Reads the clock at the press, not at the last render. */
const minutesTooEarly = (request: OtRequest) => earlyStartMinutes(request, Date.now());

/** The buttons at the bottom of a request's screen, and the dialogs that they open. */
export function OtActions({ request, query }: Props) {
  const { id, state } = request;
  const { isBusy: isSending, settledAt, act } = useOvertimeActions();
  const me = useMyProfileQuery().data;
  const leadsTeam = useTeamAccess().allowed;
  const leaveOnce = useBackOnce();
  // One dialog serves both actions; its target tells which was asked for and becomes the kind that
  // is sent.
  const reason = useReasonDialog<'reject' | 'cancel'>((kind, text) => act({ id, kind, reason: text }));
  // Null means that the warning is closed; a number opens it and is shown in it.
  const [minutesEarly, setMinutesEarly] = useState<number | null>(null);
  const [isEmergency, setIsEmergency] = useState(false);

  // The request was fetched before the last action: its buttons may be wrong until it is refetched.
  const isOutdated = query.dataUpdatedAt < settledAt;
  // Data from 1000 and an action settled at 1500 make the request outdated: busy while fetching,
  // and free again once data from, say, 1700 is there. A refetch of data that isn't outdated
  // blocks nothing.
  const isBusy = isSending || (isOutdated && query.isFetching);
  const start = () => act({ id, kind: 'start' });
  const askOrStart = () => {
    const minutes = minutesTooEarly(request);
    // Null means that it isn't too early, so the start goes out without a question.
    if (minutes === null) void start();
    else setMinutesEarly(minutes);
  };
  // A state without a case has no bar at all. Both states that allow an emergency start have a
  // case, so that third button has a bar to sit in.
  const buttonsOf = (): FooterButtons | undefined => {
    switch (state) {
      case 'pending_employee_consent':
        return {
          secondary: { label: 'Từ chối', tone: 'danger', onPress: () => reason.ask('reject') },
          primary: { label: 'Đồng ý', onPress: () => void act({ id, kind: 'agree' }) },
        };
      case 'submitted':
        return { primary: { label: 'Huỷ đơn', tone: 'danger', onPress: () => reason.ask('cancel') } };
      case 'approved':
        return {
          secondary: { label: 'Huỷ đơn', onPress: () => reason.ask('cancel') },
          primary: { label: 'Bắt đầu tăng ca', onPress: askOrStart },
        };
      case 'in_progress':
        return {
          primary: { label: 'Kết thúc tăng ca', tone: 'danger', onPress: () => void act({ id, kind: 'end' }) },
        };
      case 'completed':
        return { primary: { label: 'Về danh sách đơn', onPress: goBack } };
    }
  };
  // The action has settled but the refetch ended without newer data.
  const needsReload = isOutdated && !isBusy;
  const reload = async () => {
    // By default refetch doesn't reject on failure, it resolves with the error state, so a
    // try/catch would miss it.
    const { isError } = await query.refetch();
    if (isError) tellFailure({ message: 'Chưa tải lại được đơn. Kiểm tra mạng rồi thử lại.' });
  };
  const footer = needsReload
    ? { primary: { label: 'Tải lại trạng thái đơn', onPress: () => void reload() } }
    : buttonsOf();
  // For a team leader and someone else's request. Until the own profile has loaded, that can't be
  // told and the button stays hidden.
  const mayStartByEmergency =
    leadsTeam && !!me && me.id !== request.employeeId && MAY_START_BY_EMERGENCY.includes(state) && !needsReload;
  return (
    <>
      {footer && (
        <Footer
          key={`${state} ${isBusy}`}
          {...footer}
          tertiary={
            mayStartByEmergency
              ? { label: 'Kích hoạt OT khẩn cấp', tone: 'warning', onPress: () => setIsEmergency(true) }
              : undefined
          }
          isBusy={isBusy}
        />
      )}
      <DecisionReasonModal
        {...reason.dialog}
        title={reason.target === 'reject' ? 'Từ chối đề xuất OT' : 'Huỷ đơn OT'}
        requireReason={reason.target === 'cancel'}
        maxLength={OT_REASON_MAX}
        tone="danger"
        submitting={isSending}
        onSubmit={async (text) => {
          // Leaves the screen just when the send succeeded; otherwise the person stays on it.
          if (await reason.send(text)) leaveOnce();
        }}
      />
      {minutesEarly !== null && (
        <EarlyWarnSheet
          plannedTime={formatVnTime(request.startTime)}
          minutes={minutesEarly}
          onCancel={() => setMinutesEarly(null)}
          onConfirm={() => {
            // Calls start directly, since askOrStart would find it too early again and reopen the
            // warning.
            setMinutesEarly(null);
            void start();
          }}
        />
      )}
      {isEmergency && (
        <EmergencyStartSheet
          onCancel={() => setIsEmergency(false)}
          onConfirm={async (body) => {
            // Unlike the early warning, this sheet stays open until the action has succeeded, so a
            // failure doesn't close it.
            if (await act({ id, kind: 'emergencyStart', body })) setIsEmergency(false);
          }}
        />
      )}
    </>
  );
}

/**
 * buttonsOf fills in the first two; the third is added where the bar is rendered.
 */
type FooterButtons = { primary: HrmActionSpec; secondary?: HrmActionSpec; tertiary?: HrmActionSpec };

/**
 * "Kết thúc tăng ca" (end) appears where "Bắt đầu tăng ca" (start) was, and asks no question. So new buttons ignore
 * presses for a second: those may have been meant for the old ones.
 */
function Footer({ primary, secondary, tertiary, isBusy }: FooterButtons & { isBusy: boolean }) {
  // Counts from mounting. The key set by OtActions, made of state and isBusy, mounts a new Footer
  // when either changes, for example from "approved true" to "in_progress false", and so starts
  // the second anew.
  const isNew = useForAMoment(true, 1000);
  // The spinner follows isBusy alone, so the pause after a change just disables the buttons.
  const disabled = isBusy || isNew;
  return (
    <HrmActionBar
      primary={{ testID: 'OtDetailScreen#btnPrimary', ...primary, disabled, loading: isBusy }}
      secondary={secondary && { testID: 'OtDetailScreen#btnSecondary', ...secondary, disabled }}
      tertiary={tertiary && { ...tertiary, disabled }}
    />
  );
}
