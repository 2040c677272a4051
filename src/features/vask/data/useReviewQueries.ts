import type { QueryKey } from '@tanstack/react-query';
import { type HrmReadOptions, enabledIf, useHrmListQuery } from '@/services/hrm/hrmRequest';
import { congViecCuaCaKeys, cuoiCaKhepVaBanGiaoKeys, dongNghiemThuVaHuyKeys as keys } from '../vaskKeys';
import * as api from './reviewApi';
import { useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// What managers accept, cancel and decide. While a store's list loads, that of the previous store is not shown: the
// manager would decide on the wrong tasks.

const always = { refetchOnMount: 'always', keepData: false } as const;

export const useApprovalQueueQuery = (params?: { locationId?: string }, enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(keys.approvalQueue(params), () => api.getApprovalQueue(params?.locationId), {
    ...always,
    ...enabledIf(enabled, options),
  });

export const usePendingBulkCancelRequestsQuery = (storeId?: string, enabled = true) =>
  useHrmListQuery(
    keys.bulkCancelRequests(storeId),
    () => api.getBulkCancelRequests({ locationId: storeId!, status: 'cho_duyet' }),
    { ...always, ...enabledIf(storeId && enabled) },
  );

export const usePendingDeadlineExtensionRequestsQuery = (storeId?: string, enabled = true) =>
  useHrmListQuery(
    keys.deadlineExtensionRequests(storeId),
    () => api.getDeadlineExtensionRequests({ locationId: storeId!, status: 'cho_duyet' }),
    { ...always, ...enabledIf(storeId && enabled) },
  );

const lists = () => [keys.root];
/** Accepted and cancelled tasks also leave the dispatch, and move to another section of the shift's ledger. */
export const reviewChanged = [keys.root, congViecCuaCaKeys.shiftDispatchRoot, cuoiCaKhepVaBanGiaoKeys.root];
const listsAndDispatch = () => reviewChanged;

export const useConcludeApprovalMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.concludeApproval, listsAndDispatch, options);
export const useCancelTaskMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.cancelTask, ({ taskId }) => [...reviewChanged, keys.taskDetail(taskId)], options);
export const useDecideRemediationCancelMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.decideRemediationCancel, ({ taskId }) => [...reviewChanged, keys.taskDetail(taskId)], options);
/** `changed`: the cache keys to invalidate. The screens of an event pass their own. */
export const useDecideCascadedTaskMutation = (
  changed: readonly QueryKey[] = reviewChanged,
  options?: VaskWriteOptions,
) => useVaskMutation(api.decideCascadedTask, () => changed, options);
export const useDecideBulkCancelRequestMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.decideBulkCancelRequest, listsAndDispatch, options);
export const useDecideBulkCancelTaskMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.decideBulkCancelTask, listsAndDispatch, options);
export const useCreateDeadlineExtensionRequestMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.createDeadlineExtensionRequest, lists, options);
export const useDecideDeadlineExtensionRequestMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(api.decideDeadlineExtensionRequest, lists, options);
