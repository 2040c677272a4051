/*
 * Checks that a row keeps a fractional quantity when its field is only visited, and that a typed
 * decimal comma is understood.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useState } from 'react';
import { RefundItem } from './RefundItem';

// The Vietnamese locale goes with the typed "0,3".
jest.mock('@/platform/device', () => ({ getLocale: () => 'vi_VN' }));

const prawns = { id: 1, name: 'Tôm', quantity: 2.5, canDecimal: true, description: '', returned_quantity: '1.25' };

test('part of a kilo of a weighed dish can be returned, and focusing the field changes nothing', () => {
  let returned = 1.25;
  // The row is controlled, so this parent holds its quantity and copies it out at each render for
  // the assertions.
  function Item() {
    const [quantity, setQuantity] = useState(returned);
    returned = quantity;
    return <RefundItem item={prawns} quantity={quantity} onChange={setQuantity} />;
  }
  render(<Item />);
  const field = () => screen.getByLabelText('Số lượng');
  fireEvent(field(), 'focus');
  fireEvent(field(), 'blur');
  expect(returned).toBe(1.25);
  fireEvent.changeText(field(), '0,3');
  fireEvent(field(), 'blur');
  expect(returned).toBe(0.3);
});
