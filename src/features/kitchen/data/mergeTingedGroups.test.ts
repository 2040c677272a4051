/*
 * Checks how lines to assemble join the queue: their place, the order of groups, totals and the
 * reuse of objects. The helpers build small groups and reduce results to names and line ids.
 */
import { mergeTingedGroups } from './mergeTingedGroups';
import type { GroupedProcessProduct, ProcessProduct } from './processProducts';

const line = (id: number, at: string | null = null) =>
  ({ id, processRequestedAt: at && `2024-05-01 ${at}:00`, quantity: '1.5' }) as ProcessProduct;
const group = (key: string, order_id: number, ...products: ProcessProduct[]): GroupedProcessProduct => ({
  key,
  order_id,
  products,
});
const ids = (groups: GroupedProcessProduct[]) =>
  groups.map(({ key, order_id, products }) => [`${key}/${order_id}`, ...products.map(({ id }) => id)]);

test('lines to assemble come first within their order, and orders are sorted by their longest wait', () => {
  const processing = [
    group('Bàn 5', 7, line(1, '12:10'), line(2)),
    group('Bàn 6', 8, line(3, '12:05')),
    group('Bàn 9', 9, line(8)),
  ];
  const tinged = [
    group('Bàn 7', 6, line(4)),
    group('Bàn 5', 70, line(5, '12:07')),
    group('Bàn 5', 7, line(6, '12:01'), line(2)),
    group('Bàn 5', 7, line(7)),
  ];
  const merged = mergeTingedGroups(processing, tinged);
  expect(ids(merged)).toEqual([
    ['Bàn 5/7', 6, 2, 7, 1],
    ['Bàn 6/8', 3],
    ['Bàn 5/70', 5],
    ['Bàn 9/9', 8],
    ['Bàn 7/6', 4],
  ]);
  // Unchanged input returns the same objects, so nothing rerenders.
  const again = mergeTingedGroups([...processing], [...tinged]);
  expect(again.every((each, i) => each === merged[i])).toBe(true);
});

test('a dish’s total includes the added lines to assemble', () => {
  const [pho] = mergeTingedGroups(
    [{ ...group('Phở', 1, line(1)), quantity: 1.5, unitCount: 0 }],
    [{ ...group('Phở', 1, line(2)), quantity: 1.5, unitCount: 0 }],
  );
  // The total must be the number 3, although the lines hold their quantities as text.
  expect(pho!.quantity).toBe(3);
});

test('without lines to assemble the queue keeps its order', () => {
  const processing = [group('Bàn 5', 7, line(1, '12:10')), group('Bàn 6', 8, line(3, '12:05'))];
  // The same array comes back, unsorted: 12:10 stays ahead of 12:05.
  expect(mergeTingedGroups(processing, [])).toBe(processing);
  expect(mergeTingedGroups(processing, undefined)).toBe(processing);
});
