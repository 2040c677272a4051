/*
 * Tests the hooks that read dishes from the local menu, with the database mocked and the clock
 * faked. The search test follows one hook through a series of typed texts and checks the delay,
 * the kept list and the outdated flag. The best seller tests cover a list that is loaded later and
 * one that is in memory at once.
 */
import { act, renderHook } from '@testing-library/react-native';
import { bestSellersAtHand, getBestSellerProducts, searchProducts } from '@/services/database/productDatabase';
import type { MenuProduct } from '@/utils/transform/transformProduct';
import { useBestSellerProductListQuery, useProductSearchQuery } from './useProductQueries';

jest.mock('@/services/database/productDatabase');
jest.mock('@/services/apis/productApi');
const search = jest.mocked(searchProducts);
const bestSellers = jest.mocked(getBestSellerProducts);

const dish = (name: string, more: Partial<MenuProduct> = {}) =>
  ({ id: 1, name, price: 45000, priceDiscount: null, ...more }) as MenuProduct;
/**
 * Advancing asynchronously also lets promises settle, so `wait(0)` is enough for a mocked answer
 * to reach the hook's state.
 */
const wait = (milliseconds: number) => act(() => jest.advanceTimersByTimeAsync(milliseconds));

beforeEach(() => {
  jest.useFakeTimers();
  // Also removes mocked return values: without one, `bestSellersAtHand` returns undefined and the
  // hook has to load its list.
  jest.resetAllMocks();
});
afterEach(() => jest.useRealTimers());

test('a search starts when typing stops, and the old list stays until the new one has loaded', async () => {
  search.mockImplementation(async ({ keySearch }) => [dish(keySearch)]);
  const { result, rerender } = renderHook((text: string) => useProductSearchQuery(1, text), { initialProps: ' ph' });
  const names = () => result.current.data?.data.map(({ name }) => name);
  expect([result.current.isLoading, names()]).toEqual([true, undefined]);
  await wait(200);
  rerender('phở ');
  // The first text was given up after 200 ms and the delay began anew. At 499 ms in all there is
  // still no search, and one ms later a single one for the trimmed text.
  await wait(299);
  expect(search).not.toHaveBeenCalled();
  await wait(1);
  expect(search.mock.calls).toEqual([[{ keySearch: 'phở', restaurantId: '1' }]]);
  expect(names()).toEqual(['phở']);

  // A slow answer to an older text is dropped.
  search.mockImplementationOnce(() => new Promise((done) => setTimeout(() => done([dish('cũ')]), 500)));
  // This search starts after 300 ms and would answer 500 ms later. The next text comes right when
  // it starts and has its own answer after 300 ms, so 'cũ' arrives last and would replace the
  // right list if it weren't dropped.
  rerender('bún');
  await wait(300);
  expect([result.current.isLoading, result.current.isOutdated, names()]).toEqual([false, true, ['phở']]);
  rerender('bún bò');
  await wait(1000);
  expect([result.current.isOutdated, names()]).toEqual([false, ['bún bò']]);
  rerender('  ');
  // A blank text empties the list at once, without the delay.
  expect([result.current.isOutdated, names()]).toEqual([false, []]);
  // An empty list doesn't mean "no match" here: the search for this text hasn't finished.
  rerender('bún bò');
  expect([result.current.isOutdated, names()]).toEqual([true, []]);
});

test('best sellers are those of the restaurant, with the discounted price if there is one', async () => {
  const productUnit = { id: 4, name: 'Kg', type: '2' };
  // A discount of 39000 replaces the price of 45000, while a discount of 0 counts as none.
  bestSellers.mockResolvedValue([
    dish('Tôm', { priceDiscount: 39000, productUnit }),
    dish('Lẩu', { priceDiscount: 0 }),
  ]);
  const { result, rerender } = renderHook((id: number | undefined) => useBestSellerProductListQuery(id), {
    initialProps: undefined as number | undefined,
  });
  // Without a restaurant there is nothing to wait for, so the hook must not report loading.
  expect(result.current).toMatchObject({ isLoading: false, data: { data: [], requesting: false } });
  rerender(3);
  expect(result.current).toMatchObject({ isLoading: true, data: { requesting: true } });
  await wait(0);
  expect(bestSellers.mock.calls).toEqual([[{ restaurantId: '3' }]]);
  expect(result.current.data).toMatchObject({ total: 2, canLoadMore: false, requesting: false });
  expect(result.current.data.data).toMatchObject([
    { price: 39000, unitName: 'Kg', unit: { canDecimal: true } },
    { price: 45000 },
  ]);
});

test('best sellers from a menu in memory are there at the first render', () => {
  jest.mocked(bestSellersAtHand).mockReturnValue([dish('Tôm')]);
  const { result } = renderHook(() => useBestSellerProductListQuery(3));
  expect(result.current).toMatchObject({ isLoading: false, data: { data: [{ name: 'Tôm' }] } });
  // The effect skips its first run when the list was there from the start.
  expect(bestSellers).not.toHaveBeenCalled();
});
