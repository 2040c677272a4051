import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { getProductFilterList, getProductUnitList } from '@/services/apis/productApi';
import { bestSellersAtHand, getBestSellerProducts, hasMenu, searchProducts } from '@/services/database/productDatabase';
import { useAppQuery } from '@/services/query/useAppQuery';
import { menuSyncState } from '../menu/menuSync';
import { type PickerProduct, toLocalProductPage, toPickerProduct } from './localProducts';
import { orderQueryKeys } from './orderQueryKeys';

type RestaurantId = number | string | null | undefined;

const SEARCH_WAIT = 300;
const nothing: PickerProduct[] = [];

/** When the menu was last downloaded. Stays the same while `list` has dishes, so that they aren't replaced. */
function useMenuArrival(list: PickerProduct[] | undefined) {
  const lastUpdate = useStore(menuSyncState, (state) => state.lastUpdate);
  const [arrival, setArrival] = useState(lastUpdate);
  if (!list?.length && arrival !== lastUpdate) setArrival(lastUpdate);
  return arrival;
}

/** The restaurant's best sellers, from the local menu. */
export function useBestSellerProductListQuery(restaurantId: RestaurantId) {
  const [list, setList] = useState(() =>
    restaurantId ? bestSellersAtHand({ restaurantId: String(restaurantId) })?.map(toPickerProduct) : undefined,
  );
  const isAtHand = useRef(!!list);
  const [isMenuMissing, setIsMenuMissing] = useState(false);
  const arrival = useMenuArrival(list);
  if (!restaurantId && list?.length) setList(undefined);

  useEffect(() => {
    if (!restaurantId) return;
    if (isAtHand.current) return void (isAtHand.current = false);
    let wanted = true;
    void getBestSellerProducts({ restaurantId: String(restaurantId) }).then((found) => {
      if (!wanted) return;
      setList(found.map(toPickerProduct));
      setIsMenuMissing(!hasMenu());
    });
    return () => void (wanted = false);
  }, [restaurantId, arrival]);

  const isLoading = !!restaurantId && !list;
  return { isLoading, data: toLocalProductPage(list ?? nothing, isLoading), isFromLocal: true, isMenuMissing };
}

/** The dishes that a search has found, and the text that was searched for. */
type Found = { list?: PickerProduct[]; keySearch?: string };
const noSearch: Found = { list: nothing };

/** Searches the restaurant's dishes in the local menu. The last list stays until the next one is there. */
export function useProductSearchQuery(restaurantId: RestaurantId, text: string, enabled = true) {
  const keySearch = text.trim();
  const searches = enabled && !!restaurantId && !!keySearch;
  const [found, setFound] = useState(searches ? {} : noSearch);
  const { list } = found;
  const arrival = useMenuArrival(list);
  if (!searches && found !== noSearch) setFound(noSearch);

  useEffect(() => {
    if (!searches) return;
    let wanted = true;
    const timer = setTimeout(async () => {
      const dishes = await searchProducts({ keySearch, restaurantId: String(restaurantId) });
      if (wanted) setFound({ list: dishes.map(toPickerProduct), keySearch });
    }, SEARCH_WAIT);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [searches, restaurantId, keySearch, arrival]);

  return {
    isLoading: !list,
    data: list && toLocalProductPage(list),
    isFromLocal: true,
    /** The list still belongs to an earlier text. */
    isOutdated: searches && found.keySearch !== keySearch,
  };
}

/** Keywords that fill the picker's search box when tapped. The menu sync writes the same cache entry. */
export const useProductFilterListQuery = () => useAppQuery(orderQueryKeys.productFilterList(), getProductFilterList);

/** @public */
export const useProductUnitListQuery = () => useAppQuery(orderQueryKeys.productUnitList(), getProductUnitList);
