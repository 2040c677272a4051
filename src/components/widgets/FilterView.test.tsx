/*
 * Checks which chips report a press and where the strip scrolls when the selection changes. Each
 * scroll waits for a timer, so the clock has to be advanced after each drawing before the calls
 * are compared.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView } from 'react-native';
import FilterView from './FilterView';

jest.useFakeTimers();

/**
 * The ids are the positions 0 to 3, so the first filter also covers an id that is falsy.
 */
const filters = ['Tất cả', 'Chờ xác nhận', 'Đang chế biến', 'Đã hủy'].map((name, id) => ({ id, name }));
const onChangeFilter = jest.fn();

test('the selected chip scrolls into view and ignores presses', () => {
  const scrollTo = jest.spyOn(ScrollView.prototype as unknown as { scrollTo: () => void }, 'scrollTo');
  const draw = (index: number) => (
    <FilterView filters={filters} selected={filters[index]} onChangeFilter={onChangeFilter} />
  );
  render(draw(0));
  act(() => jest.advanceTimersByTime(100));
  fireEvent.press(screen.getByText('Tất cả'));
  expect(onChangeFilter).not.toHaveBeenCalled();
  fireEvent.press(screen.getByText('Đã hủy'));
  expect(onChangeFilter).toHaveBeenCalledWith(filters[3]);

  // Measures the last chip alone; the others keep their assumed width.
  fireEvent(screen.getByText('Đã hủy'), 'layout', { nativeEvent: { layout: { x: 300 } } });
  screen.rerender(draw(3));
  act(() => jest.advanceTimersByTime(100));
  screen.rerender(draw(2));
  act(() => jest.advanceTimersByTime(100));
  // With a padding of 13, the first chip gives 0 - 13, raised to 0; the measured one 300 - 13 =
  // 287; the third, unmeasured, 2 * 120 - 13 = 227.
  expect(scrollTo.mock.calls.flat()).toMatchObject([{ x: 0 }, { x: 287 }, { x: 227 }]);
});
