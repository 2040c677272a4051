import { toIdSet } from '@/features/orders/data/kitchenGroups';
import { AutoTransferCalculator, type AutoTransferPlan, type AutoTransferSettings } from './AutoTransferCalculator';
import { AutoTransferExecutor, type AutoTransferResult, toBatches } from './AutoTransferExecutor';
import { withoutPending } from '../queue/groupCopies';
import type { GroupedProcessProduct } from '../data/processProducts';
import type { StatusChange } from '../data/statusChanges';

type WatchedList = {
  data?: GroupedProcessProduct[];
  dataUpdatedAt: number;
  isFetching: boolean;
  error: unknown;
};
export type AutoTransferInput = {
  enabled: boolean;
  processingQuery: WatchedList;
  waitingQuery: WatchedList;
  settings: AutoTransferSettings;
};
export type AutoTransferState = {
  status: 'idle' | 'calculating' | 'transferring' | 'error';
  plan?: AutoTransferPlan;
  error?: unknown;
  result?: AutoTransferResult;
};

const LOCKED_FOR = 500;
/** A line that couldn't be moved is not tried again for this many milliseconds. */
const SHUNNED_FOR = 60_000;

const nothingMoved: AutoTransferResult = {
  success: true,
  totalTransferred: 0,
  totalFailed: 0,
  successfulBatches: [],
  failedBatches: [],
};

/** Moves waiting lines into preparation up to the target, after each change of the lists, one transfer at a time. */
export function createAutoTransfer(
  mutate: (change: StatusChange) => Promise<unknown>,
  show: (state: AutoTransferState) => void,
  /** Fetches both lists. Resolves to false if one of them failed. */
  fetchLists: () => Promise<boolean>,
) {
  let state: AutoTransferState = { status: 'idle' };
  const setState = (next: AutoTransferState) => show((state = next));
  let isLocked = false;
  let isStopped = false;
  let release: ReturnType<typeof setTimeout> | undefined;
  let nextTry: ReturnType<typeof setTimeout> | undefined;
  let known = { processing: 0, waiting: 0 };
  const failedAt = new Map<string, number>();

  function shunnedIds(): string[] {
    for (const [id, at] of failedAt) if (performance.now() - at >= SHUNNED_FOR) failedAt.delete(id);
    return [...failedAt.keys()];
  }

  /** Fetches the lists again later, to start another try: in a quiet hour they wouldn't change by themselves. */
  function tryAgainLater(): void {
    clearTimeout(nextTry);
    if (isStopped) return;
    nextTry = setTimeout(async () => {
      if (!(await fetchLists())) tryAgainLater();
    }, SHUNNED_FOR);
  }

  function plan({ processingQuery, waitingQuery, settings }: AutoTransferInput): AutoTransferPlan | undefined {
    setState({ ...state, status: 'calculating' });
    try {
      const made = AutoTransferCalculator.calculate({
        processingData: processingQuery.data,
        waitingData: withoutPending(waitingQuery.data ?? [], shunnedIds()),
        settings,
      });
      setState({ ...state, status: 'idle', plan: made });
      return made;
    } catch (error) {
      setState({ ...state, status: 'error', error });
      return undefined;
    }
  }

  async function transfer({ mainKitchen, subKitchen }: AutoTransferPlan, waiting: GroupedProcessProduct[]) {
    if (isLocked) throw new Error('Transfer already in progress');
    isLocked = true;
    setState({ ...state, status: 'transferring', plan: undefined, error: undefined });
    try {
      const items = [...mainKitchen, ...subKitchen];
      const waitingIds = toIdSet(waiting.flatMap(({ products }) => products.map(({ id }) => id)));
      if (!items.some(({ orderDetailId }) => waitingIds.has(String(orderDetailId)))) {
        isLocked = false;
        return setState({ ...state, status: 'idle', result: nothingMoved });
      }
      const result = await AutoTransferExecutor.execute(toBatches(items), mutate);
      for (const { orderDetailIds } of result.failedBatches)
        for (const id of orderDetailIds) failedAt.set(String(id), performance.now());
      if (!result.success) tryAgainLater();
      setState({ ...state, status: 'idle', result });
      if (!isStopped) release = setTimeout(() => (isLocked = false), LOCKED_FOR);
    } catch (error) {
      isLocked = false;
      setState({ ...state, status: 'error', error });
      throw error;
    }
  }

  return {
    isAutoTransferring: () => isLocked,
    /** Call this after each change of `enabled` or of a list's query. */
    evaluate(input: AutoTransferInput): void {
      const { enabled, processingQuery: processing, waitingQuery: waiting } = input;
      if (!enabled || state.status !== 'idle' || isLocked) return;
      // Any other time means new data, even an earlier one: the device's clock may have been set back.
      if (processing.dataUpdatedAt === known.processing && waiting.dataUpdatedAt === known.waiting) return;
      if ([processing, waiting].some(({ isFetching, error }) => isFetching || error)) return;
      known = { processing: processing.dataUpdatedAt, waiting: waiting.dataUpdatedAt };
      const made = plan(input);
      if (made?.shouldTransfer) transfer(made, waiting.data ?? []).catch(() => {});
    },
    /** Returns a function that stops the timers. A transfer in progress still sends all its orders. */
    start() {
      isStopped = false;
      return () => {
        isStopped = true;
        clearTimeout(release);
        clearTimeout(nextTry);
        isLocked = false;
      };
    },
  };
}
