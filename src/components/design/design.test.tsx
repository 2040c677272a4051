/*
 * Checks the design kit's rules that are easy to break unnoticed: how icon names and avatar
 * colours are looked up, when a badge shows its number, which presses are ignored and what stands
 * in for missing content. The lookups are called directly, the components are rendered and
 * queried.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Avatar, Badge, Button, Icon, ListItem, SegmentedControl } from '@/components/design';
import { FALLBACK_GLYPH, resolveGlyph } from './glyphs';
import { hashBg } from './hashBg';

// The last three names must not be found: 'close' is a glyph but not a name the app uses,
// 'solar:x' has a prefix that 'x' lacks, and 'constructor' would be found on a plain object's
// prototype if the lookup didn't look at own keys only.
test.each([
  ['solar:baby-bold-duotone', 'mci:baby-carriage'],
  ['solar:calendar-mark-bold-duotone', 'calendar'],
  ['x', 'close'],
  ['close', FALLBACK_GLYPH],
  ['solar:x', FALLBACK_GLYPH],
  ['constructor', FALLBACK_GLYPH],
])('the icon %s is the glyph %s', (name, glyph) => {
  expect(resolveGlyph(name)).toBe(glyph);
});

test('an icon without a name renders nothing', () => {
  render(<Icon name="" />);
  expect(screen.toJSON()).toBeNull();
});

// For 'ab' the hash is 97 after the first letter and 98 + 97 * 32 - 97 = 3105 after the second.
// 3105 % 4 is 1, the second of the four colours. A change to the arithmetic or to the order of the
// colours would give people other avatars.
test.each([
  ['ab', '#25C0D9'],
  // Long enough for the hash to exceed 32 bits.
  ['Nhân viên', '#25C0D9'],
])('%s keeps the avatar colour that people know', (name, color) => {
  expect(hashBg(name)).toBe(color);
});

// 99 is the highest number shown as it is. Null stands for no text at all, as with a count of 0, a
// dot or an invisible badge.
test.each([
  [{ count: 99 }, '99'],
  [{ count: 100 }, '99+'],
  [{ count: 0 }, null],
  [{ count: 5, dot: true }, null],
  [{ count: 5, invisible: true }, null],
])('a badge of %j says %s', (props, text) => {
  render(<Badge {...props} />);
  expect(screen.queryByText(/./)?.props.children?.toString() ?? null).toBe(text);
});

// Finding the button by its name also proves that it keeps its label while the spinner replaces
// the text.
test('a button that is loading ignores presses', () => {
  const onPress = jest.fn();
  render(
    <Button loading onPress={onPress}>
      Gửi
    </Button>,
  );
  fireEvent.press(screen.getByRole('button', { name: 'Gửi' }));
  expect(onPress).not.toHaveBeenCalled();
});

test('segments report a press on the active one, too, but never on a disabled one', () => {
  const onChange = jest.fn();
  const items = [
    { key: 'day', label: 'Ngày' },
    { key: 'week', label: 'Tuần', disabled: true },
  ];
  render(<SegmentedControl items={items} activeKey="day" onChange={onChange} />);
  fireEvent.press(screen.getByText('Ngày'));
  fireEvent.press(screen.getByText('Tuần'));
  expect(onChange.mock.calls).toEqual([['day']]);
});

// The `hidden` option makes the query include elements that are hidden from screen readers. After
// the second render, `screen` refers to the row alone, so no Icon may be found in it.
test('a nameless avatar shows a question mark; a row with something at its right shows no chevron', () => {
  render(<Avatar />);
  expect(screen.getByText('?', { hidden: true })).toBeTruthy();
  render(<ListItem title="Ca sáng" right={<Badge />} onPress={() => {}} />);
  expect(screen.UNSAFE_queryAllByType(Icon)).toHaveLength(0);
});
