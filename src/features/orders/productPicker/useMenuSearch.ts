import { useState } from 'react';
import { useStore } from 'zustand';
import { useDebounce } from '@/utils/useDebounce';
import type { PickerProduct } from '../data/localProducts';
import { menuSyncState } from '../menu/menuSync';
import { useBestSellerProductListQuery, useProductSearchQuery } from '../data/useProductQueries';

const TYPING_WAIT = 300;

/** What the picker lists: the best sellers, or what matches the typed text; nothing while that isn't known. */
export function useMenuSearch(restaurantId: number | null) {
  const [text, setText] = useState('');
  const searched = useDebounce(text, TYPING_WAIT);
  const bestSellers = useBestSellerProductListQuery(restaurantId);
  const found = useProductSearchQuery(restaurantId, searched, searched !== '');

  const isMenuComing = useStore(menuSyncState, (state) => state.syncing) && bestSellers.isMenuMissing;
  const isMenuMissing = bestSellers.isMenuMissing && !isMenuComing;

  const isSearching = text !== '';
  let products: PickerProduct[] | undefined;
  if (isMenuComing) products = undefined;
  else if (!isSearching) products = bestSellers.isLoading ? undefined : bestSellers.data.data;
  // Nobody reads that a dish can't be found before it has been looked for.
  else if (text === searched && !found.isOutdated) products = found.data?.data;
  return { text, setText, searched, isSearching, isMenuMissing, products };
}
