/*
 * Checks the rules for picking dishes and moving them to another order, without a screen or a
 * service. One order goes through transformOrderDetail and pickableLines, and the two lines left,
 * a combo and a weighed dish, serve nearly every test. Picks are immutable maps: toggled and
 * bumped return new ones, so tests can branch from the same state. The later tests turn picks into
 * a request, find that request again among recorded moves, and check the notice and the ids.
 */
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import {
  bumped,
  findMove,
  hasServed,
  moveNotice,
  newRequestId,
  pickableLines,
  pickedLines,
  takenSince,
  type Picks,
  toggled,
  toMove,
  moveTotals,
  willPrintKitchenTicket,
} from './moveRules';

const lines = pickableLines(
  transformOrderDetail({
    type: 3,
    status_id: 7,
    order_details: [
      { id: 1, quantity: 2, status: 5, product: { price: 300, is_product_set: 1 } },
      { id: 2, parent_id: 1, quantity: 2, status: 5, product: { price: 100 } },
      { id: 3, name: 'Tôm', quantity: '1.5', status: 3, product: { price: 200 } },
      { id: 4, quantity: 1, status: 6, product: { price: 50 } },
    ],
  }).orderProducts,
);
const [combo, prawns] = lines as [(typeof lines)[0], (typeof lines)[0]];
const none: Picks = new Map();
/**
 * pickedLines drops lines with quantity 0, so an unpicked line has no entry and needs the
 * fallback.
 */
const quantityOf = (picks: Picks, line: typeof combo) =>
  pickedLines([line], picks).map(({ quantity }) => quantity)[0] ?? 0;

test('combos move one at a time, weighed dishes in steps of one up to what the order has', () => {
  expect(lines.map(({ id }) => id)).toEqual([1, 3]);
  const one = toggled(none, combo);
  // The order has 2 combos, but maxQtyOf caps a set at 1: bumping gives min(1, 1 + 1) = 1.
  // Toggling a picked line clears it.
  expect([one, bumped(one, combo, 1), toggled(one, combo)].map((picks) => quantityOf(picks, combo))).toEqual([1, 1, 0]);

  const all = toggled(none, prawns);
  // From 1.5 one step down gives 0.5. The next step up stops at 1.5, the next one down would be
  // -0.5 and stops at 0.
  const less = bumped(all, prawns, -1);
  expect([all, less, bumped(less, prawns, 1), bumped(less, prawns, -1)].map((p) => quantityOf(p, prawns))).toEqual([
    1.5, 0.5, 1.5, 0,
  ]);
  // A colleague has removed some since they were picked.
  expect(quantityOf(all, { ...prawns, quantity: 1 })).toBe(1);
  // One combo at 300 plus 1.5 prawns at 200 make 600; the portions are 1 + 1.5.
  expect(moveTotals(pickedLines(lines, toggled(all, combo)))).toEqual({ dishes: 2, portions: 2.5, money: 600 });
});

test('lists each picked dish of which others have taken some', () => {
  const now = [{ ...prawns, quantity: 0.5 }];
  // The combo is absent from the new lines, which counts as 0 left. The prawns fell from 1.5 to
  // 0.5, written with a decimal comma.
  expect(takenSince([combo, prawns], now)).toEqual([`${combo.name}: không còn trong đơn`, `${prawns.name}: còn 0,5`]);
  // More than before is no loss, and a line that wasn't picked is ignored.
  expect(takenSince([prawns], [combo, { ...prawns, quantity: 2 }])).toEqual([]);
});

test('a ticket is printed for dishes that the kitchen has, not for served ones', () => {
  // The combo has status 5, which is served; status 3 is one of the stages before that.
  const [served, cooking] = [pickedLines([combo], toggled(none, combo)), pickedLines([prawns], toggled(none, prawns))];
  expect([willPrintKitchenTicket(served), hasServed(served)]).toEqual([false, true]);
  expect([willPrintKitchenTicket(cooking), hasServed(cooking)]).toEqual([true, false]);
});

const picked = pickedLines([prawns], toggled(none, prawns));
const other = { code: 'OTHER', name: 'Khác', is_free_text: true };
const moved = { code: 'GUEST_MOVED', name: 'Khách đổi bàn', is_free_text: false };
/**
 * The padded text matters only for a free-text reason, where it is trimmed; with GUEST_MOVED it is
 * left out of the request.
 */
const choice = { fromId: 7, picked, toId: 9, reason: moved, text: ' gộp bàn ' };

test('a move without dishes, a target order or a reason isn’t sent', () => {
  const move = { from_order_id: 7, to_order_id: 9, items: [{ order_detail_id: 3, quantity: 1.5 }] };
  expect(toMove(choice)).toEqual({ ...move, reason_code: 'GUEST_MOVED' });
  expect(toMove({ ...choice, reason: other })).toEqual({ ...move, reason_code: 'OTHER', reason_text: 'gộp bàn' });
  // Each case spoils one part of a complete choice. Blank text counts as missing because it is
  // empty once trimmed.
  for (const missing of [{ picked: [] }, { toId: null }, { reason: undefined }, { reason: other, text: '  ' }])
    expect(toMove({ ...choice, ...missing })).toBeUndefined();
});

test('a move without an answer is found among the order’s new moves by its dishes and table', () => {
  // The quantity '1.50' must equal the 1.5 that was sent: contentOf compares both as numbers.
  const batch = { batch_id: 2, lines: [{ product_name: 'Tôm', quantity: '1.50' }], to_table_names: '02, 03' };
  const find = (batches: (typeof batch)[], known: number[] = [], tableName = '03') => {
    const before = { orderProducts: lines, transferredOut: known.map((batch_id) => ({ batch_id })) };
    return findMove(batches, before, toMove(choice)!, tableName);
  };
  // Both batches have the right dishes and table, but batch 1 had left before the attempt, so only
  // batch 2 can be its result.
  expect(find([{ ...batch, batch_id: 1 }, batch], [1])).toBe(batch);
  expect(find([batch], [2])).toBeUndefined();
  expect(find([{ ...batch, lines: [{ product_name: 'Tôm', quantity: '1' }] }])).toBeUndefined();
  expect(find([{ ...batch, lines: [{ product_name: 'Bia', quantity: '1.5' }] }])).toBeUndefined();
  expect(find([{ ...batch, to_table_names: '05' }])).toBeUndefined();
  // "03" is part of "103" here; the digit before it rules the match out.
  expect(find([{ ...batch, to_table_names: '02, 103' }])).toBeUndefined();
  // Table names may themselves contain separators, so the joined text can't simply be split. The
  // "+" in "5+6" has to be matched literally, and "S" must not match the start of "Sân", whose
  // next letter is accented.
  const joined = { ...batch, to_table_names: 'VIP 1 & 2 - 5+6 - Sân' };
  for (const name of ['VIP 1 & 2', '5+6']) expect(find([joined], [], name)).toBe(joined);
  expect(find([joined], [], 'S')).toBeUndefined();
});

test('the notice mentions the kitchen ticket, and orders whose promotion prices are outdated', () => {
  expect(moveNotice(undefined, '02')).toBe('Đã chuyển 0 món sang bàn 02.');
  expect(
    moveNotice(
      {
        transferred: [1, 2],
        kitchen_ticket: { id: 1 },
        promo_sync: { from: { ok: false }, to: { ok: false } },
        from_order: { code: 'A' },
        to_order: { code: 'B' },
      },
      '02',
    ).split('\n'),
  ).toEqual([
    'Đã chuyển 2 món sang bàn 02.',
    'Phiếu chuyển đã in tại bếp.',
    'Lưu ý: giá khuyến mãi của đơn A và đơn B chưa cập nhật, hãy kéo làm mới.',
  ]);
});

test('ids of moves are UUIDs', () => {
  // The group after the version digit 4 starts with 8, 9, a or b: a random 13 becomes (13 & 3) | 8
  // = 9.
  expect(newRequestId()).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});
