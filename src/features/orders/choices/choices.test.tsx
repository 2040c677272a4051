/*
 * Checks how choices left in the pending store reach the store of the new order. Each test renders
 * the hook once, puts a choice in the pending store and reads the order's state back. Focus is
 * mocked, so the test itself decides when a choice may be taken over.
 */
import { act, renderHook } from '@testing-library/react-native';
import { useCreateOrderStore } from '@/stores/useCreateOrderStore';
import { useOrderPendingStore } from '@/stores/useOrderPendingStore';
import { useScreenFocused } from '@/hooks/useScreenFocused';
import { usePickedChoices } from '../create/usePickedChoices';

jest.mock('@/hooks/useScreenFocused', () => ({ useScreenFocused: jest.fn() }));

const order = () => useCreateOrderStore.getState();
const choose = useOrderPendingStore.setState;
/** Returns a function that brings the new order's screen to the front, or puts it behind another. */
function openOrder() {
  // The order starts behind another screen, so a choice made before `focus(true)` has to wait.
  jest.mocked(useScreenFocused).mockReturnValue(false);
  const { rerender } = renderHook(usePickedChoices);
  return (isFocused: boolean) => {
    jest.mocked(useScreenFocused).mockReturnValue(isFocused);
    // A new return value of the mock is seen only when the hook renders again.
    rerender({});
  };
}

test('a picked customer is taken over once, when the order’s screen comes to the front', () => {
  const focus = openOrder();
  act(() => choose({ pendingCustomer: { id: 3, name: 'Lan', phone: '' } }));
  expect(order().customer).toBeNull();
  focus(true);
  expect(order().customer).toEqual({ id: 3, name: 'Lan' });
  expect(useOrderPendingStore.getState().pendingCustomer).toBeNull();
});

test('choosing another restaurant removes the order’s tables and dishes, but not tables chosen with it', () => {
  const focus = openOrder();
  act(() => {
    // Table 1 was chosen before the restaurant changed, table 11 comes with the new one. Arrays
    // must match in length below, so table 1 has to be gone.
    useCreateOrderStore.setState({ tables: [{ id: 1, name: '01' }], orderProducts: { New_1: {} as never } });
    choose({ pendingRestaurant: { id: 2, name: 'Thảo Điền' }, pendingTables: [{ id: 11, name: 'V1' }] });
  });
  focus(true);
  expect(order()).toMatchObject({ restaurant: { id: 2 }, tables: [{ id: 11 }], orderProducts: {} });
});

test('an address from the place search keeps nothing of the saved address chosen before', () => {
  const focus = openOrder();
  // In front from the start, so each choice is taken over within its own `act`.
  focus(true);
  const saved = { shippingAddress: 'Nhà', addressId: 9, addressName: 'Nhà', latitude: 1, longitude: 2, provinceId: 79 };
  act(() => choose({ pendingShippingAddress: saved }));
  expect(order().addressId).toBe(9);
  // Carries no id, name or province, so 9 and 79 must become null rather than survive a merge.
  act(() => choose({ pendingShippingAddress: { shippingAddress: 'Chợ', latitude: 3, longitude: 4 } }));
  expect(order()).toMatchObject({
    shippingAddress: 'Chợ',
    addressId: null,
    addressName: null,
    latitude: 3,
    longitude: 4,
    provinceId: null,
  });
});
