/*
 * Checks the line rules of the picker without rendering it. `change` runs actions through the real
 * reducer, and the resulting maps are compared directly or passed to the helpers that the menu and
 * the order request use. One test carries its lines through the create-order store over many
 * visits, and the last one feeds row places to the tap guard.
 */
import { checkNewOrder, buildCreateOrderRequest } from '../create/createOrderRequest';
import type { PickerProduct } from '../data/localProducts';
import { createSteadyTaps } from '@/components/steadyTaps';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import type { OrderLines } from '@/stores/useOrderEditStore';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { areSameLines, hasCombo, newOrderLine, openLines, rowPlaces, tileName } from './pickerLines';
import {
  addOrderProduct,
  createInitialState,
  deleteOrderProduct,
  editOrderProduct,
  type PickerAction,
  pickerReducer,
} from './pickerReducer';

/**
 * It has an extra but isn't sold by the piece, so its lines get no `sellingUnitCount`. The crab is
 * the opposite case.
 */
const soup = { id: 5, name: 'Lẩu', price: 100000, productExtras: [{ id: 1, name: 'Cay' }] } as PickerProduct;
const crab = { id: 6, name: 'Cua', price: 690000, productExtras: [], sellingUnitType: 1 } as unknown as PickerProduct;
/**
 * The numeric id makes the reducer treat the line as saved, since ids of new lines are strings
 * that start with "New_". `more` comes last and can override any field.
 */
const saved = (id: number, more: Partial<OrderProduct> = {}) =>
  ({ ...newOrderLine(soup), id, statusId: 1, edited: false, ...more }) as OrderProduct;

/** The lines after some changes. */
function change(lines: OrderLines, ...changes: ((dispatch: (action: PickerAction) => void) => void)[]): OrderLines {
  // Stands in for React's `useReducer`: each dispatch replaces `state` at once, so the next change
  // sees the result of the one before.
  let state = createInitialState(lines);
  const dispatch = (action: PickerAction) => (state = pickerReducer(state, action));
  changes.forEach((each) => each(dispatch));
  return state.orderProductMap;
}
const add = (line: OrderProduct) => (dispatch: (action: PickerAction) => void) => addOrderProduct(dispatch, line);

test('choosing a dish again raises the quantity of its new line, unless the extra differs or the line is saved', () => {
  const first = { ...newOrderLine(soup), quantity: 0.57 };
  const spicy = { ...newOrderLine(soup), productExtra: { id: 1, name: 'Cay' } };
  const lines = change({ 12: saved(12) }, add(first), add(spicy), add(newOrderLine(soup)));
  expect(Object.keys(lines)).toEqual(['12', first.id, spicy.id]);
  expect(Object.values(lines).map(({ quantity }) => quantity)).toEqual([1, 1.57, 1]);
});

test('pieces are added up if at least one of the two lines has a number of pieces', () => {
  // The missing count is taken as 0, so the pieces add up to 0 + 1 = 1, while the quantities give
  // 1 + 1 = 2.
  const uncounted = { ...newOrderLine(crab), sellingUnitCount: undefined };
  const [line] = Object.values(change({}, add(uncounted), add(newOrderLine(crab))));
  expect(line).toMatchObject({ quantity: 2, sellingUnitCount: 1 });
  // Neither soup line has a count, so the merged line must not gain the property, not even as 0.
  const [plain] = Object.values(change({}, add(newOrderLine(soup)), add(newOrderLine(soup))));
  expect(plain).not.toHaveProperty('sellingUnitCount');
});

test('a removed new line disappears, even if it is edited later; a removed saved line stays, with the reason', () => {
  const line = newOrderLine(soup);
  const before = Object.freeze({ 12: Object.freeze(saved(12)), 13: saved(13) });
  const after = change(
    before,
    add(line),
    (dispatch) => deleteOrderProduct(dispatch, String(line.id)),
    (dispatch) => editOrderProduct(dispatch, String(line.id), { note: 'muộn' }),
    (dispatch) => deleteOrderProduct(dispatch, '12', 'Khách đổi ý'),
  );
  expect(after).toEqual({ 12: { ...before[12], edited: true, reasonCancel: 'Khách đổi ý' }, 13: before[13] });
  // Untouched lines stay the same objects, which lets `areSameLines` accept them without comparing
  // fields.
  expect(after[13]).toBe(before[13]);
});

test('an unknown action leaves everything as it was', () => {
  // `toBe` asks for the very same state object, so its time of change is untouched as well.
  const state = createInitialState();
  expect(pickerReducer(state, { type: 'OTHER' } as never)).toBe(state);
});

// Each row has a name, the fields that differ from the saved line, and whether the lines still
// count as the same. Both sides are built separately, so the comparison can't stop at object
// identity.
test.each([
  ['unchanged lines are not written back', {}, true],
  ['lines are not written back for a new price alone', { edited: true, totalPrice: 5 }, true],
  ['lines are not written back for an empty note', { note: null }, true],
  ['a changed quantity is written back', { quantity: 2 }, false],
  ['a changed extra is written back', { productExtra: { id: 1, name: 'Cay' } }, false],
  ['a changed number of pieces is written back', { sellingUnitCount: 2 }, false],
  ['a removed saved line is written back', { reasonCancel: 'Hết món' }, false],
])('when the picker closes, %s', (_, fields, same) =>
  expect(areSameLines({ 12: saved(12) }, { 12: saved(12, fields) })).toBe(same),
);

test('the menu shows a dish’s last line that isn’t in the kitchen yet; a combo counts in any status', () => {
  const lines = { 11: saved(11), 12: saved(12, { statusId: 3 }), 13: saved(13, { parentId: 9 }) };
  expect(openLines(lines).get(soup.id)?.id).toBe(11);
  expect(openLines(lines).get(crab.id)).toBeUndefined();
  expect(hasCombo(lines)).toBe(false);
  const set = saved(14, { statusId: 5, product: { ...saved(14).product, isProductSet: true } });
  expect(hasCombo({ ...lines, 14: set })).toBe(true);
});

test('after any sequence of adding, changing and removing dishes, the request contains each shown line once', () => {
  // The same "random" steps in every run.
  let seed = 7;
  // Products stay below 2 to the power of 53, so the arithmetic is exact. The first call,
  // `random(12)`, computes 7 * 48271 = 337897 and returns 337897 % 12 = 1.
  const random = (below: number) => (seed = (seed * 48271) % 2147483647) % below;
  const menu = [soup, crab, { ...soup, id: 7 }, { ...crab, id: 8 }];
  const store = useCreateOrderStore.getState();

  for (let visit = 0; visit < 200; visit++) {
    // The steps read `shown` when they run, not when they are created. They must therefore not run
    // before its declaration below, and each one sees the lines that the previous step left.
    const steps = Array.from({ length: random(12) }, () => (dispatch: (action: PickerAction) => void) => {
      const product = menu[random(menu.length)]!;
      const line = openLines(shown).get(product.id);
      // A dish without an open line is added. Otherwise one draw in three adds it again, a third
      // of the rest remove the line, and the others edit its quantity, note or extra.
      if (!line || random(3) === 0) addOrderProduct(dispatch, newOrderLine(product));
      else if (random(3) === 0) deleteOrderProduct(dispatch, String(line.id));
      else
        editOrderProduct(
          dispatch,
          String(line.id),
          [
            { quantity: random(9) / 2 },
            { note: ['', 'ít cay'][random(2)]! },
            { productExtra: random(2) ? { id: 1, name: 'Cay' } : null },
          ][random(3)]!,
        );
    });
    // Starts from what the previous visit stored, so the lines build up over the visits.
    let shown = useCreateOrderStore.getState().orderProducts;
    for (const step of steps) shown = change(shown, step);
    store.setOrderProducts(shown);

    const order = { ...useCreateOrderStore.getState(), restaurant: { id: 1, name: '' }, deliveryDate: new Date() };
    const request = { ...order, orderType: 0 as const };
    const lines = Object.values(shown);
    expect(checkNewOrder(request)).toBe(lines.length ? null : 'Vui lòng chọn món ăn!');
    expect(buildCreateOrderRequest(request).product).toEqual(
      lines.map((line) => ({
        id: line.productId,
        quantity: line.quantity,
        note: line.note,
        has_extra: line.productExtra?.id ?? null,
        ...(line.sellingUnitCount && { selling_unit_count: line.sellingUnitCount }),
      })),
    );
    // Lines are told apart by id, so a repeated id would mean that two shown lines are one and the
    // same.
    expect(new Set(lines.map(({ id }) => id)).size).toBe(lines.length);
  }
});

test('choosing a dish below the open one makes taps on the rows that it pushes down count as misplaced', () => {
  const menu = [5, 7, 8, 9].map((id) => ({ ...soup, id }));
  const { note, draw, isMisplacedTap } = createSteadyTaps();
  const opened = newOrderLine(menu[0]!);
  const chosen = newOrderLine(menu[2]!);
  note('menu', rowPlaces(menu, { [opened.id]: opened }, 0));
  // Before, "dish 9" is at position 6, after the open row's four names and two dishes. Now the
  // first row takes two names, "dish 7" one and the chosen row four, so "dish 9" moves to position
  // 7. The opened line stays at 0, so a tap on it still counts.
  note('menu', rowPlaces(menu, { [opened.id]: opened, [chosen.id]: chosen }, 2));
  draw();
  expect([isMisplacedTap(opened.id), isMisplacedTap(tileName(menu[3]!))]).toEqual([false, true]);
});
