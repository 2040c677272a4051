/*
 * Feeds `namesOfUnchangedDishes` the different shapes in which a service may report unchanged
 * dishes, and expects the same kind of name list from each.
 */
import { namesOfUnchangedDishes } from './namesOfUnchangedDishes';

const order = {
  order_details: [
    { id: 5, name: 'Cơm chiên' },
    { id: 6, name: 'Bia' },
  ],
};

// In the records, `order_detail_id` wins over `id`, so 99 is ignored. In the last case null is
// dropped, and 8 matches no line, which gives the general text once.
test.each<[string, unknown, string[]]>([
  ['nothing', undefined, []],
  ['an empty list', [], []],
  ['an empty record', {}, []],
  ['false', false, []],
  ['ids', [5, '6'], ['Cơm chiên', 'Bia']],
  ['ids in a text', '5, 6', ['Cơm chiên', 'Bia']],
  ['one id', 6, ['Bia']],
  ['records', [{ id: 5 }, { order_detail_id: 6, id: 99 }], ['Cơm chiên', 'Bia']],
  ['one record', { id: 5, status: 3 }, ['Cơm chiên']],
  ['a record with ids as its keys', { 5: { status: 3 }, 6: true }, ['Cơm chiên', 'Bia']],
  ['names', ['Lẩu Thái', { product_name: 'Trà đào' }], ['Lẩu Thái', 'Trà đào']],
  ['the id of a line that is no longer in the order', [7], ['Lẩu gà']],
  ['an unknown id', [8, null], ['Một món vừa được thay đổi']],
])('names of the dishes left unchanged if the service sends %s', (_, orderDetailNotUpdate, expected) => {
  expect(namesOfUnchangedDishes({ order, orderDetailNotUpdate }, [{ id: 7, name: 'Lẩu gà' }])).toEqual(expected);
});
