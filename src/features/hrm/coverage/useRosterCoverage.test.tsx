/*
 * Tests the state of the coverage card through its hook, with shifts built by the test helpers.
 * One test moves a fake clock past the end of a night shift; the other follows a role filter and a
 * selected half hour across changes of day.
 */
import { act, renderHook } from '@testing-library/react-native';
import type { ScheduledEntry } from '../shifts/rosterCells';
import { DAY, scheduled, testShift } from './testShifts';
import { useRosterCoverage } from './useRosterCoverage';

test('after midnight a day still counts as today until its night shift has ended', () => {
  // Ten past midnight on the next day is minute 1440 + 10 = 1450 of the roster day. The shift runs
  // from 1320 to 1800, so it hasn't ended.
  jest.useFakeTimers({ now: new Date('2024-05-02T00:10:00+07:00') });
  const night = scheduled(testShift('22:00-06:00', { in: '21:58' }));
  const params = { drafts: [], todayIso: '2024-05-02', dateIso: DAY, templatesFor: () => [], resetKey: '' };
  const { result } = renderHook(() => useRosterCoverage({ ...params, scheduled: [night] }));
  expect(result.current).toMatchObject({ phase: 'today', nowMin: 1450 });
  // Six hours later it is 06:10, minute 1810, which is past the end at 1800. `act` lets the hook
  // render again with the new time.
  act(() => jest.advanceTimersByTime(6 * 3_600_000));
  expect(result.current).toMatchObject({ phase: 'past', nowMin: 1810 });
  jest.useRealTimers();
});

/**
 * Half an hour late, beyond the default threshold of 15 minutes. The waiter below never checks in,
 * and the day is already past, hence "Vắng".
 */
const cook = scheduled(testShift('08:00-12:00', { in: '08:30' }), { employeeId: 'cook' });
const waiter = scheduled(testShift('10:00-14:00'), { employeeId: 'waiter', position: 'Phục vụ' });

test('a role filter is off on a day without that role, and back on a day with it', () => {
  const fixed = { drafts: [], todayIso: '2024-05-02', templatesFor: () => [] };
  const { result, rerender } = renderHook(
    ({ resetKey, people }: { resetKey: string; people: ScheduledEntry[] }) =>
      useRosterCoverage({ ...fixed, dateIso: DAY, scheduled: people, resetKey }),
    { initialProps: { resetKey: 'a', people: [cook, waiter] } },
  );
  // Index 4 is the half hour from 10:00, counted from the cook's start at 08:00. Both people are
  // planned then.
  act(() => result.current.setSelectedBin(4));
  expect(result.current.listFilter?.text).toBe('Đang làm lúc 10:00–10:30: 2/2 người');
  expect(['cook', 'waiter', 'other'].map((id) => result.current.pillOf(id)?.label)).toEqual([
    'Trễ 30 phút',
    'Vắng',
    undefined,
  ]);

  // Choosing a role must also clear the selected half hour, and with it the list filter.
  act(() => result.current.setRole('Phục vụ'));
  expect(result.current).toMatchObject({ role: 'Phục vụ', selectedBin: null, listFilter: null });
  act(() => result.current.setSelectedBin(4));
  expect([...result.current.listFilter!.ids]).toEqual(['waiter']);

  // The new key clears the selection; the role is off only because no waiter is scheduled.
  rerender({ resetKey: 'b', people: [cook] });
  expect(result.current).toMatchObject({ role: null, selectedBin: null });
  // Nobody sets the role again here, so this shows that the choice itself was kept.
  rerender({ resetKey: 'c', people: [cook, waiter] });
  expect(result.current.role).toBe('Phục vụ');
});
