/*
 * Checks how a text's size, line height and font are chosen, and how padding for diacritics is
 * balanced by margins.
 */
import { render, screen } from '@testing-library/react-native';
import { CText, getConfigsFonts, type LineHeightMode, type TextSize } from '@/components/CText';

// In mode small a named size gains 2 (16 gives 18) and a number gains nothing. Medium multiplies
// by 1.3 (15 gives 19.5), no mode by 1.5 (24 gives 36). Unknown names, undefined and 0 end at 14
// without a line height.
test.each<[TextSize | undefined, LineHeightMode | undefined, number, number | undefined]>([
  ['medium', 'small', 16, 18],
  ['small', 'small', 14, 16],
  [14, 'small', 14, 14],
  ['medium', 'medium', 16, 20.8],
  [15, 'medium', 15, 19.5],
  ['xx-large', undefined, 24, 36],
  ['x-small', 'small', 14, undefined],
  ['x-small', 'medium', 14, undefined],
  ['constructor', 'medium', 14, undefined],
  [undefined, 'small', 14, undefined],
  [0, 'small', 14, undefined],
])('size %p in mode %p is drawn at %p with line height %p', (size, mode, fontSize, lineHeight) => {
  expect(getConfigsFonts('regular', size, mode)).toEqual({
    fontFamily: 'SF-Pro-Display-Regular',
    fontSize,
    lineHeight: lineHeight === undefined ? undefined : expect.closeTo(lineHeight, 5),
  });
});

test('an unknown type uses the regular font', () => {
  // Every object inherits `toString`, so this passes only if the lookup accepts own keys alone.
  expect(getConfigsFonts('toString' as never).fontFamily).toBe('SF-Pro-Display-Regular');
  expect(getConfigsFonts('semiBold').fontFamily).toBe('SF-Pro-Display-Semibold');
});

test('a text ignores the phone’s font-size setting, and the caller’s style overrides its own', () => {
  render(<CText style={{ color: 'red' }}>Ẩn</CText>);
  expect(screen.getByText('Ẩn')).toHaveStyle({ fontSize: 16, lineHeight: 18, color: 'red' });
  expect(screen.getByText('Ẩn')).toHaveProp('allowFontScaling', false);
});

// At size 16 the room is 4 on each side. In the second case the top margin goes from 6 to 2, the
// bottom one from 10 to 6, and the padding from 3 to 7.
test.each([
  [{}, { marginTop: -4, paddingTop: 4, marginBottom: -4, paddingBottom: 4 }],
  [
    { margin: 10, marginTop: 6, paddingVertical: 3 },
    { marginTop: 2, paddingTop: 7, marginBottom: 6, paddingBottom: 7 },
  ],
])('padding makes room for diacritics and leaves the layout unchanged: %p', (style, box) => {
  render(<CText style={style}>Ẩn</CText>);
  expect(screen.getByText('Ẩn')).toHaveStyle(box);
});

test('a text with a background keeps its own padding', () => {
  // Added room would make this padding 2 + 4 = 6.
  render(<CText style={{ backgroundColor: 'red', padding: 2 }}>Ẩn</CText>);
  expect(screen.getByText('Ẩn')).not.toHaveStyle({ paddingTop: 6 });
});
