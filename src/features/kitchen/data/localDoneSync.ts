import {
  removeIdsFromProcessProductCache,
  writeProcessProductCacheSafely,
} from '@/features/orders/data/kitchenListCache';
import { showToast } from '@/platform/toast';
import { isRefused } from '@/services/apis/fnbEnvelope';
import { syncLocalDoneItems } from '@/services/apis/orderApi';
import { useAuthStore } from '@/stores/useAuthStore';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const WAIT = 3000;
const RETRY_AFTER = [5000, 20_000, 45_000];
const REQUEST_LIMIT = 30_000;

const { processing } = PROCESS_PRODUCT_STATUS;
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
  const timer = setTimeout(() => limit.abort(), REQUEST_LIMIT);
  const { data: body } = await syncLocalDoneItems(request, limit.signal).finally(() => clearTimeout(timer));
  if (isRefused(body)) throw new Error(body.message ?? 'Refused');
  const accepted = body.data?.local_dones ?? [];
  // The other way round the dishes would show again in between.
  await writeProcessProductCacheSafely([processing.id], () =>
    removeIdsFromProcessProductCache(accepted, processing.id),
  );
  useLocalDoneItemsStore.getState().removeSynced(accepted);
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
    } catch {
      const delay = RETRY_AFTER[failures++];
      if (isStopped || delay === undefined) {
        if (!isStopped)
          showToast({
            type: 'danger',
            message: 'Lỗi đồng bộ. Vui lòng kiểm tra kết nối và thử lại.',
            duration: 4000,
          });
        return end(request.order_detail_ids);
      }
      isInFlight = false;
      retry = setTimeout(() => void runSync(), delay);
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
