/*
 * Pins down the exact Vietnamese wording of announcements for new, reminded and cancelled dishes.
 * Small makers build the lines, and the tables pair each expected text with its input, so the text
 * is also the name of the test. Stars are passed in as lists of ids, so no store is needed.
 */
import {
  convertGroupsToDishGroups,
  formatCancelDish,
  formatDishGroupDishes,
  formatNewDishes,
  formatRemindDishes,
  type CancelledDish,
  type SpokenLine,
} from './announcementTexts';

const pho = (more: SpokenLine = {}): SpokenLine => ({ name: 'Phở bò', quantity: 1, unit: 'phần', ...more });
const tea = (more: SpokenLine = {}): SpokenLine => ({ name: 'Trà đá', quantity: 2, unit: 'ly', ...more });

/**
 * Takes the same way as a reminder: lines are merged into a dish first, then worded. Every row
 * uses lines of a single dish, so the first result is the only one.
 */
const dish = (lines: SpokenLine[], stars: string[] = [], withWaiting?: number) =>
  formatDishGroupDishes(convertGroupsToDishGroups([{ products: lines }])[0]!, stars, withWaiting);

// Quantities may be texts: 1 and "2" make 3. The two blanks in "2  Chanh" are where the missing
// unit would stand. A variant with neither star nor note counts in the total but isn't listed.
test.each<[string, SpokenLine[], string[]]>([
  ['3 phần Phở bò', [pho(), pho({ quantity: '2' })], []],
  ['1.5 phần Phở bò', [pho({ quantity: 0.5 }), pho()], []],
  ['0.3 phần Phở bò', [pho({ quantity: 0.1 }), pho({ quantity: 0.2 })], []],
  ['2  Chanh', [{ name: 'Chanh', quantity: 2 }], []],
  ['1 phần Phở', [pho({ kitchenName: ' Phở ' })], []],
  ['2 phần Phở bò, ghi chú ít hành', [pho({ note: 'ít hành ' }), pho({ note: 'ít hành' })], []],
  [
    'ưu tiên trước 2 phần Phở bò, ghi chú ít hành',
    [pho({ id: 1, note: 'ít hành' }), pho({ id: 2, note: 'ít hành' })],
    ['1', '2'],
  ],
  ['2 phần Phở bò, trong đó 1 phần không hành', [pho(), pho({ note: 'không hành' })], []],
  [
    '3 phần Phở bò, trong đó ưu tiên trước 1 phần và 1 phần không hành',
    [pho({ note: 'không hành' }), pho({ id: 1 }), pho()],
    ['1'],
  ],
  [
    '3 phần Phở bò, trong đó 1 phần A, 1 phần B và 1 phần C',
    [pho({ note: 'A' }), pho({ note: 'B' }), pho({ note: 'C' })],
    [],
  ],
])('one dish: %s', (text, lines, stars) => expect(dish(lines, stars)).toBe(text));

/**
 * In capitals on purpose, since names are matched regardless of case: 2 new and 3 waiting make 5.
 */
const waiting = [pho({ quantity: 3, name: 'PHỞ BÒ' })];
// Delivery and takeaway replace the order's key, so "A12" isn't spoken. Tea that is waiting adds
// no total to another dish.
test.each([
  ['Món mới Bàn 5: 2 phần Phở bò, trước sau 5 phần.', { orderType: 3, orderKey: 'Bàn 5' }, waiting],
  ['Món mới: 2 phần Phở bò.', null, []],
  ['Món mới đơn mang về: 2 phần Phở bò.', { orderType: 0, orderKey: 'A12' }, null],
  ['Món mới đơn giao hàng: 2 phần Phở bò.', { orderType: 1, orderKey: 'A12' }, [tea()]],
])('new dishes: %s', (text, context, waits) =>
  expect(formatNewDishes([pho({ quantity: 2 })], context, waits, [])).toBe(text),
);

const table5 = { key: 'Bàn 5', order_type: 3, products: [pho({ id: 1 }), tea({ id: 2 })] };
const delivery = { key: 'A12', order_type: '1', products: [tea({ id: 3, quantity: 1 })] };
/**
 * A missing type must not be read as 0, which stands for takeaway, so the key is spoken.
 */
const noType = { key: 'Bàn 6', order_type: null, products: [tea({ id: 4 })] };

describe('reminders', () => {
  // `current` equals `by` unless given, so the groups are used as they are, without regrouping.
  const remind = (groups: object[], by: '1' | '2', stars: string[] = [], areas = false, current = by) =>
    formatRemindDishes(groups, by, current, areas, stars);

  test('a reminder by order or by dish begins with the earliest star', () => {
    expect(remind([table5, delivery], '1')).toBe(
      'Nhắc món: Bàn 5: 1 phần Phở bò, 2 ly Trà đá. Đơn giao hàng: 1 ly Trà đá',
    );
    // Star 3 puts the delivery first and star 2 puts table 5 second, with its tea ahead of its
    // phở. The unstarred table 6 comes last although it was passed first.
    expect(remind([noType, table5, delivery], '1', ['3', '2'])).toBe(
      'Nhắc món: Đơn giao hàng: ưu tiên trước 1 ly Trà đá. Bàn 5: ưu tiên trước 2 ly Trà đá, 1 phần Phở bò. Bàn 6: 2 ly Trà đá',
    );
    // By dish, the tea of both orders is added up: 2 + 1 = 3.
    expect(remind([table5, delivery], '2')).toBe('Nhắc món: 1 phần Phở bò. 3 ly Trà đá');
  });

  test('a reminder by kitchen area leaves out dishes without an area', () => {
    const groups = [
      { key: 'Bàn 5', products: [pho({ quantity: 2, kitchenArea: 1 }), tea({ quantity: 1, kitchenArea: 2 }), tea()] },
    ];
    expect(remind(groups, '1', [], true)).toBe(
      'Nhắc món: Bếp chính. Bàn 5: 2 phần Phở bò. Bếp phụ. Bàn 5: 1 ly Trà đá',
    );
    // No line of this table has an area, so both sections are empty and not even "Nhắc món" is
    // said.
    expect(remind([table5], '1', [], true)).toBe('');
  });

  test('a reminder by order can be made from groups by dish', () => {
    const tables = [
      { name: '5', type: 1 },
      { name: '6', type: 1 },
    ];
    // The lines of order A1 lie under two dishes and have to come together again. A2 has no table,
    // so its order type is spoken.
    const byDish = [
      { key: 'Phở bò', products: [pho({ orderCode: 'A1', tables }), pho({ orderCode: 'A2', orderType: 0 })] },
      { key: 'Trà đá', products: [tea({ orderCode: 'A1', tables })] },
    ];
    expect(remind(byDish, '1', [], false, '2')).toBe(
      'Nhắc món: Bàn 5, 6: 1 phần Phở bò, 2 ly Trà đá. Đơn mang về: 1 phần Phở bò',
    );
  });

  test('a reminder of no dishes is an empty text', () => {
    // No groups at all, then a group without lines by order and by dish.
    expect([remind([], '1'), remind([{ key: 'Bàn 5', products: [] }], '1'), remind([{ products: [] }], '2')]).toEqual([
      '',
      '',
      '',
    ]);
  });
});

// Only the first of several tables is named. A quantity of 0 leaves out the amount together with
// its unit, while an order type of 0 still means takeaway. Without a usable name nothing is said.
test.each<[string, CancelledDish | null]>([
  [
    'Hủy: 2 phần Phở bò. Bàn 5',
    pho({
      quantity: 2,
      tables: [
        { name: '5', type: 1 },
        { name: '6', type: 1 },
      ],
    }),
  ],
  ['Hủy: 1 Phở bò. Phòng VIP', pho({ unit: '', tables: [{ name: 'VIP', type: 2 }] })],
  ['Hủy: Phở bò. Đơn Giao hàng', pho({ quantity: 0, orderType: 1 })],
  ['Hủy: 1 phần Phở bò. Đơn Mang về', pho({ order_type: 0 })],
  ['', pho({ name: ' ', kitchenName: null })],
  ['', null],
])('a cancelled dish: %s', (text, cancelled) => expect(formatCancelDish(cancelled)).toBe(text));
