/*
 * Tests how picks behave across several lists. All tests share one store, so each starts with
 * `clearAll`.
 */
import { useProcessSelectionStore } from './useProcessSelectionStore';

const store = useProcessSelectionStore.getState;
beforeEach(() => store().clearAll());

test('unpicking a line removes it from every list', () => {
  store().toggleItem(5, 'waiting');
  store().toggleItem(6, 'waiting');
  store().setListPick('processing', ['5', 7]);
  // Removes the number 5 and the text '5' alike; 'other' gets no entry, as the id was already
  // picked.
  store().toggleItem('5', 'other');
  expect(store().isItemPicked(5)).toBe(false);
  expect(store().listPickMap).toEqual({ waiting: [6], processing: [7] });
});

test('clearing a list keeps the picks of the others', () => {
  store().setListPick('a', [1, 2]);
  store().setListPick('b', [2]);
  store().clearListPick('a');
  expect(store().listPickIds).toEqual({ 2: true });
  expect(store().getListPick('a')).toEqual([]);
});

test('a list that didn’t contain the removed line stays the same object', () => {
  store().setListPick('a', [1]);
  store().setListPick('b', [2]);
  const untouched = store().getListPick('b');
  store().removeItemFromAll('1');
  expect(store().getListPick('b')).toBe(untouched);
});
