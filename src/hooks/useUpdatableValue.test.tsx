/*
 * Checks when an edited value counts as changed, as the edit and its source move.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useUpdatableValue } from './useUpdatableValue';

test('blanks around a text are no change, and a new source value counts only after a reset', () => {
  const { result, rerender } = renderHook((currentValue: string) => useUpdatableValue({ currentValue }), {
    initialProps: 'ít cay',
  });
  act(() => result.current.setNewValue(' ít cay '));
  expect(result.current.hasUpdate).toBe(false);
  act(() => result.current.setNewValue('không hành'));
  expect(result.current.hasUpdate).toBe(true);

  rerender('không hành');
  // The value now equals its source, but is still compared with the old baseline 'ít cay'; `reset`
  // moves that baseline.
  expect(result.current).toMatchObject({ value: 'không hành', hasUpdate: true });
  act(() => result.current.reset());
  expect(result.current).toMatchObject({ value: 'không hành', hasUpdate: false });
});
