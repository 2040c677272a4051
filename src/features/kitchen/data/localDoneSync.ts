import {
  removeIdsFromProcessProductCache,
  writeProcessProductCacheSafely,
} from '@/features/orders/data/kitchenListCache';
import { showToast } from '@/platform/toast';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { syncLocalDoneItems } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { isRefusal } from '@/utils/isRefusal';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { rememberFinishedLines } from './localStatusChanges';

const WAIT = 3000;
const RETRY_AFTER = [5000, 20_000, 45_000];
/** After the last retry the cook sees a message; from then on the sync is repeated silently at this interval. */
const GO_ON_AFTER = 45_000;
const REQUEST_TIMEOUT = 30_000;

const { processing } = PROCESS_PRODUCT_STATUS;

class Refusal extends Error {}

/** Whether the service has refused: another try would be refused, too. */
const isRefusedSync = (error: unknown): boolean => error instanceof Refusal || isRefusal(error);

const pendingIds = () => useLocalDoneItemsStore.getState().getPending();

/** The request for all pending dishes, or null if there are none, nobody is signed in or no restaurant is known. */
function nextRequest() {
  const { isLoggedIn, restaurantList } = useAuthStore.getState();
  const order_detail_ids = pendingIds();
  const restaurant_ids = (restaurantList ?? []).map(({ id }) => Number(id)).filter(Boolean);
  if (!isLoggedIn || !order_detail_ids.length || !restaurant_ids.length) return null;
  return { order_detail_ids, restaurant_ids, date: new Date().toISOString().slice(0, 10) };
}

async function send(request: NonNullable<ReturnType<typeof nextRequest>>): Promise<void> {
  const limit = new AbortController();
  const timer = setTimeout(() => limit.abort(), REQUEST_TIMEOUT);
  rememberFinishedLines(request.order_detail_ids);
  const { data: body } = await syncLocalDoneItems(request, limit.signal).finally(() => clearTimeout(timer));
  if (isRefused(body)) throw new Refusal(body.message);
  const accepted = body.data?.local_dones ?? [];
  // Remove them from the cached list first: no longer pending, they would show again for a moment.
  await writeProcessProductCacheSafely([processing.id], () =>
    removeIdsFromProcessProductCache(accepted, processing.id),
  );
  useLocalDoneItemsStore.getState().removeSynced(accepted);
}

/** Sends the pending dishes once, before a sign-out: the guests' bill waits for them. On failure they stay pending. */
export async function sendFinishedDishes(): Promise<void> {
  const request = nextRequest();
  if (request) await send(request);
}

/**
 * Reports the dishes finished on this device to the service: shortly after the last one, all pending dishes in one
 * request, one request at a time. They are sent even if quick completion has been turned off since.
 */
export function createLocalDoneSync(setIsSyncing: (isSyncing: boolean) => void) {
  let waiting: ReturnType<typeof setTimeout> | undefined;
  let retry: ReturnType<typeof setTimeout> | undefined;
  let isInFlight = false;
  let isStopped = false;
  let failures = 0;

  function schedule(): void {
    if (isStopped || !useAuthStore.getState().isLoggedIn) return;
    clearTimeout(waiting);
    waiting = setTimeout(() => {
      failures = 0;
      void runSync();
    }, WAIT);
  }

  /** Ends a request. Dishes finished during it need another one: their timer found this request in progress. */
  function end(carried: readonly (number | string)[]): void {
    isInFlight = false;
    if (isStopped) return;
    setIsSyncing(false);
    if (pendingIds().some((id) => !carried.includes(id))) schedule();
  }

  async function runSync(): Promise<void> {
    if (isInFlight || isStopped) return;
    clearTimeout(retry);
    const request = nextRequest();
    if (!request) return setIsSyncing(false);
    isInFlight = true;
    setIsSyncing(true);
    try {
      await send(request);
      failures = 0;
      end(request.order_detail_ids);
    } catch (error) {
      if (isStopped) return end(request.order_detail_ids);
      const delay = RETRY_AFTER[failures++];
      if (delay !== undefined) isInFlight = false;
      else {
        if (failures === RETRY_AFTER.length + 1)
          showToast({
            type: 'danger',
            message: 'Lỗi đồng bộ. Vui lòng kiểm tra kết nối và thử lại.',
            duration: 4000,
          });
        end(request.order_detail_ids);
        if (isRefusedSync(error)) return;
      }
      retry = setTimeout(() => void runSync(), delay ?? GO_ON_AFTER);
    }
  }

  return {
    schedule,
    runSync,
    addPendingAndSchedule(ids: readonly (number | string)[]): void {
      useLocalDoneItemsStore.getState().addPending(ids);
      schedule();
    },
    /** Returns a function that stops the timers. A request in progress still completes, and its result counts. */
    start() {
      isStopped = false;
      return () => {
        isStopped = true;
        clearTimeout(waiting);
        clearTimeout(retry);
      };
    },
  };
}
