import { act, renderHook } from '@testing-library/react-native';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import type { PickerProduct } from '../data/localProducts';
import { newOrderLine } from './pickerLines';
import { usePickerLines } from './usePickerLines';

const soup = newOrderLine({ id: 5, name: 'Lẩu', price: 100000 } as PickerProduct);
/**
 * A saved line has a numeric id and `edited: false`, unlike a freshly picked one, whose id is a
 * string.
 */
const saved = (id: number, parentId: number | null = null) => ({ ...soup, id, parentId, statusId: 1, edited: false });
const edit = useOrderEditStore.getState();
const session = () => useOrderEditStore.getState().editOrderSession;

beforeEach(() => {
  jest.useFakeTimers();
  edit.setOrderDetail({ id: 7, orderProducts: [saved(11), saved(12), saved(13, 12)] } as never);
  // This session has no lines of its own yet, so the picker falls back to the saved ones above.
  edit.createEditOrderSession({ id: '7' });
});

/** Opens the picker, changes something, and closes it. */
function visit(isNewOrder: boolean, work: (picker: ReturnType<typeof usePickerLines>) => void) {
  const { result, unmount } = renderHook(() => usePickerLines(isNewOrder));
  act(() => work(result.current));
  unmount();
  // Unmounting only schedules the hand-back. Without running that timer here, the stores would
  // still be unchanged when the test looks at them.
  jest.advanceTimersByTime(0);
}

test('a new order gets its lines back from the picker only if they have changed', () => {
  const write = jest.spyOn(useCreateOrderStore.getState(), 'setOrderProducts');
  visit(true, (picker) => {
    picker.add(soup);
    picker.remove(soup.id);
  });
  expect(write).not.toHaveBeenCalled();
  visit(true, (picker) => picker.add(soup));
  expect(Object.keys(useCreateOrderStore.getState().orderProducts)).toEqual([soup.id]);
  expect(write).toHaveBeenCalledTimes(1);
});

test('an open order keeps its saved lines and earlier changes when another dish is picked', () => {
  visit(false, () => {});
  expect(session()).not.toHaveProperty('orderProducts');
  visit(false, (picker) => picker.edit(11, { note: 'ít cay' }));
  // This visit starts from the lines that the previous one stored in the session, which is how the
  // note on 11 survives. Picking soup doesn't mark 12 and 13 as edited.
  visit(false, (picker) => picker.add(soup));
  expect(Object.values(session()!.orderProducts!).map(({ id, note, edited }) => [id, note, edited])).toEqual([
    [11, 'ít cay', true],
    [12, '', false],
    [13, '', false],
    [soup.id, '', true],
  ]);
});

test('a combo that is cancelled while the picker is open doesn’t come back, and neither do its dishes', () => {
  visit(false, () => edit.dropCancelledLine('12'));
  expect(session()).not.toHaveProperty('orderProducts');
  visit(false, (picker) => picker.add(soup));
  expect(Object.keys(session()!.orderProducts!)).toEqual(['11', soup.id]);
});

test('the lines return to their own order, even if another one was opened over the picker', () => {
  visit(false, (picker) => {
    picker.add(soup);
    // The session now belongs to order 8, so closing the picker has to open one for 7 again before
    // it writes.
    edit.createEditOrderSession({ id: '8' });
  });
  expect(session()).toMatchObject({ id: '7', orderProducts: { [soup.id]: { quantity: 1 } } });
});

test('picked dishes aren’t lost if the sign-in expires while the picker is open', () => {
  visit(false, (picker) => {
    picker.add(soup);
    // No session is left here; the id that the picker noted when it opened is enough to create a
    // new one.
    edit.resetEditOrderSession();
  });
  expect(session()).toMatchObject({ id: '7', orderProducts: { [soup.id]: { quantity: 1 } } });
});
