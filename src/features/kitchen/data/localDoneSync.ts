import {
  removeIdsFromProcessProductCache,
  writeProcessProductCacheSafely,
} from '@/features/orders/data/kitchenListCache';
import { showToast } from '@/platform/toast';
import type { ApiError } from '@/services/apis/apiErrors';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { syncLocalDoneItems } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { rememberFinishedLines } from './localStatusChanges';

const WAIT = 3000;
const RETRY_AFTER = [5000, 20_000, 45_000];
/** Once the cook has been told, it goes on quietly. */
const GO_ON_AFTER = 45_000;
const REQUEST_TIMEOUT = 30_000;

const { processing } = PROCESS_PRODUCT_STATUS;

class Refusal extends Error {}

/** The service has answered that it won't: asked again, it would say the same. */
function isAnswer(error: unknown): boolean {
  const status = (error as Partial<ApiError> | null)?.error_code ?? 0;
  return error instanceof Refusal || (status >= 400 && status < 500);
}

const pendingIds = () => useLocalDoneItemsStore.getState().getPending();

/** What there is to tell the service now; nothing before it is known whose restaurants these are. */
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
  // The other way round the dishes would show again in between.
  await writeProcessProductCacheSafely([processing.id], () =>
    removeIdsFromProcessProductCache(accepted, processing.id),
  );
  useLocalDoneItemsStore.getState().removeSynced(accepted);
}

/** One try for whoever leaves this device: the guests' bill waits for these dishes. What fails stays pending. */
export async function sendFinishedDishes(): Promise<void> {
  const request = nextRequest();
  if (request) await send(request);
}

/**
 * Tells the service of the dishes that were finished on this device: a little after the last one, one request at a
 * time, all that are pending in each. Turning quick completion off doesn't keep back what is pending.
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

  /** Ids that came during a request have seen their own start pass by. */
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
        if (isAnswer(error)) return;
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
    /** Answers how to stop. A request under way still ends, and what it achieves counts. */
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
