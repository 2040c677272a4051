/*
 * Drives the tabs and the pager with hand-made layout and scroll events, and reads the active page
 * from the text that each page renders. The setup gives the pager a width of 400, so the pages
 * start at 0, 400 and 800, and then clears the draws of the first rendering.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { ScrollView, Text } from 'react-native';
import TabBarPagerView from './TabBarPagerView';

/**
 * A badge above 0, a badge of 0 and no badge at all.
 */
const items = [
  { key: 'now', label: 'Tại bàn', badge: 150 },
  { key: 'takeaway', label: 'Mang về', badge: 0 },
  { key: 'shipping', label: 'Giao hàng' },
];
const drawn = jest.fn();
const renderPage = ({ item, isActive }: { item: (typeof items)[number]; isActive: boolean }) => {
  drawn(item.key);
  return <Text>{`${item.key} ${isActive ? 'đang xem' : 'chờ'}`}</Text>;
};

/**
 * The first ScrollView holds the tabs, the second the pages.
 */
const pages = () => screen.UNSAFE_getAllByType(ScrollView)[1]!;
const scrollPages = (x: number) => fireEvent.scroll(pages(), { nativeEvent: { contentOffset: { x } } });
const active = () => screen.getAllByText(/đang xem/).map((page) => String(page.props.children).split(' ')[0]);

beforeEach(() => {
  render(<TabBarPagerView items={items} renderPage={renderPage} />);
  fireEvent(pages(), 'layout', { nativeEvent: { layout: { width: 400, height: 700 } } });
  drawn.mockClear();
});

test('renders all pages from the start, the first one active, and shows badges above 0', () => {
  expect(screen.getAllByText(/chờ/)).toHaveLength(2);
  expect(active()).toEqual(['now']);
  expect(screen.getByText('150')).toBeTruthy();
  expect(screen.queryByText('0')).toBeNull();
});

test('a pressed tab is active at once and stays so while other pages scroll past', () => {
  fireEvent.press(screen.getByText('Giao hàng'));
  // Divided by 400 and rounded, these offsets mean pages 0, 1, 1 and 2. Only the last is the page
  // that the press is heading for.
  for (const x of [10, 350, 500, 800]) {
    scrollPages(x);
    expect(active()).toEqual(['shipping']);
  }
  // Only the page that was left and the one that was opened draw, once each. The page in between
  // doesn't.
  expect(drawn.mock.calls).toEqual([['now'], ['shipping']]);
});

test('a swipe changes the active tab, even during a scroll that a press on a tab has started', () => {
  // 190 / 400 = 0.475 still rounds to page 0; 210 / 400 = 0.525 rounds to page 1.
  scrollPages(190);
  expect(active()).toEqual(['now']);
  scrollPages(210);
  expect(active()).toEqual(['takeaway']);
  fireEvent.press(screen.getByText('Giao hàng'));
  // A drag gives up the target of the press. Without it, offset 0 would be ignored as a page on
  // the way to the third.
  act(() => void pages().props.onScrollBeginDrag());
  scrollPages(0);
  expect(active()).toEqual(['now']);
});
