/*
 * Tests the sheet through what a person does: tap rows, tap the backdrop, search and retry.
 * `Picker` stands for a screen that owns `visible`, and it logs each callback in `calls`, so that
 * the order can be checked as well as the fact. Fake timers let a test look at the moment before
 * the sheet has closed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { HrmSelectSheet } from '@/components/hrm';

/**
 * The rows differ on purpose: a match can come from a title, a subtitle or the `meta` line, which
 * the search must ignore.
 */
const items = [
  { id: 'kitchen', title: 'Bếp trung tâm', meta: 'Quan trọng' },
  { id: 'drinks', title: 'Đồ uống', subtitle: 'Quận Bình Thạnh', level: 1 },
  { id: 'dispatch', title: 'Điều phối' },
];

let calls: string[];
const choose = (id: string) => fireEvent.press(screen.getByTestId(`HrmSelectSheet#item-${id}`));
/**
 * Runs the closing to its end; `act` applies the state updates that this causes.
 */
const waitUntilClosed = () => act(() => jest.advanceTimersByTime(1000));
const search = (text: string) => fireEvent.changeText(screen.getByPlaceholderText('Tìm kiếm'), text);

function Picker() {
  const [visible, setVisible] = useState(true);
  return (
    <HrmSelectSheet
      visible={visible}
      searchable
      items={items}
      selectedId="drinks"
      onSelect={(id) => calls.push(id)}
      onClose={() => {
        calls.push('closed');
        setVisible(false);
      }}
    />
  );
}

// The timers are replaced before the render, so that those started by the sheet are fake, too.
// `calls` starts empty for each test.
beforeEach(() => {
  jest.useFakeTimers();
  calls = [];
  render(<Picker />);
});

test('once the sheet has closed, calls onSelect for the last tapped row, then onClose', () => {
  choose('kitchen');
  choose('dispatch');
  // Nothing may be reported yet, as the second tap can still replace the first.
  expect(calls).toEqual([]);
  waitUntilClosed();
  expect(calls).toEqual(['dispatch', 'closed']);
  expect(screen.toJSON()).toBeNull();
});

test('closing the sheet by its backdrop selects nothing', () => {
  fireEvent.press(screen.getByTestId('CommonBottomSheet#backdrop'));
  waitUntilClosed();
  expect(calls).toEqual(['closed']);
});

// Blank input is trimmed to an empty string, which every title contains, so all rows stay. “binh
// thanh” finds the drinks by their subtitle, and “quan trong” stands only in a `meta` line, so it
// finds nothing.
test.each([
  ['  ', ['Bếp trung tâm', 'Đồ uống', 'Điều phối']],
  [' bep', ['Bếp trung tâm']],
  ['binh thanh', ['Đồ uống']],
  ['đieu', ['Điều phối']],
  ['dieu', []],
  ['quan trong', []],
])('the search for %j ignores accents and the third line, but “đ” is not “d”', (text, found) => {
  search(text);
  const titles = items.map(({ title }) => title).filter((title) => screen.queryByText(title));
  expect(titles).toEqual(found);
  expect(!!screen.queryByText('Không có mục nào')).toBe(!found.length);
});

test('says that there are no items only after a successful fetch, and offers to retry a failed one', () => {
  const onRetry = jest.fn();
  const sheet = { visible: true, items: [], emptyText: 'Chưa có địa điểm', onSelect: () => {}, onClose: () => {} };
  // Replaces the `Picker` from `beforeEach` as the target of `screen`. `rerender` then changes
  // only the state of the same open sheet.
  const { rerender } = render(<HrmSelectSheet {...sheet} state={{ isLoading: true }} />);
  expect(screen.queryByText('Chưa có địa điểm')).toBeNull();
  rerender(<HrmSelectSheet {...sheet} state={{ hasFailed: true, onRetry }} />);
  expect(screen.queryByText('Chưa có địa điểm')).toBeNull();
  fireEvent.press(screen.getByText('Thử lại'));
  expect(onRetry).toHaveBeenCalled();
  rerender(<HrmSelectSheet {...sheet} state={{}} />);
  expect(screen.getByText('Chưa có địa điểm')).toBeTruthy();
});
