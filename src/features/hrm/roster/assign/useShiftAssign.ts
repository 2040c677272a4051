/*
 * Runs the form that assigns one shift. Route parameters set the scope and may preset an employee
 * and a day; the scope or the chosen employee gives the location, and the location gives the
 * templates. Once employee, day, template and location are known they form an item, which a
 * preview request checks and `send` submits through useSureWrite. The outcome becomes a result
 * page, the approval dialog, a refusal in the form or a toast.
 */
import { useState } from 'react';
import { showToast } from '@/platform/toast';
import { joinQueries } from '@/services/query/joinQueries';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { fromIsoDay, isCalendarDay, toIsoDay } from '@/utils/calendarDays';
import { unwrapHrmDetail } from '@/utils/hrm/hrmEnvelope';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { isHrmReasonValid } from '@/utils/hrm/hrmReasonRules';
import { formatVnDate } from '@/utils/vietnamTime';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery, useOrgUnitsQuery } from '../../employees/useEmployeesQueries';
import type { RosterAssignItem, ShiftTemplate, ShiftViolation } from '../../shifts/rostersApi';
import {
  fetchRoster,
  useAllShiftTemplatesQuery,
  useRosterAssignMutation,
  useRosterAssignPreviewMutation,
  useSchedulableEmployeesQuery,
  useShiftTemplateHeadcount,
} from '../../shifts/useRostersQueries';
import {
  isExceptionRequestAccepted,
  isRosterBulkResult,
  isWarningNeedsApprover,
  precheckFromAssignPreview,
  readShiftViolations,
  SHIFT_HARD_VIOLATION,
} from '../shiftCompliance';
import { hasRequest, hasShift } from '../shiftsInRoster';
import { failureText, LOOKING_UP, NOT_SENT, tellRosterFailure } from '../tellRosterFailure';
import { usePrecheck } from '../usePrecheck';
import { employeeItems, pickerContext, shiftAssignSchema } from './assignRules';

/** The location or unit that the route's parameters name, else the manager's own location. */
function useAssignScope() {
  const orgUnitId = useRouteParam('orgUnitId');
  const orgUnitName = useRouteParam('orgUnitName');
  const askedLocation = useRouteParam('locationId');
  const askedName = useRouteParam('locationName');
  const me = useMyProfileQuery();
  const own = me.data?.primaryLocation?.location;
  // A unit in the route leaves the location empty, because it then depends on the chosen employee.
  // Otherwise the route's location comes before the manager's own, and `||` passes over empty
  // strings as well as undefined.
  const locationId = orgUnitId ? '' : askedLocation || own?.id || '';
  // The name of the manager's own location must not stand for the one in the route.
  const locationName = askedName || (askedLocation ? '' : own?.name) || '';
  return {
    orgUnitId,
    locationId,
    locationName: orgUnitId ? '' : locationName,
    subtitle: orgUnitId ? orgUnitName || locationName : locationName,
    /** The manager's profile is needed only if the route names neither a location nor a unit. */
    needs: orgUnitId || askedLocation ? [] : [me],
  };
}

/**
 * The template and the name travel with the item, so that a later message can describe what was
 * sent even if the form has changed since.
 */
type Assignment = { item: RosterAssignItem; template: ShiftTemplate; employeeName: string };
type Sent = { employeeName: string; isPending: boolean };
type Dialog = { violations: ShiftViolation[]; error?: string };

/** The same for equal plans, even if their reasons differ. */
const planOf = ({ employeeId, date, shiftTemplateId, locationId }: RosterAssignItem) =>
  [employeeId, date, shiftTemplateId, locationId].join('|');

/** Assigns one shift to one employee: the choices, the service's verdict on them, and the sending. */
export function useShiftAssign() {
  const scope = useAssignScope();
  const { orgUnitId } = scope;
  const askedEmployee = useRouteParam('employeeId');
  const askedDay = useRouteParam('date');
  // The route only seeds the employee and the date. Later changes to its parameters don't
  // overwrite what the manager has chosen.
  const [employeeId, setEmployeeId] = useState(askedEmployee);
  const [date, setDate] = useState(() => (isCalendarDay(askedDay) ? fromIsoDay(askedDay) : null));
  const [template, setTemplate] = useState<ShiftTemplate | null>(null);
  const [reason, setReason] = useState('');
  /** Why the service refused a plan. */
  const [blocked, setBlocked] = useState<{ plan: string; message: string } | null>(null);
  const [dialog, setDialog] = useState<Dialog | null>(null);
  const [sent, setSent] = useState<Sent | null>(null);

  const place = orgUnitId ? { orgUnitId } : { locationId: scope.locationId };
  const employees = useSchedulableEmployeesQuery(place, { refetchOnMount: 'always', keepData: false });
  const unitNames = new Map(useOrgUnitsQuery().data?.map(({ id, name }) => [id, name]));
  // An id from the route that isn't in the loaded list gives undefined, which keeps `item` null
  // and so blocks sending.
  const employee = employees.data?.find(({ id }) => id === employeeId);
  const locationId = orgUnitId ? (employee?.locationId ?? '') : scope.locationId;
  const templates = useAllShiftTemplatesQuery({ state: 'active', locationId }, { enabled: !!locationId });
  // Placeholder data isn't the answer for the current location, so it counts as unknown. Otherwise
  // a template of another location could be offered and chosen.
  const known = templates.isPlaceholderData ? undefined : templates.data;
  const day = date ? toIsoDay(date) : '';
  const headcount = useShiftTemplateHeadcount(locationId, day);
  const locationName =
    known?.flatMap(({ locations }) => locations ?? []).find(({ id }) => id === locationId)?.name ?? scope.locationName;

  // Null until all four parts are there; an empty day or location counts as missing. The preview,
  // `canSend` and submit all depend on it.
  const item: RosterAssignItem | null =
    employee && day && template && locationId
      ? { employeeId: employee.id, date: day, shiftTemplateId: template.id, locationId }
      : null;
  const preview = useRosterAssignPreviewMutation();
  const plan = item && planOf(item);
  // A failed request and an answer of another shape both become null, so precheckFromAssignPreview
  // still gives a verdict and no error escapes. The `item!` relies on usePrecheck running this
  // only for a plan that isn't null.
  const { precheck, isChecking } = usePrecheck(plan, async () => {
    const response = await preview.mutateAsync({ mode: 'single', item: item! }).catch(() => null);
    const answer = unwrapHrmDetail(response?.data);
    return precheckFromAssignPreview(isRosterBulkResult(answer) ? answer : null);
  });
  const isWarned = precheck?.status === 'warned';

  const assign = useRosterAssignMutation();
  const { isBusy, press } = useSureWrite({
    send: ({ item: sentItem }: Assignment) => assign.mutateAsync({ mode: 'single', item: sentItem }),
    // Reads the day's roster to find out whether a write took effect. A shift in it settles the
    // matter before any request is considered; a matching request means that approval is pending;
    // null means that neither was found. A missing roster throws, so "couldn't look" isn't taken
    // for "not there".
    lookUp: async ({ item: sentItem, template: wanted }) => {
      const params = { ...place, view: 'daily' as const, date: sentItem.date };
      const roster = await whileLookingUp(LOOKING_UP, () => fetchRoster(params));
      if (!roster) throw new Error('No roster to look into');
      const shift = { employeeId: sentItem.employeeId, day: sentItem.date, template: wanted };
      if (hasShift(roster, shift)) return { isPending: false };
      return hasRequest(roster, shift, 'tao_ca') ? { isPending: true } : null;
    },
    // A second attempt with a reworded reason still counts as the same assignment, since planOf
    // leaves the reason out.
    isSame: (earlier, now) => planOf(earlier.item) === planOf(now.item),
  });

  // Sends an item that the schema has accepted and turns the outcome into form state. `template!`
  // and `employee!` hold because submit stops without an item, and an item needs both.
  // `fromDialog` decides where a failure is shown.
  async function send(accepted: RosterAssignItem, fromDialog: boolean) {
    const outcome = await press({ item: accepted, template: template!, employeeName: employee!.fullName });
    if (!outcome) return;
    const { request } = outcome;
    // Here `request` is the earlier assignment, so the toast names its employee, day and template,
    // not those now in the form. The form stays open because the current choices were not sent.
    if (outcome.kind === 'earlierInstead') {
      const { item: made, employeeName, template: given } = request;
      const what = `${given.name} của ${employeeName} ngày ${formatVnDate(made.date)}`;
      setDialog(null);
      return showToast({ type: 'warning', message: `Lần gửi trước đã ghi ${what}. ${NOT_SENT}`, duration: 8000 });
    }
    if (outcome.kind === 'done' || outcome.kind === 'found') {
      const isPending = outcome.kind === 'done' ? isExceptionRequestAccepted(outcome.answer) : outcome.found.isPending;
      setDialog(null);
      return setSent({ employeeName: request.employeeName, isPending });
    }
    tellRosterFailure(outcome);
    const message = failureText(outcome);
    const isRefused = outcome.kind === 'refused';
    // Only a send from the form opens the dialog. If the service repeats this refusal for a send
    // from the dialog, it appears there as an error and the listed rules stay.
    if (isRefused && !fromDialog && isWarningNeedsApprover(outcome.error)) {
      setBlocked(null);
      return setDialog({ violations: readShiftViolations(outcome.error) });
    }
    // A hard violation can't be waived by an approval, so it closes the dialog and blocks the plan
    // below. Other failures stay in the dialog for another try, and `open &&` keeps a dialog
    // closed that was dismissed in the meantime.
    if (fromDialog && !(isRefused && readHrmError(outcome.error).code === SHIFT_HARD_VIOLATION))
      return setDialog((open) => open && { ...open, error: message });
    setDialog(null);
    // Only a refusal blocks the plan: after a lost answer it may be sent again.
    setBlocked(isRefused ? { plan: planOf(accepted), message } : null);
  }

  /** Sends the form, or returns what is missing or invalid. */
  function submit(exceptionReason: string | undefined, fromDialog: boolean): string | undefined {
    if (!item) return 'Thiếu thông tin xếp ca. Vui lòng đóng và kiểm tra lại.';
    // An empty reason is left out, because the schema accepts a missing reason but rejects an
    // empty one as too short.
    const { data, error } = shiftAssignSchema.safeParse({ ...item, ...(exceptionReason && { exceptionReason }) });
    if (!data) return error.issues[0]?.message ?? 'Thông tin xếp ca chưa hợp lệ.';
    setBlocked(null);
    // Not awaited: a return of undefined means that sending has begun, not that it has succeeded.
    // The outcome arrives later through the state.
    void send(data, fromDialog);
    return undefined;
  }

  return {
    scope,
    state: joinQueries(
      ...scope.needs,
      ...(orgUnitId || scope.locationId ? [employees] : []),
      ...(locationId ? [templates] : []),
    ),
    employee,
    employeeItems: employeeItems(employees.data ?? [], unitNames),
    // In a unit the location follows the employee, and the template was picked from that
    // location's list. Going from someone at L1 to someone at L2 therefore drops the template,
    // while a colleague at L1 keeps it. With a fixed location it stays.
    chooseEmployee: (id: string) => {
      const next = employees.data?.find((each) => each.id === id);
      if (orgUnitId && next?.locationId !== employee?.locationId) setTemplate(null);
      setEmployeeId(id);
    },
    date,
    setDate,
    template,
    setTemplate,
    locationId,
    templates: {
      list: known ?? [],
      isLoading: templates.isLoading || templates.isPlaceholderData,
      isError: templates.isError,
      onRetry: () => void templates.refetch(),
    },
    headcount,
    context: pickerContext(employee?.fullName, day, locationName),
    precheck,
    isChecking,
    isWarned,
    reason,
    setReason,
    /** Why the chosen plan was refused. Undefined once something else is chosen: that may be fine. */
    blocked: blocked?.plan === plan ? blocked?.message : undefined,
    dialog,
    closeDialog: () => setDialog(null),
    sent,
    isBusy,
    canSend:
      !!item && !isBusy && !isChecking && precheck?.status !== 'blocked' && (!isWarned || isHrmReasonValid(reason)),
    // The reason goes along only with a warned plan, so text left over from an earlier warned plan
    // isn't sent with one that needs no approval.
    send: () => {
      const message = submit(isWarned ? reason.trim() : undefined, false);
      if (message) showToast({ type: 'warning', message });
    },
    // Puts submit's message into the dialog. When sending has begun the message is undefined,
    // which clears the error of the previous attempt.
    confirmApproval: () => {
      const error = submit(reason.trim(), true);
      setDialog((open) => open && { ...open, error });
    },
  };
}

export type ShiftAssign = ReturnType<typeof useShiftAssign>;
