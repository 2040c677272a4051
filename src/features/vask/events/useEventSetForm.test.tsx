/*
 * Checks what the event form keeps and what it drops when the store of its tasks changes. Both
 * cases fill in the form until it yields a request, then switch from store `a` to store `b`; they
 * differ only in whether the person picked the new store.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { CreationStore } from '../stores/useCreationStore';
import { useEventSetForm } from './useEventSetForm';

type Store = { id: string; isPicked: boolean };
const stores = [{ id: 'a' }, { id: 'b' }];
const set = {
  id: 'wedding',
  name: 'Tiệc cưới',
  taskCount: 1,
  tasks: [
    {
      workTemplateId: 'w',
      name: 'Dọn bếp',
      closingMethod: 'auto' as const,
      eligibleJobTitles: [],
      suggestedDeadline: { anchor: 'before_event' as const, offsetMinutes: 30 },
    },
  ],
};

test.each([
  ['stays where it was if the person picks another store', true, 'a'],
  ['moves along if the store changes by itself', false, 'b'],
])('the chosen set is cleared, and the event %s', (_case, isPicked, place) => {
  const form = renderHook(
    (store: Store) => useEventSetForm(store.id, { ...store, stores } as unknown as CreationStore),
    {
      initialProps: { id: 'a', isPicked: false },
    },
  );
  const eventTime = new Date(2026, 5, 15, 18);
  act(() => {
    form.result.current.pickSet(set);
    form.result.current.change({ eventTime });
  });
  // This needs its own `act`: `assign` looks up the row in the values of the last render, and
  // before the set is rendered there is no row, so it would return without doing anything.
  act(() => form.result.current.assign(0, 'lan', true));
  // The list of sets is opened again, and the chosen set is tapped.
  act(() => form.result.current.pickSet(structuredClone(set)));
  // The clone is another object with the same id. `pickSet` compares ids, so the assignee survives
  // the second tap.
  expect(form.result.current.request).toMatchObject({ locationId: 'a', assignments: [{ assigneeId: 'lan' }] });

  form.rerender({ id: 'b', isPicked });
  const { request, values, place: shown, blockers } = form.result.current;
  expect([request, values.set, values.taskDeadlines]).toEqual([undefined, undefined, []]);
  // The event had no location id of its own. A picked store fixes it to the earlier store `a`;
  // otherwise the id stays empty and follows the current store to `b`.
  expect([values.eventTime, shown]).toEqual([eventTime, { type: 'store', locationId: place }]);
  expect(blockers).toEqual(['Chọn bộ công việc mẫu theo sự kiện']);
});
