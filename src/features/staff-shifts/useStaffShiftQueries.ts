/*
 * Fetches attendance counts, shifts and shift history, and returns them already parsed. The three
 * hooks share a base that forms the query key from a name and the parameters, and that stays idle
 * while there are no parameters. Each fetch first unwraps the body, which may come in more than
 * one form, and then calls its parser.
 */
import {
  getStaffShiftHistory,
  getStaffShiftList,
  getStaffShiftStatistics,
  type RawShiftSection,
  type RawShiftStatistics,
  type RawStaffShift,
  type StaffShiftHistoryParams,
  type StaffShiftListParams,
  type StaffShiftStatisticsParams,
} from '@/services/apis/staffShiftApi';
import { useAppQuery } from '@/services/query/useAppQuery';
import { parseAndGroupStaffShiftList, parseShiftHistorySections, parseStaffShiftStatistics } from './staffShiftParsers';

/** Attendance changes all day, so it is refetched whenever a screen opens. Without parameters nothing is fetched. */
const useStaffShiftQuery = <Params extends object, Data>(
  name: string,
  params: Params | undefined,
  keyOf: (params: Params) => readonly unknown[],
  fetch: (params: Params) => Promise<Data>,
) =>
  useAppQuery([name, ...(params ? keyOf(params) : [null])], () => fetch(params!), {
    enabled: !!params,
    showLoading: true,
    refetchOnMount: 'always',
  });

export const useStaffShiftStatisticsQuery = (params?: StaffShiftStatisticsParams) =>
  useStaffShiftQuery(
    'staffShiftStatistics',
    params,
    ({ date, restaurant_id }) => [date, restaurant_id],
    async (asked) => {
      const { data: body } = await getStaffShiftStatistics(asked);
      // The counts may lie under `data` or be the body itself. An empty body gives null rather
      // than three zeros, so "no answer" stays distinct from "nobody".
      return body ? parseStaffShiftStatistics(body.data ?? (body as RawShiftStatistics)) : null;
    },
  );

export const useStaffShiftListQuery = (params?: StaffShiftListParams) =>
  useStaffShiftQuery(
    'staffShiftList',
    params,
    ({ startDate, endDate, restaurantId }) => [startDate, endDate, restaurantId],
    async (asked) => {
      // The array is either the content itself or one level deeper, under another `data`. With
      // neither, the parser gets null or undefined and returns an empty list.
      const content = (await getStaffShiftList(asked)).data?.data as
        RawStaffShift[] | { data?: RawStaffShift[] } | null;
      return parseAndGroupStaffShiftList(Array.isArray(content) ? content : content?.data);
    },
  );

export const useStaffShiftHistoryQuery = (params?: StaffShiftHistoryParams) =>
  useStaffShiftQuery(
    'staffShiftHistory',
    params,
    ({ date, endDate, restaurant_id, status }) => [date, endDate, restaurant_id, status],
    async (asked) => {
      const body = (await getStaffShiftHistory(asked)).data as RawShiftSection[] | { data?: RawShiftSection[] } | null;
      // The rows don't say which kind they are, so the status of this very request decides. It is
      // also part of the key, which keeps the two kinds apart.
      return parseShiftHistorySections(Array.isArray(body) ? body : body?.data, asked.status);
    },
  );
