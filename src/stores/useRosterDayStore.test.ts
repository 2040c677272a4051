/*
 * Tests the drafts and marks of the roster days. The store is shared by the tests, so it is reset
 * before each.
 */
import { type RosterDraft, rosterDayKey, useRosterDayStore } from './useRosterDayStore';

const store = useRosterDayStore.getState;
/**
 * Fills only what the store and the comparisons use; the cast covers the other fields.
 */
const draft = (employeeId: string, code = 'S1') => ({ employeeId, template: { code } }) as RosterDraft;
const day = rosterDayKey('loc:1', '2026-03-05');
beforeEach(() => store().reset());

test('the last draft for an employee counts, and a day without drafts is removed', () => {
  store().setDrafts('other', []);
  expect(store().drafts).toEqual({ other: {} });
  store().setDrafts(day, [draft('a'), draft('b'), draft('a', 'S2')]);
  expect(store().drafts['loc:1|2026-03-05']).toEqual({ a: draft('a', 'S2'), b: draft('b') });
  // An empty list deletes nothing, while leaving the list out deletes the whole day.
  store().clearDrafts(day, []);
  store().removeDraft(day, 'a');
  expect(store().drafts[day]).toEqual({ b: draft('b') });
  // 'c' has no draft and is ignored; without 'b' the day is empty and goes.
  store().clearDrafts(day, ['b', 'c']);
  store().clearDrafts('other', []);
  expect(store().drafts).toEqual({});
  store().setDrafts(day, [draft('a')]);
  store().clearDrafts(day);
  expect(store().drafts).toEqual({});
});

test('marks are added to those of the same day', () => {
  store().markJustAssigned('2026-03-05', [
    { employeeId: 'a', code: 'S1' },
    { employeeId: 'a', code: 'S2' },
  ]);
  store().markJustAssigned('2026-03-05', [{ employeeId: 'b', code: 'S3' }]);
  expect(store().justAssigned).toEqual({ '2026-03-05': { a: 'S2', b: 'S3' } });
});
