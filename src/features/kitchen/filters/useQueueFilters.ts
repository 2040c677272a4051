import { useEffect, useState } from 'react';
import { goneWithPerson } from '@/stores/sessionData';
import { TINGED_FILTER_CATEGORY_ID } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct } from '../data/processProducts';
import {
  categoriesWithCount,
  type CategoryFilter,
  countOfOrderFilter,
  countTinged,
  filterByCategory,
  filterByOrder,
  ORDER_FILTER_NAMES,
  type OrderFilter,
  remainingCategoryFilter,
} from './queueFilters';

// The choices for each tab, kept while the app runs.
const orderFilters = new Map<string, OrderFilter>();
const categoryFilters = new Map<string, CategoryFilter>();
// Reset at sign-out: the next cook would not see the orders that the last one had hidden.
goneWithPerson(() => [orderFilters, categoryFilters].forEach((filters) => filters.clear()));

type Options = {
  tabKey: string;
  groups: readonly GroupedProcessProduct[];
  isProcessingTab: boolean;
  isKitchenEnabled: boolean;
};

/** A tab's filters, and the part of its queue that passes them. */
export function useQueueFilters({ tabKey, groups, isProcessingTab, isKitchenEnabled }: Options) {
  const [filterOrder, setFilterOrder] = useState(() => orderFilters.get(tabKey) ?? 0);
  const memoryKey = `${tabKey}_${filterOrder}`;
  const [category, setCategory] = useState(() => ({
    chosen: categoryFilters.get(memoryKey) ?? null,
    isToRemember: false,
  }));
  const chooseCategory = (chosen: CategoryFilter) => setCategory({ chosen, isToRemember: true });
  useEffect(() => {
    if (category.isToRemember) categoryFilters.set(memoryKey, category.chosen);
  }, [category, memoryKey]);

  const ofOrderFilter = filterByOrder(groups, filterOrder);
  const chips = isProcessingTab ? categoriesWithCount(ofOrderFilter) : [];
  const showTingedFilter = isProcessingTab && isKitchenEnabled;
  const tingedCount = showTingedFilter ? countTinged(ofOrderFilter) : 0;
  const filterCategory = isProcessingTab ? remainingCategoryFilter(category.chosen, chips, tingedCount) : null;
  // Forget a category that has gone, so that it isn't chosen again when it comes back.
  if (isProcessingTab && filterCategory !== category.chosen) chooseCategory(filterCategory);

  // Apply a category only if there are chips: otherwise nobody could see that it hides dishes, or choose another.
  const inForce = chips.length || tingedCount ? filterCategory : null;

  const chosen = [
    ORDER_FILTER_NAMES[filterOrder],
    inForce === TINGED_FILTER_CATEGORY_ID ? 'Đã ting' : chips.find(({ id }) => id === inForce)?.name,
  ].filter((name) => name !== undefined);

  return {
    /** The names of the filters that hide a part of the queue. */
    chosen,
    clear: () => {
      setFilterOrder(0);
      orderFilters.set(tabKey, 0);
      chooseCategory(null);
    },
    /** A name for the chosen filters: it changes with them. */
    view: `${filterOrder}_${inForce}`,
    displayed: filterByCategory(ofOrderFilter, inForce),
    orderType: {
      filterOrder,
      listNowLength: countOfOrderFilter(groups, 1),
      listDeliveryLength: countOfOrderFilter(groups, 2),
      onPressFilter: (id: 1 | 2, wasChosen: boolean) => {
        const next = wasChosen ? 0 : id;
        setFilterOrder(next);
        orderFilters.set(tabKey, next);
        // Not remembered: this would overwrite the category last chosen under the new order type.
        setCategory({ chosen: null, isToRemember: false });
      },
    },
    category: {
      isProcessingTab,
      categoriesWithCount: chips,
      filterCategory,
      onPressFilterCategory: (id: CategoryFilter, wasChosen: boolean) => chooseCategory(wasChosen ? null : id),
      showTingedFilter,
      isTingedFilterActive: filterCategory === TINGED_FILTER_CATEGORY_ID,
      tingedCount,
      onPressTingedFilter: () =>
        chooseCategory(filterCategory === TINGED_FILTER_CATEGORY_ID ? null : TINGED_FILTER_CATEGORY_ID),
    },
  };
}
