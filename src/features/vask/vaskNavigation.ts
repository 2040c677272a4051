/*
 * Turns each store-task destination into a path and hands it to `goHrm`. Most parameters travel in
 * the query through `withQuery`, which leaves out null and empty values; an event task set is
 * addressed by a path segment instead.
 */
import { goHrm } from '@/components/layout/navigation';
import { pathSegment } from '@/utils/pathSegment';
import { PATH, vaskChiTietCongViecHref, withQuery } from '@/utils/routePaths';

// Navigation between the store-task screens. Each opens on top of the current one.

const { VASK } = PATH;

/** @public */
export const VASK_TASK_DETAIL_PATH = VASK.TASK_DETAIL;

/**
 * The id ends up escaped in the `congViecId` parameter, so that 'a/b?c&d' arrives as one value.
 */
export const goToVaskTaskDetail = (taskId: string) => goHrm(vaskChiTietCongViecHref(taskId));
/** @alias */
export const goToTaskDetail = goToVaskTaskDetail;

/** `fromAbsent`: opened from the list of tasks whose assignees are absent. */
export const goToAssignTask = (taskId: string, { fromAbsent = false }: { fromAbsent?: boolean } = {}) =>
  goHrm(withQuery(VASK.ASSIGN, { taskId, tuNguoiVang: fromAbsent ? '1' : null }));

export const goToCreateAdhocTask = () => goHrm(VASK.CREATE_AD_HOC_TASK);
export const goToApprovalQueue = () => goHrm(VASK.REVIEW_QUEUE);
export const goToEscalationsToMe = () => goHrm(VASK.ESCALATIONS_TO_ME);
export const goToTaskPlan = (locationId: string) => goHrm(withQuery(VASK.TASK_PLAN, { locationId }));

/** @public */
export const goToShiftClosingLedger = () => goHrm(VASK.SHIFT_CLOSING_LEDGER);
/**
 * Each filter is optional. A location 's' with an empty date gives `?locationId=s`, and no filters
 * at all give the plain ledger path.
 */
export const goToShiftClosingLedgerWith = (of: {
  locationId?: string | null;
  operatingDate?: string | null;
  shiftSessionId?: string | null;
}) => goHrm(withQuery(VASK.SHIFT_CLOSING_LEDGER, of));

export const goToInitEventTaskSet = () => goHrm(VASK.CREATE_EVENT_TASK_SET);
/**
 * Only builds the path, without opening it. The id goes through `pathSegment` because it becomes
 * part of the path itself.
 */
export const eventTaskSetPath = (initiationId: string) =>
  `${VASK.EVENT_TASK_SET_DETAIL}/${pathSegment(initiationId)}` as const;
export const goToEventTaskSetDetail = (initiationId: string) => goHrm(eventTaskSetPath(initiationId));
