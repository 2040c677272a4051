/*
 * Draws one tab of the queue. The tab's statuses drive one query, a second one adds the tinged
 * dishes while the kitchen is enabled and this is the processing tab, and the merged groups pass
 * through the filters before the list shows them. The grouping comes from the settings store, and
 * the picked lines lie in another store that an effect here keeps in step with the displayed
 * groups. Manual refreshes, retries after a failure and returns to the foreground all reload
 * through the same function, so both queries stay together.
 */
import { memo, type PropsWithChildren, useDeferredValue, useEffect, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSteadyTaps } from '@/components/steadyTaps';
import { showToast } from '@/platform/toast';
import { whileLoading } from '@/services/query/whileLoading';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { PROCESS_PRODUCT_GROUPBY, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { useAppState } from '@/hooks/useAppState';
import { ChosenFilters } from '../filters/ChosenFilters';
import { FilterBar } from '../filters/FilterBar';
import { FilterCategory } from '../filters/FilterCategory';
import { useIsKitchenEnabled } from '../data/kitchenMode';
import { mergeTingedGroups } from '../data/mergeTingedGroups';
import { outdatedPicks } from './picks';
import { useProcessProductContext } from './ProcessProductContext';
import { ProcessProductList, type QueueScroller } from './ProcessProductList';
import { QueueFailure } from './QueueFailure';
import { queuePlaces, QueueTapsContext } from '../lines/queueTaps';
import { useIsLowScreen } from './useIsLowScreen';
import type { PreparationTab } from './usePreparationBadges';
import { useProcessProductList } from '../data/useProcessProductQueries';
import { useFiltersFold } from '../filters/useFiltersFold';
import { useQueueFilters } from '../filters/useQueueFilters';

const { byOrder, byProduct } = PROCESS_PRODUCT_GROUPBY;
/**
 * This list and the one below stand outside the component, so each render hands on the same
 * arrays.
 */
const groupings = [byOrder, byProduct];
const tingedStatus = [PROCESS_PRODUCT_STATUS.tinged.id];

type Props = { item: Pick<PreparationTab, 'key' | 'statusList'>; isActive?: boolean };

/** One tab of the queue: its filters, and the dishes that pass them. */
export const ProcessProductPagerView = memo(
  ({ item: { statusList } }: Props) => {
    // Names the tab by its statuses: [1, 2] becomes "1,2". Pick lists are stored under this name
    // plus an underscore, which keeps a tab "1" from claiming the lists of "1,2" or "11".
    const tabKey = statusList.join(',');
    const isProcessingTab = (statusList as readonly number[]).includes(PROCESS_PRODUCT_STATUS.processing.id);
    const isKitchenEnabled = useIsKitchenEnabled();
    // A stored value other than byProduct's id counts as grouping by order. The selector returns
    // one of two constants, so other changes in the store don't rerender the page.
    const groupBy = useProcessAssistantSettingsStore((state) => (state.groupBy === byProduct.id ? byProduct : byOrder));
    const updateSettings = useProcessAssistantSettingsStore((state) => state.update);
    const { isSyncing, retrySync } = useProcessProductContext();

    const showsTinged = isProcessingTab && isKitchenEnabled;
    const queue = useProcessProductList({
      statusList,
      groupBy,
      enabled: statusList.length > 0,
      excludePendingIds: isProcessingTab,
    });
    // Hooks must run on every render, so this query is switched off by its flag instead of being
    // skipped.
    const tinged = useProcessProductList({ statusList: tingedStatus, groupBy, enabled: showsTinged });
    // Stays undefined until the queue's own data is there, even if the tinged dishes arrive first.
    // In the other order, the queue is merged with undefined and doesn't wait.
    const groups = queue.data && showsTinged ? mergeTingedGroups(queue.data, tinged.data) : queue.data;
    const { isOpen: showsFilters } = useFiltersFold();
    const { view, displayed, orderType, category, chosen, clear } = useQueueFilters({
      tabKey,
      groups: groups ?? [],
      isProcessingTab,
      isKitchenEnabled,
    });

    // Unpick lines that a filter hides or another device has moved: picked lines are left out of announcements.
    const isKnown = !!groups;
    useEffect(() => {
      if (!isKnown) return;
      const { listPickMap, setListPick, clearListPick } = useProcessSelectionStore.getState();
      for (const [key, left] of outdatedPicks(listPickMap, tabKey, displayed))
        if (left.length) setListPick(key, left);
        else clearListPick(key);
    }, [isKnown, displayed, tabKey]);

    const scroller = useRef<QueueScroller>(null);
    // Changes only with the grouping or the view. New dishes alone leave it as it is, so they
    // don't send the list back to the top.
    const choice = `${groupBy.id}_${view}`;
    const isMisplacedTap = useSteadyTaps(choice, queuePlaces(displayed));
    // The ref is empty while the failure message stands in the list's place, hence the optional
    // call.
    useEffect(() => scroller.current?.scrollToOffset({ offset: 0, animated: false }), [choice]);

    // Leaves the tinged query out while it is switched off, so a reload doesn't ask for dishes
    // that the tab won't show.
    const refetch = () => Promise.all([queue.refetch(), ...(showsTinged ? [tinged.refetch()] : [])]);
    useAppState({
      onGoForeground: () => {
        // On the processing tab, a running sync holds the reload back; the other tabs reload
        // regardless. The retry below is called in either case.
        if (!isProcessingTab || !isSyncing) void refetch();
        if (isProcessingTab) retrySync();
      },
    });
    // Unlike the return to the foreground, this reloads even during a sync, shows a loading text
    // and reports a failure.
    const refresh = async () => {
      if (isProcessingTab) retrySync();
      // Failures are read from the answers: one failed query of the two is enough for the toast.
      const answers = await whileLoading('Đang tải...', refetch);
      if (answers.some(({ isError }) => isError))
        showToast({ type: 'danger', message: 'Chưa tải được danh sách món. Kiểm tra kết nối rồi thử lại.' });
    };

    // Rerender the dishes first: the filters' counts may follow a frame later.
    const filters = useDeferredValue(
      showsFilters ? (
        <FilterRows>
          <FilterBar
            {...orderType}
            groupByList={groupings}
            groupBy={groupBy}
            onChangeFilterCb={({ id }) => void updateSettings({ groupBy: id })}
            isSyncing={isSyncing}
            isProcessingTab={isProcessingTab}
            onManualRefresh={() => void refresh()}
          />
          <FilterCategory key={`${tabKey}_${orderType.filterOrder}`} {...category} />
        </FilterRows>
      ) : (
        <ChosenFilters names={chosen} onClear={clear} />
      ),
    );

    // The failure message needs both an error and no groups at all: if a reload fails, the dishes
    // loaded earlier stay on screen. During the first load the list gets undefined and not an
    // empty array, which keeps "not known yet" apart from "no dishes".
    return (
      <View style={styles.page}>
        {filters}
        {!groups && queue.isError ? (
          <QueueFailure onRetry={() => void refresh()} />
        ) : (
          <QueueTapsContext value={isMisplacedTap}>
            <ProcessProductList
              groupBy={groupBy}
              filteredDisplayList={groups && displayed}
              tabKey={tabKey}
              listRef={scroller}
            />
          </QueueTapsContext>
        )}
      </View>
    );
  },
  // The page doesn't show its tab's badge, so a new badge needn't rerender it.
  (before, after) => before.item.key === after.item.key,
);
// The component inside memo is an arrow function without a name, so developer tools need this one.
ProcessProductPagerView.displayName = 'ProcessProductPagerView';

/** Shows the rows below one another, or on low screens side by side in one row that scrolls. */
const FilterRows = ({ children }: PropsWithChildren) =>
  useIsLowScreen() ? (
    <ScrollView horizontal showsHorizontalScrollIndicator={false} style={styles.filters}>
      {children}
    </ScrollView>
  ) : (
    children
  );

/**
 * A ScrollView grows by default; without flexGrow 0 the filter row would take height from the
 * dishes.
 */
const styles = StyleSheet.create({ page: { flex: 1 }, filters: { flexGrow: 0 } });
