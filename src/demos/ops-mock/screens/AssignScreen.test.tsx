/*
 * Renders the assign screen against the real store and checks that hiding the chosen person by a
 * search doesn't lose the choice, and that a double tap has the effect of one.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { router } from 'expo-router';
import type * as React from 'react';
import { findTask, useOpsMockStore } from '..';
import { AssignScreen } from './AssignScreen';

// Jest hoists this call above the imports, so the factory can't use imported values and fetches
// React with requireActual.
jest.mock('expo-router', () => ({
  router: { back: jest.fn() },
  useLocalSearchParams: () => ({ id: 'CV-03' }),
  // The screen is always in front.
  useFocusEffect: (effect: React.EffectCallback) =>
    jest.requireActual<typeof React>('react').useEffect(effect, [effect]),
}));

test('a chosen person stays chosen while a search hides them, and two taps assign the task once', () => {
  render(<AssignScreen />);
  fireEvent.press(screen.getByTestId('AssignScreen#person-NV-03'));
  // The search distinguishes accents: "dung" doesn't find "Dũng".
  fireEvent.changeText(screen.getByTestId('AssignScreen#search'), 'dung');
  expect(screen.queryByTestId('AssignScreen#person-NV-03')).toBeNull();
  expect(screen.getByText('Không có ai khớp tên đã tìm.')).toBeOnTheScreen();

  // Read before the taps, since the rules replace the task instead of changing it and this copy
  // keeps the old values.
  const before = findTask(useOpsMockStore.getState().data, 'CV-03')!;
  fireEvent.press(screen.getByTestId('AssignScreen#confirm'));
  fireEvent.press(screen.getByTestId('AssignScreen#confirm'));
  const task = findTask(useOpsMockStore.getState().data, 'CV-03')!;
  expect([task.ownerId, task.deadlineIso]).toEqual(['NV-03', before.deadlineIso]);
  // Exactly one new entry shows that the second tap did nothing and that the deadline wasn't
  // treated as reset, which would have added a line.
  expect(task.trail).toHaveLength(before.trail.length + 1);
  expect(router.back).toHaveBeenCalledTimes(1);
});
