/*
 * Reads the shift sessions and the closing ledger, and asks for a bulk cancellation from the
 * closing screen. Both queries share `whenOld`, so mounting refetches them just when their data is
 * stale.
 */
import { enabledIf, useHrmDetailQuery, useHrmListQuery, type HrmReadOptions } from '@/services/hrm/hrmRequest';
import { cuoiCaKhepVaBanGiaoKeys as keys } from '../vaskKeys';
import { getShiftClosingLedger, getShiftSessions, type LedgerOf, type ShiftSessionsOf } from './operationsApi';
import { requestBulkCancel } from './reviewApi';
import { recordOf, useVaskMutation, type VaskWriteOptions } from './useVaskMutation';

// The closing of shifts. The previous store's or day's data stay while new ones load: check `isPlaceholderData`.

const whenOld = { refetchOnMount: true } as const;

/**
 * `of!` relies on `enabledIf` receiving a falsy value while `of` is missing, which keeps the fetch
 * from running.
 */
export const useShiftSessionsQuery = (of?: ShiftSessionsOf, enabled = true, options?: HrmReadOptions) =>
  useHrmListQuery(keys.sessions(of), () => getShiftSessions(of!), { ...whenOld, ...enabledIf(of && enabled, options) });

export const useShiftClosingLedgerQuery = (of?: LedgerOf, enabled = true, options?: HrmReadOptions) =>
  useHrmDetailQuery(keys.ledger(of), () => getShiftClosingLedger(of!), {
    ...whenOld,
    ...enabledIf(of && enabled, options),
  });

/**
 * Resolves to the new request itself, or null, and marks the closing data as stale.
 */
export const useRequestBulkCancelMutation = (options?: VaskWriteOptions) =>
  useVaskMutation(recordOf(requestBulkCancel), () => [keys.root], options);
