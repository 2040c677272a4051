import type { joinQueries } from '@/services/query/joinQueries';
import { type HrmListState, pullToRefresh } from './useHrmList';

type Joined = ReturnType<typeof joinQueries>;

const noPages = { hasMore: false, isComing: false, hasFailed: false, onLoadMore: () => {}, onRetry: () => undefined };

/**
 * Rows that a screen has made of several queries, for an `HrmList`. `state` joins what they need; `pulled` what a pull
 * fetches. The rows bring their own times along: a load without news draws none again. Rows outlive a failed fetch; that
 * there are none doesn't.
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
