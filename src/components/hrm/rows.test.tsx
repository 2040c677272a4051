/*
 * Renders small display components and checks their edge cases: which values count as missing, and
 * what is left out of the tree when there is nothing to show.
 */
import { render, screen } from '@testing-library/react-native';
import { HrmGradientHero, HrmInfoRow, HrmMenuRow, HrmSecondaryBadge, Text } from '@/components/hrm';

test.each([
  [0, '0'],
  ['', '—'],
  [null, '—'],
  [undefined, '—'],
])('an info row shows %p as %s', (value, text) => {
  // Only 0 counts as a real value here; an empty string is shown as a dash, like null and
  // undefined.
  render(<HrmInfoRow label="Số ngày" value={value} />);
  expect(screen.getByText(text)).toBeTruthy();
});

test('a hero shows a value of 0, but no figure without a value', () => {
  render(<HrmGradientHero value={0} valueUnit="đơn" />);
  expect(screen.getByText('0')).toBeTruthy();
  // The unit stands in for the whole figure: if it is gone, no empty number is left beside it.
  screen.rerender(<HrmGradientHero valueUnit="đơn" />);
  expect(screen.queryByText('đơn')).toBeNull();
});

test('a menu row shows its detail only while it is open', () => {
  const row = (expanded: boolean) => (
    <HrmMenuRow leadingIcon="person" title="Công việc" expandable expanded={expanded} onPress={jest.fn()}>
      <Text>Phục vụ</Text>
    </HrmMenuRow>
  );
  render(row(false));
  expect(screen.queryByText('Phục vụ')).toBeNull();
  screen.rerender(row(true));
  expect(screen.getByText('Phục vụ')).toBeTruthy();
  expect(screen.getByRole('button')).toBeExpanded();
});

test('an employee without another appointment has no badge', () => {
  // An item whose `orgUnit` is null counts as no appointment, so nothing at all is rendered.
  render(<HrmSecondaryBadge items={[{ orgUnit: null }]} />);
  expect(screen.toJSON()).toBeNull();
});
