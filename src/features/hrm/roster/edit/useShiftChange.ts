/*
 * Drives the form that moves a shift to another template or day. The choice becomes a
 * `ShiftChange`, whose key starts a precheck with the service; its verdict and the reasons typed
 * decide whether saving is allowed. Saving goes through `useSureWrite`, which can look up a change
 * whose answer got lost. A refusal for a hard violation is fed back into the precheck.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { useSureWrite } from '@/services/query/useSureWrite';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import type { RosterShift, ShiftEditRequest, ShiftTemplate } from '../../shifts/rostersApi';
import {
  useAllShiftTemplatesQuery,
  useEditShiftMutation,
  useEditShiftPreviewMutation,
  useShiftTemplateHeadcount,
} from '../../shifts/useRostersQueries';
import {
  isExceptionRequestAccepted,
  precheckFromEditPreviewError,
  precheckFromEditPreviewResponse,
  readShiftViolations,
  SHIFT_HARD_VIOLATION,
} from '../shiftCompliance';
import { NOT_SENT, tellRosterFailure } from '../tellRosterFailure';
import { usePrecheck } from '../usePrecheck';
import { rememberReason, useRecentShiftEditReasons } from './recentReasons';
import {
  canChange,
  changedFields,
  changedToast,
  changesSomething,
  shiftChangeOf,
  shiftDayOf,
  type ShiftChange,
} from './shiftEditRules';
import { findChange, type Refused } from './shiftWrites';

/**
 * The change travels with its body, so that the look-up and the toast describe the request they
 * belong to, even if the form has moved on since.
 */
type Sending = { change: ShiftChange; body: ShiftEditRequest };

/** The same for equal changes, even if their reasons differ. */
const planOf = ({ template, newDay }: ShiftChange) => [template.id, newDay].join('|');

/**
 * `onRefused` runs after the failure has been told, and only for refusals; other failures reach
 * neither callback.
 */
type Callbacks = {
  onSaved: () => void;
  onRefused: (refused: Refused) => void;
};

/** Gives a shift another template or day: the choice, the service's verdict on it, the reasons, and the sending. */
export function useShiftChange(shift: RosterShift, { onSaved, onRefused }: Callbacks) {
  // Undefined until the profile is there. Until then `recent` is empty, and a saved reason isn't
  // remembered.
  const managerId = useMyProfileQuery().data?.id;
  const recent = useRecentShiftEditReasons(managerId);
  const [template, setTemplate] = useState<ShiftTemplate | null>(null);
  const [date, setDate] = useState<Date | null>(null);
  const [reason, setReason] = useState('');
  const [exceptionReason, setExceptionReason] = useState('');
  // Stays true once set, even after `reset`, so later choices skip the dry run and get the verdict
  // `unavailable` at once.
  const [serverLacksDryRun, setServerLacksDryRun] = useState(false);

  // A date alone makes no change: to move only the day, the present template has to be picked as
  // well.
  const change = template && shiftChangeOf(shift, template, date);
  const day = change?.newDay ?? shiftDayOf(shift.date);
  const templates = useAllShiftTemplatesQuery(
    { state: 'active', locationId: shift.locationId ?? '' },
    { enabled: !!shift.locationId, keepData: false },
  );
  const headcount = useShiftTemplateHeadcount(canChange(shift.state) ? shift.locationId : null, day);

  const preview = useEditShiftPreviewMutation();
  // Null while nothing is chosen or nothing would change, which also keeps `canSave` false. The
  // template `next` on 2025-03-05 gives "next|2025-03-05"; without a new day it gives "next|",
  // since `join` writes undefined as nothing.
  const key = change && changesSomething(change) ? planOf(change) : null;
  // `change!` relies on this callback running only for a key that isn't null, because such a key
  // implies a change.
  const { precheck, isChecking, correct } = usePrecheck(key, async () => {
    if (serverLacksDryRun) return { status: 'unavailable', serverLacksDryRun };
    try {
      return precheckFromEditPreviewResponse(await preview.mutateAsync({ id: shift.id, ...changedFields(change!) }));
    } catch (rejection) {
      // A rejected preview is turned into a verdict instead of being thrown on, so the form still
      // has a precheck to go by.
      const verdict = precheckFromEditPreviewError(rejection);
      if (verdict.serverLacksDryRun) setServerLacksDryRun(true);
      return verdict;
    }
  });
  const isWarned = precheck?.status === 'warned';

  const edit = useEditShiftMutation();
  const { isBusy, press } = useSureWrite({
    send: ({ body }: Sending) => edit.mutateAsync({ id: shift.id, ...body }),
    // If only the template changes, `newDay` is undefined and the search goes to the shift's
    // present day.
    lookUp: ({ change: { template: wanted, newDay } }) =>
      findChange(shift, 'sua_ca', {
        employeeId: shift.employeeId,
        day: newDay ?? shiftDayOf(shift.date),
        template: wanted,
      }),
    // Reasons are left out of the comparison: the same template and day with a reworded reason is
    // still the same request.
    isSame: (earlier, now) => planOf(earlier.change) === planOf(now.change),
  });

  async function save(exception?: string) {
    if (!change) return;
    // Unchanged fields and an absent exception are left out of the body altogether, not sent as
    // undefined.
    const body = { ...changedFields(change), reason: reason.trim(), ...(exception && { exceptionReason: exception }) };
    const outcome = await press({ change, body });
    if (!outcome) return;
    if (!('error' in outcome)) {
      const { request, kind } = outcome;
      // Only `done` carries the service's own answer; for the other kinds the look-up has told
      // whether the change still waits for approval.
      const isPending = kind === 'done' ? isExceptionRequestAccepted(outcome.answer) : outcome.found.isPending;
      void rememberReason(managerId, request.body.reason);
      const message = changedToast(request.change, shift.employeeName, isPending);
      // An earlier press may have replaced this shift by a new one, so the screen closes in this case, too.
      if (kind === 'earlierInstead')
        showToast({ type: 'warning', message: `Lần gửi trước: ${message} ${NOT_SENT}`, duration: 8000 });
      else showToast({ type: isPending ? 'info' : 'success', message, duration: 4000 });
      return onSaved();
    }
    tellRosterFailure(outcome);
    if (outcome.kind !== 'refused') return;
    const violations = readShiftViolations(outcome.error);
    const { code, message } = readHrmError(outcome.error);
    // The service has the last word over the precheck: the verdict becomes `blocked`, which closes
    // `canSave` for this choice.
    if (code === SHIFT_HARD_VIOLATION) correct({ status: 'blocked', violations, message });
    onRefused({ code, violations });
  }

  return {
    change,
    date,
    /** The shift's day after the change. */
    day,
    setDate,
    setTemplate,
    templates,
    headcount,
    precheck,
    isChecking,
    isWarned,
    recent,
    reason,
    setReason,
    exceptionReason,
    setExceptionReason,
    isBusy,
    canSave:
      !!key &&
      !isBusy &&
      !isChecking &&
      precheck?.status !== 'blocked' &&
      isHrmReasonValid(reason) &&
      (!isWarned || isHrmReasonValid(exceptionReason)),
    save,
    // An exception reason typed under an earlier warning isn't sent if the present verdict is no
    // warning.
    saveChecked: () => void save(isWarned ? exceptionReason.trim() : undefined),
    reset: () => {
      setTemplate(null);
      setDate(null);
      setReason('');
      setExceptionReason('');
    },
  };
}

export type ShiftChangeForm = ReturnType<typeof useShiftChange>;
