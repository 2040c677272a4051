/*
 * Sends the chosen lines to the service as status changes, one request per order. `toBatches`
 * groups the lines first; `execute` then awaits each batch in turn through `executeWithRetry` and
 * sorts it into successes or failures. A refusal, a timeout and a rejected request all end up as a
 * thrown error, so `execute` has a single failure path and resolves with a result instead of
 * rejecting.
 */
import { type FnbEnvelope, isRefused } from '@/services/apis/fnbEnvelope';
import { PROCESS_PRODUCT_GROUPBY, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { withTimeout } from '@/utils/withTimeout';
import type { AutoTransferItem } from './AutoTransferCalculator';
import type { StatusChange } from '../data/statusChanges';

type Id = number | string;

/** The chosen lines of one order. */
export type AutoTransferBatch = { orderId: Id; orderDetailIds: Id[] };
export type AutoTransferResult = {
  success: boolean;
  /**
   * Both totals count lines, not orders: a failed order with three lines adds 3 to `totalFailed`.
   */
  totalTransferred: number;
  totalFailed: number;
  successfulBatches: AutoTransferBatch[];
  failedBatches: (AutoTransferBatch & { error: unknown; retryCount: number })[];
};
type Mutate = (change: StatusChange) => Promise<unknown>;

/**
 * Counts the tries after the first one, so 0 means each batch is sent once.
 */
const MAX_RETRIES: number = 0;
const RETRY_DELAY_MS = 1000;
const REQUEST_TIMEOUT_MS = 30_000;

const sleep = (ms: number) => new Promise((resolve) => setTimeout(resolve, ms));

/** Throws if the answer is a refusal: the service sends refusals with a success status. */
function checkAccepted(answer: unknown): void {
  // An empty or non-object answer carries no refusal to read, so it passes as accepted.
  if (!answer || typeof answer !== 'object') return;
  // Accepts the envelope either directly or wrapped in `data`, as in an HTTP client's response.
  const body = (('data' in answer && answer.data) || answer) as FnbEnvelope<unknown>;
  if (isRefused(body)) throw new Error(body.message || 'Mutation failed');
}

function httpStatus(error: unknown): number | undefined {
  const failure = error as { response?: { status?: number }; status?: number; statusCode?: number } | null;
  return failure?.response?.status ?? failure?.status ?? failure?.statusCode;
}

async function executeWithRetry(batch: AutoTransferBatch, mutate: Mutate, attempt: number): Promise<void> {
  try {
    const change = {
      order_id: batch.orderId,
      order_detail_ids: batch.orderDetailIds,
      status: PROCESS_PRODUCT_STATUS.processing.id,
      type: PROCESS_PRODUCT_GROUPBY.byOrder.id,
    };
    checkAccepted(await withTimeout(REQUEST_TIMEOUT_MS, () => mutate(change), 'Request timeout'));
  } catch (error) {
    const status = httpStatus(error);
    // 403 and 404 are rethrown at once whatever the retry limit, since repeating the same request
    // would hardly change them.
    if (status === 403 || status === 404 || attempt >= MAX_RETRIES) throw error;
    // The wait doubles with each attempt, counted from 0: 1000 ms, then 2000 ms, then 4000 ms, as
    // far as `MAX_RETRIES` allows.
    await sleep(RETRY_DELAY_MS * 2 ** attempt);
    return executeWithRetry(batch, mutate, attempt + 1);
  }
}

/** Sends one order after the other; a failed one doesn't hold back the rest. */
async function execute(batches: AutoTransferBatch[], mutate: Mutate): Promise<AutoTransferResult> {
  const result: AutoTransferResult = {
    success: true,
    totalTransferred: 0,
    totalFailed: 0,
    successfulBatches: [],
    failedBatches: [],
  };
  for (const batch of batches) {
    try {
      await executeWithRetry(batch, mutate, 0);
      result.totalTransferred += batch.orderDetailIds.length;
      result.successfulBatches.push(batch);
    } catch (error) {
      result.success = false;
      result.totalFailed += batch.orderDetailIds.length;
      result.failedBatches.push({ ...batch, error, retryCount: MAX_RETRIES });
    }
  }
  return result;
}

export const AutoTransferExecutor = { MAX_RETRIES, RETRY_DELAY_MS, REQUEST_TIMEOUT_MS, execute, executeWithRetry };

/** Makes one batch of each order's lines, in the sequence in which they were chosen. */
export function toBatches(items: readonly AutoTransferItem[]): AutoTransferBatch[] {
  const batches = new Map<string, AutoTransferBatch>();
  for (const { orderId, orderDetailId } of items) {
    // Keys are strings so that the ids 1 and '1' share a batch. The map keeps insertion order, so
    // orders go out in the order of their first chosen line.
    const batch = batches.get(String(orderId)) ?? { orderId, orderDetailIds: [] };
    batches.set(String(orderId), batch);
    if (!batch.orderDetailIds.includes(orderDetailId)) batch.orderDetailIds.push(orderDetailId);
  }
  return [...batches.values()];
}
