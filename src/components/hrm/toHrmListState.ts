import type { joinQueries } from '@/services/query/joinQueries';
import { type HrmListState, pullToRefresh } from './useHrmList';

type Joined = ReturnType<typeof joinQueries>;

const noPages = { hasMore: false, isComing: false, hasFailed: false, onLoadMore: () => {}, onRetry: () => undefined };

/**
 * For an `HrmList` whose rows are made of several queries. `state` joins those that the rows need, `pulled` those that
 * a pull fetches. `updatedAt` is always 0, so that a fetch without changes rerenders no rows: rows that show ages must
 * contain the time from which these are counted. After a failed fetch, old rows stay, but an empty list shows an error.
 */
export const toHrmListState = <Row>(rows: readonly Row[], state: Joined, pulled: Joined): HrmListState<Row> => ({
  ...state,
  isError: state.isError || (state.hasFailed && !rows.length),
  isPlaceholderData: false,
  records: [...rows],
  updatedAt: 0,
  isRefreshing: pulled.isRefreshing,
  nextPages: noPages,
  onPull: () => void pullToRefresh(pulled),
});
