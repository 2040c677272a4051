/*
 * Reads staff shifts and check-ins from the service: totals for a day, people grouped in sections,
 * and the shifts in a range of days. Each request sends its parameters unchanged as the query, so
 * their names and values must be those the service expects. The answer types allow for null and
 * missing fields, which callers have to handle.
 */
import { API_LAMBDA_ENDPOINTS } from './endpoints';
import type { FnbAnswer } from './fnbEnvelope';
import { apiClient } from './httpClients';
import { defaultTimeout } from './requestLimits';

type Id = number | string;
type Named = { id: Id; name: string };

/** Which people to list: those who have checked in, or the others. */
export enum ShiftType {
  /**
   * Sent as `status` by `getStaffShiftHistory`, so another number here would change the request.
   */
  checkedIn = 1,
  notCheckIn = 2,
}

// Days are "YYYY-MM-DD", times "HH:mm:ss" of the restaurant's clock.

export type RawShiftStatistics = {
  /**
   * Convert a count before adding to it: as a text, "3" + 1 would give "31".
   */
  total_checkin?: number | string | null;
  total_late_checkin?: number | string | null;
  total_un_checkin?: number | string | null;
};

export type RawStaffShift = {
  id: Id;
  user_id: Id;
  shift_name?: string | null;
  date: string;
  shift_latest_checkin_time?: string | null;
  shift_late_start_time?: string | null;
  shift_start_time?: string | null;
  shift_end_time?: string | null;
  user?: Named | null;
  shift?: (Named & { department?: Named | null }) | null;
  restaurant_id?: Id;
  restaurant_name?: string;
  /**
   * 0 is a valid coordinate, so a missing one must be recognised by null or undefined.
   */
  latitude?: number | null;
  longitude?: number | null;
  check_in_time?: string | null;
  check_out_time?: string | null;
};

/** Which fields a row has depends on the `ShiftType` that was asked for. */
export type RawShiftSection = {
  name: string;
  total?: number;
  user_list: {
    user_name: string;
    department_name?: string | null;
    check_in_time?: string | null;
    shift_name?: string | null;
    shift_start_time?: string | null;
    shift_end_time?: string | null;
  }[];
};

export type StaffShiftStatisticsParams = { date: string; restaurant_id: Id };
export const getStaffShiftStatistics = (params: StaffShiftStatisticsParams): FnbAnswer<RawShiftStatistics> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchStaffShiftStatistics(), { params, ...defaultTimeout });

/**
 * Here the first day is called `date`, whereas the shift list below calls it `startDate` and also
 * spells the restaurant's id differently. The two parameter objects can't be exchanged.
 */
export type StaffShiftHistoryParams = { date: string; endDate: string; restaurant_id: Id; status: ShiftType };
export const getStaffShiftHistory = (params: StaffShiftHistoryParams): FnbAnswer<RawShiftSection[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchStaffShiftHistory(), { params, ...defaultTimeout });

export type StaffShiftListParams = { startDate: string; endDate: string; restaurantId: Id };
export const getStaffShiftList = (params: StaffShiftListParams): FnbAnswer<RawStaffShift[]> =>
  apiClient.get(API_LAMBDA_ENDPOINTS.fetchStaffShiftList(), { params, ...defaultTimeout });
