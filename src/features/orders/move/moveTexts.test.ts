/*
 * Checks how recorded moves are turned into texts: rows for dishes that left, a history in both
 * directions, and the origin of dishes that arrived. The batches are deliberately incomplete,
 * since each missing field has its own fallback.
 */
import { movedInFrom, movedOutRows, moveHistory } from './moveTexts';

const beer = { product_name: 'Bia', quantity: 2, unit_name: 'chai', amount: '50000' };
const out = { batch_id: 1, to_table_names: '05', transferred_at: '2030-01-02 10:00:33', lines: [beer] };

test('each dish that was moved away shows its quantity, and where, when and why it went', () => {
  // Without table names the order's code takes their place, and a missing time or reason leaves
  // its part of the badge empty. Batch 3 has null lines and yields no row.
  const other = { batch_id: 2, to_order_code: 'VNH12', lines: [{ ...beer, unit_name: null, is_partial: true }, beer] };
  const rows = movedOutRows([{ ...out, reason_display: 'Khách đổi bàn' }, other, { batch_id: 3, lines: null }]);
  expect(rows.map(({ quantity, badge }) => [quantity, badge])).toEqual([
    ['2 chai', '↗ Bàn 05 · 10:00 · Khách đổi bàn'],
    ['2  (tách một phần)', '↗ Bàn VNH12 ·  · '],
    ['2 chai', '↗ Bàn VNH12 ·  · '],
  ]);
});

test('moves out of and into an order are sorted together by time', () => {
  const into = { batch_id: 1, from_order_code: 'VNH9', transferred_at: '2030-01-02T09:30:00Z' };
  const sameDay = { ...out, transferred_at: '2030-01-02T10:00:33Z', transferred_by_name: 'Thảo' };
  // Batch 7 is passed first but has no time, so it comes last. Both directions use batch_id 1; the
  // prefix keeps the keys distinct.
  expect(moveHistory([{ batch_id: 7 }, sameDay], [into])).toEqual([
    { key: 'in_1', isOut: false, table: 'VNH9', dishes: '', meta: '09:30' },
    { key: 'out_1', isOut: true, table: '05', dishes: 'Bia ×2', meta: '10:00 · Thảo' },
    { key: 'out_7', isOut: true, table: '—', dishes: '', meta: '' },
  ]);
});

test('a dish that was moved twice shows where it came from last', () => {
  const lines = [{ order_detail_id: 5 }, {}];
  // Later batches overwrite earlier ones, so their order matters. Batch 2 has an empty table name
  // and falls back to its order code; batch 3 names no source and must not erase that label.
  const from = movedInFrom([
    { batch_id: 1, from_table_names: '01', lines },
    { batch_id: 2, from_table_names: '', from_order_code: 'VNH9', lines },
    { batch_id: 3, lines },
  ]);
  expect([...from]).toEqual([['5', 'VNH9']]);
});
