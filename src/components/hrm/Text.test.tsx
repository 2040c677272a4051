/*
 * Checks how texts and inputs follow the phone's font-size setting, the window's width and the
 * elements around them. The cap is tested first as a plain function, then through rendered
 * components.
 */
import { render, screen } from '@testing-library/react-native';
import { Dimensions, StyleSheet } from 'react-native';
import { HrmFormField, Text, TextInput } from '@/components/hrm';
import { hrmFontScaleCap } from './hrmFontScaleCap';

// The smallest given size decides and undefined ones are skipped: 17 with 15 gets the 1.05 of 15.
// Without any size the cap is 1.15.
test.each([
  [[], 1.15],
  [[undefined, 13.5], 1.15],
  [[14], 1.05],
  [[17, 15], 1.05],
  [[undefined, undefined, 16], 1],
])('the phone’s font-size setting enlarges texts of sizes %j by a factor of at most %d', (sizes, cap) => {
  expect(hrmFontScaleCap(...sizes)).toBe(cap);
});

// In a style array the last fontSize counts, so "style" is capped as 14, not 20. The pair is
// capped by its narrowSize of 13.
test('all sizes of a text decide how far it may grow, unless the caller sets a limit', () => {
  render(
    <>
      <Text testID="style" style={[{ fontSize: 20 }, { fontSize: 14 }]} />
      <Text testID="pair" size={17} narrowSize={13} />
      <TextInput testID="input" size={16} />
      <TextInput testID="given" size={16} maxFontSizeMultiplier={2} />
    </>,
  );
  const cap = (id: string) => screen.getByTestId(id).props.maxFontSizeMultiplier;
  expect([cap('style'), cap('pair'), cap('input'), cap('given')]).toEqual([1.05, 1.15, 1, 2]);
});

test('a narrow window uses narrowSize', () => {
  const window = jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 399, height: 800, scale: 1, fontScale: 1 });
  render(<Text testID="text" size={15} narrowSize={14} />);
  expect(screen.getByTestId('text')).toHaveStyle({ fontSize: 14 });
  // Gives the tests below the real window size again.
  window.mockRestore();
});

test('an input has the name of its form field, unless it has one of its own', () => {
  render(
    <HrmFormField label="Thời gian" required>
      <TextInput testID="hours" />
      <TextInput testID="minutes" accessibilityLabel="Số phút" />
    </HrmFormField>,
  );
  expect(screen.getByLabelText('Thời gian')).toBe(screen.getByTestId('hours'));
  expect(screen.getByLabelText('Số phút')).toBe(screen.getByTestId('minutes'));
});

// The exact comparison matters: a size, colour or line height set on the inner text would override
// the outer one.
test('a text within a text inherits its look', () => {
  render(
    <Text color="error" weight="bold" size={13}>
      Còn <Text testID="inner">3 đơn</Text>
    </Text>,
  );
  expect(StyleSheet.flatten(screen.getByTestId('inner').props.style)).toEqual({ includeFontPadding: false });
});
