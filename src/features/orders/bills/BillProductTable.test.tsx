/*
 * Checks that the bill's table writes a fractional quantity with a decimal comma under a
 * Vietnamese locale.
 */
import { render, screen } from '@testing-library/react-native';
import type { SavedOrderProduct } from '@/utils/transform/transformOrderProduct';
import { BillProductTable } from './BillProductTable';

jest.mock('expo-localization', () => ({ getLocales: () => [{ languageTag: 'vi-VN' }] }));

test('a weight of 1.255 kg is written with a decimal comma, so that it doesn’t look like a thousand', () => {
  // The total fits the weight: 690,000 for a kilogram times 1.255 is 865,950.
  const prawns = { id: 1, name: 'Tôm sú', quantity: 1.255, totalPrice: 865_950, product: { price: 690_000 } };
  render(<BillProductTable lines={[prawns as SavedOrderProduct]} />);
  expect(screen.getByText('1,255')).toBeTruthy();
});
