/*
 * Renders the rows of an order's bill and checks what a user would see: the sign and colour of
 * amounts, the names below a label, and the way the recalculation link goes and returns. Each test
 * renders once and then changes the props with `rerender`, so the same mounted component is
 * followed.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet } from 'react-native';
import { R } from '@/theme/R';
import { OrderBillItem } from './OrderBillItem';
import { OrderDepositItem } from './OrderDepositItem';
import { RecalculatePriceAmountButton } from './RecalculatePriceAmountButton';

const { red } = R.colors;
/**
 * `getByText` throws if nothing matches, so this also proves that the amount is on the screen. The
 * dots in the patterns match any character, so the thousands separator isn't pinned down.
 */
const isRed = (text: RegExp) => StyleSheet.flatten(screen.getByText(text).props.style).color === red;

test('a discount is negative and names its promotions', () => {
  const coupon = { id: 1, coupon: { id: 2, name: 'Phiếu sinh nhật' } };
  render(<OrderBillItem itemKey="discountCoupon" itemValue={[20000, coupon]} campaignName={'Giảm 10%\nTặng món'} />);
  expect(isRed(/^-20.000 đ$/)).toBe(true);
  expect(screen.getByText('Giảm 10%\nTặng món')).toBeTruthy();
  // Without promotions the coupon's own name takes their place.
  screen.rerender(<OrderBillItem itemKey="discountCoupon" itemValue={[20000, coupon]} campaignName={null} />);
  expect(screen.getByText('Phiếu sinh nhật')).toBeTruthy();
  // The campaign name is passed here too, but a row other than the coupon's discount must not show
  // it.
  screen.rerender(<OrderBillItem itemKey="totalPrice" itemValue={[20000]} campaignName="Giảm 10%" />);
  expect(isRed(/^20.000 đ$/)).toBe(false);
  expect(screen.queryByText('Giảm 10%')).toBeNull();
});

test('a deposit is negative, and a remaining amount of 0 is red', () => {
  render(
    <OrderDepositItem itemKey="deposit" deposit={{ payment_method: { name: 'tiền mặt' } } as never} value="200000" />,
  );
  expect(isRed(/^-200.000 đ$/)).toBe(true);
  expect(screen.getByText('tiền mặt')).toBeTruthy();
  // Zero isn't above 0, so it counts as not owed.
  screen.rerender(<OrderDepositItem itemKey="remainingPrice" value={0} />);
  expect(isRed(/^0 đ$/)).toBe(true);
});

test('a failed calculation brings the link back', () => {
  const ask = jest.fn();
  const banner = (busy: boolean) => <RecalculatePriceAmountButton onRequestCalculateAmount={ask} busy={busy} />;
  render(banner(false));
  fireEvent.press(screen.getByRole('button'));
  screen.rerender(banner(true));
  expect(screen.queryByRole('button')).toBeNull();
  screen.rerender(banner(false));
  fireEvent.press(screen.getByRole('button'));
  // One press before the calculation and one after it: the returned link must still work.
  expect(ask).toHaveBeenCalledTimes(2);
});
