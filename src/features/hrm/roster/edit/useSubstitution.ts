/*
 * Puts another employee on a shift: it lists the manager's subordinates, keeps the one chosen and
 * sends the substitution with a reason. Sending ends in one of three ways: the shift is replaced,
 * nothing more can be done here, or it failed and the form stays. A refused attempt can be sent
 * again with an exception reason, which reuses the reason kept from the first attempt.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { joinQueries } from '@/services/query/joinQueries';
import { useSureWrite } from '@/services/query/useSureWrite';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { useMyProfileQuery, useAllSubordinatesQuery } from '../../employees/useEmployeesQueries';
import { givenNameOf } from '../../shifts/rosterCells';
import type { RosterShift, ShiftSubstituteRequest } from '../../shifts/rostersApi';
import { useSubstituteShiftMutation } from '../../shifts/useRostersQueries';
import {
  formatShiftViolations,
  isExceptionRequestAccepted,
  readShiftViolations,
  sentForApprovalToast,
  SHIFT_HARD_VIOLATION,
} from '../shiftCompliance';
import { NOT_SENT, tellRosterFailure } from '../tellRosterFailure';
import { shiftDayOf } from './shiftEditRules';
import { findChange, type Refused } from './shiftWrites';

/**
 * The name goes along with the body because a toast may be about an earlier request, made for
 * somebody other than the person chosen now.
 */
type Sending = { body: ShiftSubstituteRequest; name: string | null };

type Callbacks = {
  onReplaced: () => void;
  /** Nothing more can be done here: the change waits for its approval, or an earlier press has put somebody else in. */
  onOver: () => void;
  onRefused: (refused: Refused) => void;
};

/** Gives a shift to another employee. */
export function useSubstitution(shift: RosterShift, { onReplaced, onOver, onRefused }: Callbacks) {
  const me = useMyProfileQuery();
  const subordinates = useAllSubordinatesQuery(me.data?.id);
  // The present holder is left out, as nobody can stand in for themselves. While the list loads it
  // is empty.
  const people = (subordinates.data ?? []).filter(({ id }) => id !== shift.employeeId);
  const [chosenId, setChosenId] = useState('');
  const [reason, setReason] = useState('');
  const [error, setError] = useState<string | null>(null);
  // Derived from the id at each render, so if the person drops out of the list, the choice becomes
  // undefined and `send` does nothing.
  const chosen = people.find(({ id }) => id === chosenId);

  const substitute = useSubstituteShiftMutation();
  const { isBusy, press } = useSureWrite({
    send: ({ body }: Sending) => substitute.mutateAsync({ id: shift.id, ...body }),
    lookUp: ({ body }) =>
      findChange(shift, 'thay_the_ca', {
        employeeId: body.substituteEmployeeId,
        day: shiftDayOf(shift.date),
        template: { id: shift.shiftTemplateId, code: shift.shiftTemplateCode ?? undefined, name: shift.snapshot?.name },
      }),
    // The person alone identifies the request, so adding an exception reason doesn't make it a
    // different one.
    isSame: (earlier, now) => earlier.body.substituteEmployeeId === now.body.substituteEmployeeId,
  });

  async function send(why: string, exceptionReason?: string) {
    if (!chosen) return;
    // Kept before the outcome is known, because `sendForApproval` needs it after a refusal.
    setReason(why);
    setError(null);
    const body = { substituteEmployeeId: chosen.id, reason: why, ...(exceptionReason && { exceptionReason }) };
    const outcome = await press({ body, name: givenNameOf(chosen.fullName) });
    if (!outcome) return;
    if (!('error' in outcome)) {
      const { kind, request } = outcome;
      const isPending = kind === 'done' ? isExceptionRequestAccepted(outcome.answer) : outcome.found.isPending;
      const what = `${request.name ?? 'nhân viên thay thế'} thay ${givenNameOf(shift.employeeName) ?? 'nhân viên'}`;
      const message = isPending ? sentForApprovalToast(`gán ${what}`) : `Đã gán ${what}.`;
      // Only a finished substitution by the person just sent reaches `onReplaced`, and it shows no
      // toast here. An earlier request that took effect instead, or one waiting for approval,
      // shows its toast and ends in `onOver`.
      if (kind === 'earlierInstead')
        showToast({ type: 'warning', message: `Lần gửi trước: ${message} ${NOT_SENT}`, duration: 8000 });
      else if (isPending) showToast({ type: 'info', message, duration: 4000 });
      else return onReplaced();
      return onOver();
    }
    tellRosterFailure(outcome);
    if (outcome.kind !== 'refused') return;
    const violations = readShiftViolations(outcome.error);
    const { code, message } = readHrmError(outcome.error);
    if (code === SHIFT_HARD_VIOLATION) {
      // Violations with neither a rule name nor a reason would tell the manager nothing. If none
      // is left, the service's general message is shown.
      const named = violations.filter(({ ruleName, reason: told }) => ruleName || told);
      setError(named.length ? formatShiftViolations(named) : message);
    }
    onRefused({ code, violations });
  }

  return {
    people,
    peopleState: joinQueries(me, subordinates),
    chosen,
    error,
    /** The last reason that was sent, so that nobody has to type it again after a failure. */
    reason,
    isBusy,
    // The error was about the person chosen before, so it goes with them.
    choose: (id: string) => {
      setChosenId(id);
      setError(null);
    },
    send,
    // Takes the reason from the last `send`, so it must come after one; before that the reason is
    // empty.
    sendForApproval: (exceptionReason: string) => send(reason, exceptionReason),
    reset: () => {
      setChosenId('');
      setReason('');
      setError(null);
    },
  };
}

export type Substitution = ReturnType<typeof useSubstitution>;
