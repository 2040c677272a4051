/*
 * Checks which of its faces `HrmScreenState` shows for a given set of props, by comparing the
 * texts on the screen with an expected list. `show` renders the component around a fixed content,
 * and `texts` reads back what was drawn. The table covers the order of precedence, and a separate
 * test covers the retry button.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps } from 'react';
import { HrmScreenState, Text } from '@/components/hrm';

/**
 * The message nested in `data` is the one expected on the screen, not the outer one.
 */
const refused = { message: 'Lỗi hệ thống HRM', data: { error: { message: 'Hết phiên chấm công' } } };
/**
 * Has only an outer message, so the screen's own `errorText` must appear.
 */
const timedOut = { message: 'Đã xảy ra lỗi. Vui lòng thử lại!' };

/**
 * The pattern needs at least one character, so empty texts don't count. `hidden` also finds texts
 * that are hidden from screen readers.
 */
const texts = () => screen.queryAllByText(/./, { hidden: true }).map((text) => text.props.children);
/**
 * The props come after the default skeleton, so a case can replace it, even with null.
 */
const show = (props: ComponentProps<typeof HrmScreenState>) =>
  render(
    <HrmScreenState skeleton={<Text>Đang tải</Text>} {...props}>
      <Text>Nội dung</Text>
    </HrmScreenState>,
  );

test.each<[string, ComponentProps<typeof HrmScreenState>, string[]]>([
  ['the skeleton while loading, even after an error', { isLoading: true, isError: true, isEmpty: true }, ['Đang tải']],
  ['nothing while loading if the skeleton is null', { isLoading: true, skeleton: null }, []],
  [
    'an error instead of an empty list, with the server’s message',
    { isError: true, isEmpty: true, error: refused },
    ['Không tải được dữ liệu', 'Hết phiên chấm công'],
  ],
  [
    'the screen’s own error text if the server sent none',
    { isError: true, error: timedOut, errorText: 'Chưa tải được ca' },
    ['Không tải được dữ liệu', 'Chưa tải được ca'],
  ],
  ['the empty state instead of the content', { isEmpty: true, emptyText: 'Chưa có đơn' }, ['Chưa có đơn']],
  [
    'emptyTitle and emptyHint instead of emptyText',
    { isEmpty: true, emptyText: 'Chưa có đơn', emptyTitle: 'Tìm nhân viên', emptyHint: 'Nhập tên' },
    ['Tìm nhân viên', 'Nhập tên'],
  ],
  ['the content if there is nothing else to show', {}, ['Nội dung']],
])('shows %s', (_case, props, expected) => {
  show(props);
  // Drops strings of one or two characters, such as the glyph of an icon font, so an expected text
  // must be longer than that.
  const glyph = (text: unknown) => typeof text === 'string' && text.length > 2;
  expect(texts().filter(glyph)).toEqual(expected);
});

test('shows the retry button only with onRetry', () => {
  const onRetry = jest.fn();
  show({ isError: true, onRetry });
  fireEvent.press(screen.getByRole('button', { name: 'Thử lại' }));
  expect(onRetry).toHaveBeenCalledTimes(1);
  // `screen` now refers to this second render, so the button of the first one isn't found.
  show({ isError: true });
  expect(screen.queryByRole('button')).toBeNull();
});
