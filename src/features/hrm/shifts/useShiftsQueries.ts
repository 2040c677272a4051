/*
 * Reads the shifts of the signed-in person or of a given employee for a range of days, and sends
 * check-ins, check-outs and bypasses. Both reads clean the answer inside the query function, so
 * the cache holds the finished list rather than the envelope.
 */
import { enabledIf, useHrmQuery, useHrmMutation, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { type HrmListEnvelope, unwrapHrmList } from '@/utils/hrm/hrmEnvelope';
import { onlyWithFields } from '@/utils/onlyWithFields';
import * as api from './shiftsApi';
import { shiftsKeys } from './shiftsKeys';

type Id = string | null | undefined;

/** Leaves out shifts without a date: they can't be shown on any day. */
const shiftsOf = ({ data }: { data: HrmListEnvelope<api.Shift> }) => onlyWithFields(unwrapHrmList(data), 'date');

/**
 * Needs both ends of the range; each range is cached under its own key.
 */
export const useMyShiftsQuery = (range: api.DayRange, options?: HrmReadOptions) =>
  useHrmQuery(
    shiftsKeys.myShifts(range),
    async () => shiftsOf(await api.listMyShifts(range)),
    enabledIf(range.from && range.to, options),
  );

/**
 * `employeeId!` relies on the condition below, which also asks for the id.
 */
export const useEmployeeShiftsQuery = (employeeId: Id, range: api.DayRange, options?: HrmReadOptions) =>
  useHrmQuery(
    shiftsKeys.employeeShifts(employeeId, range),
    async () => shiftsOf(await api.listEmployeeShifts(employeeId!, range)),
    enabledIf(employeeId && range.from && range.to, options),
  );

// The check-in screen has its own words for the service's refusals.
export const useCheckInMutation = () =>
  useHrmMutation(shiftsKeys.root, api.checkIn, { loadingText: 'Đang chấm công vào...', showToastError: false });
export const useCheckOutMutation = () =>
  useHrmMutation(shiftsKeys.root, api.checkOut, { loadingText: 'Đang chấm công ra...', showToastError: false });
/**
 * Both toasts are off here, so telling the outcome is up to the caller.
 */
export const useBypassMutation = () =>
  useHrmMutation(shiftsKeys.root, api.bypassAttendance, { showToastSuccess: false, showToastError: false });
