import { useState } from 'react';
import { useStore } from 'zustand';
import { useDebounce } from '@/hooks/useDebounce';
import type { PickerProduct } from '../data/localProducts';
import { menuSyncState } from '../menu/menuSync';
import { useBestSellerProductListQuery, useProductSearchQuery } from '../data/useProductQueries';

const TYPING_WAIT = 300;

/** The dishes to list: the best sellers, or those that match the typed text. Undefined while they are being loaded. */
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
  // Undefined until this text has been searched: otherwise the list would say too early that no dish matches.
  else if (text === searched && !found.isOutdated) products = found.data?.data;
  return { text, setText, searched, isSearching, isMenuMissing, products };
}
