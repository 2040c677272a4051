/*
 * Checks how the form's errors appear, are told apart within a list, and disappear.
 */
import { act, renderHook } from '@testing-library/react-native';
import { z } from 'zod';
import { useFormFields } from './useFormFields';

const schema = z.object({
  title: z.string().min(1, 'Tên?'),
  items: z.array(z.object({ reason: z.string().min(1, 'Lý do?'), who: z.string().min(1, 'Ai?') })),
});

test('each entry of a list has its own errors, and changing a field removes only that field’s error', () => {
  const item = { reason: '', who: '' };
  // Both entries are the same object, so only the index can tell their errors apart.
  const { result } = renderHook(() => useFormFields(schema, { title: '', items: [item, item] }));
  const form = () => result.current;
  // The schema's issues come before the added ones and the first per field wins, so the title
  // shows 'Tên?'.
  act(() => void form().check({ title: 'Trùng tên' }));
  expect(form().errors).toEqual({ title: 'Tên?', items: 'Lý do?' });

  const write = (reason: string) => form().change(({ items }) => ({ items: [items[0]!, { ...items[1]!, reason }] }));
  act(() => {
    write('Bẩn');
    // The text stays empty, but naming a top-level field is enough to remove its error.
    form().change({ title: '' });
  });
  expect(form().errors.title).toBeUndefined();
  const told = [0, 1].flatMap((i) => [form().errorAt('items', i, 'reason'), form().errorAt('items', i, 'who')]);
  expect(told).toEqual(['Lý do?', 'Ai?', undefined, 'Ai?']);
  expect(form().accepted).toBeUndefined();
});
