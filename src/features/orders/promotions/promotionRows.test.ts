/*
 * Feeds the row helpers with the incomplete or malformed data that the engine may send, and checks
 * that they still give a row, a text or a request target. The tests of removal targets and
 * exclusions build their rows with `toPromotionRows`, while the check after a removal reads the
 * raw list.
 */
import { blockedByLabel, removeNoopMessage, removeTargetOf, rewardSummaryText, toPromotionRows } from './promotionRows';

test.each<[object | null, string]>([
  [
    { kind: 'percent', percent: 10, scope: 'item', max_discount: { amount: 50000 } },
    'Giảm 10% trên món, tối đa 50.000 đ',
  ],
  [{ kind: 'percent', percent: 12.5, max_discount: { amount: 0 } }, 'Giảm 12.5%'],
  [{ kind: 'percent', percent: -1 }, ''],
  [{ kind: 'fixed', amount: { amount: '20000' } }, 'Giảm 20.000 đ'],
  [{ kind: 'fixed', amount: { amount: 'x' } }, ''],
  [{ kind: 'gift', scope: 'item' }, 'Tặng món'],
  [{ kind: 'constructor' }, ''],
  [null, ''],
])('the reward %j is written as "%s"', (summary, expected) => expect(rewardSummaryText(summary)).toBe(expected));

test('each row has a key of its own, whatever the engine sends', () => {
  // The null gives no row but keeps its position, so `{}` at position 3 becomes `i3`. The second
  // 5, at position 1, gets `~1`, and the last code collides with the trimmed " VELM " and gets
  // `~5`.
  const sent = [{ promotion_id: 5 }, { promotion_id: 5 }, null, {}, { code: ' VELM ' }, { code: 'VELM' }];
  expect(toPromotionRows(sent).map(({ key }) => key)).toEqual(['p5', 'p5~1', 'i3', 'cVELM', 'cVELM~5']);
  expect(toPromotionRows({ promotion_id: 5 })).toEqual([]);
  // The unknown state becomes `unusable`, and being applied rules out `actionable` despite
  // `selectable`. A discount sent as a string isn't accepted, and only whole numbers stay in
  // `blockedBy`.
  const [odd] = toPromotionRows([
    { applied: true, selectable: true, state: 'x', estimated_discount: '5', blocked_by: [1, 'a', 1.5, 2] },
  ]);
  expect(odd).toMatchObject({
    name: 'Ưu đãi',
    actionable: false,
    removable: true,
    state: 'unusable',
    estimatedDiscount: null,
    blockedBy: [1, 2],
  });
});

// Only an explicit `code_entered: false` makes the id win. If the flag is missing, the code is
// preferred, and without an id the code is used whatever the flag says.
test.each([
  [{ code: 'A', code_entered: false, promotion_id: 5 }, { promotion_id: 5 }],
  [{ code: 'A', promotion_id: 5 }, { code: 'A' }],
  [{ code: 'A', code_entered: false }, { code: 'A' }],
  [{}, null],
])('the promotion %j is removed by sending %j', (promotion, target) => {
  expect(removeTargetOf(toPromotionRows([promotion])[0]!)).toEqual(target);
});

// Codes match regardless of case and blanks, but the promotion must also be marked as applied.
// Something other than a list counts as nothing left.
test.each([
  [{ code: 'velm' }, [{ code: ' VELM ', applied: true }], true],
  [{ code: 'velm' }, [{ code: 'VELM', applied: false }], false],
  [{ promotion_id: 5 }, [null, { promotion_id: 5, applied: true }], true],
  [{ promotion_id: 5 }, 'x', false],
])('after removing %j, the list %j still has it applied: %s', (target, promotions, isLeft) => {
  expect(!!removeNoopMessage(target, promotions)).toBe(isLeft);
});

// Nobody has id 9, so alone it gives the general text. In `[5, 9, 5]` the duplicate and the 9 drop
// out, leaving one name and the singular wording. `[6, 5]` keeps the order of the ids, not that of
// the rows.
test.each([
  [[], ''],
  [[9], 'Không dùng chung với ưu đãi đang áp trên đơn'],
  [[5, 9, 5], 'Không dùng chung với «Giảm 10%» — gỡ ưu đãi đó để dùng'],
  [[6, 5], 'Không dùng chung với «Tặng món», «Giảm 10%» — gỡ các ưu đãi đó để dùng'],
])('a promotion blocked by %j says "%s"', (blocked_by, expected) => {
  // Two rows share id 5; the name comes from the first, without its trailing blank.
  const rows = toPromotionRows([
    { blocked_by },
    { promotion_id: 5, name: 'Giảm 10% ' },
    { promotion_id: 5, name: 'Khác' },
    { promotion_id: 6, name: 'Tặng món' },
  ]);
  expect(blockedByLabel(rows[0]!, rows)).toBe(expected);
});
