/*
 * Renders the order's info tab against a mocked order service and checks two situations in which
 * the server knows something else than the screen: promotions that fail to load or are added
 * later, and a customer replaced by a colleague. Dialogs are caught by a spy on `Alert.alert`, so
 * the tests read the question from its arguments and answer by calling a button's handler.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { getEnginePromotions, getOrderDetail, removeOrderCustomer } from '@/services/apis/orderApi';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { answer, isolateEachTest, wait, wrapper } from '../../../../test/queryHooks';
import OrderInfoTabView from './OrderInfoTabView';

jest.mock('@/services/apis/orderApi');
// Only the parts of the router listed here exist during the tests; focus effects don't run.
jest.mock('expo-router', () => ({ router: {}, usePathname: () => '/', useFocusEffect: () => {} }));

isolateEachTest();

test('promotions that can’t be fetched don’t look like none, and a colleague’s promotion appears once the order has it', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  // The names become the promotions stored on the order, whereas the list on the tab is fetched
  // through `getEnginePromotions`. Keeping the two apart lets the test make them disagree.
  const show = (...names: string[]) => (
    <OrderInfoTabView
      orderDetail={transformOrderDetail({
        ...{ id: 7, type: 3, status_id: 7, customer: { id: 5, full_name: 'Lan' } },
        applied_promotions: names.map((name) => ({ name })),
      })}
      editOrderSession={null}
      permissions={['staff.order.create', 'staff.order.advanced.remove_order_customer']}
    />
  );
  const ask = jest.mocked(getEnginePromotions).mockRejectedValue({ message: 'x' });
  render(show('Giảm 10%'), { wrapper });
  await wait(1);
  expect(screen.queryByText('Chưa có ưu đãi nào')).toBeNull();
  // The fetch has failed, yet the question still has to mention one promotion: that count can only
  // come from the order itself.
  fireEvent.press(screen.getByLabelText('Bỏ khách hàng khỏi đơn'));
  expect(alert.mock.calls[0]![1]).toContain('Đơn đang áp 1 ưu đãi');

  const applied = (name: string, promotion_id: number) => ({ promotion_id, name, applied: true });
  ask.mockReturnValue(answer({ promotions: [applied('Giảm 10%', 1)] }));
  fireEvent.press(screen.getByText('Thử lại'));
  await wait(1);
  expect(screen.getByText('Giảm 10%')).toBeTruthy();

  // The new answer alone changes nothing on screen; it is the rerender with a second promotion on
  // the order that has to bring about another fetch.
  ask.mockReturnValue(answer({ promotions: [applied('Giảm 10%', 1), applied('Tặng chè', 2)] }));
  screen.rerender(show('Giảm 10%', 'Tặng chè'));
  await wait(1);
  expect(screen.getByText('Tặng chè')).toBeTruthy();
});

test('a customer whom a colleague has just set is removed only after a second question', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const of = (id: number, full_name: string) => ({
    id: 7,
    type: 3 as const,
    status_id: 7,
    customer: { id, full_name },
  });
  // Answers the latest dialog by the text of a button, and fails if there is no such button. The
  // wait lets the lookup and any following dialog happen before the test goes on.
  const choose = async (text: string) => {
    alert.mock.lastCall![2]!.find((button) => button.text === text)!.onPress!();
    await wait(10);
  };
  const takeOff = async () => {
    fireEvent.press(screen.getByLabelText('Bỏ khách hàng khỏi đơn'));
    await choose('Bỏ khách');
  };
  const permissions = ['staff.order.advanced.remove_order_customer'];
  render(
    <OrderInfoTabView
      orderDetail={transformOrderDetail(of(5, 'Lan'))}
      editOrderSession={null}
      permissions={permissions}
    />,
    { wrapper },
  );

  // The tab still shows customer 5, but the lookup now returns customer 6, so the first
  // confirmation must lead to a second question naming “Minh”, and keeping him must send nothing.
  jest.mocked(getOrderDetail).mockImplementation(() => answer(of(6, 'Minh')));
  await takeOff();
  expect(alert.mock.lastCall![1]).toContain('Trên đơn: “Minh”');
  await choose('Giữ trên đơn');
  expect(removeOrderCustomer).not.toHaveBeenCalled();

  // With customer 5 on the order again, screen and server agree, and a single confirmation is
  // enough. The count of one also covers the first attempt.
  jest.mocked(getOrderDetail).mockImplementation(() => answer(of(5, 'Lan')));
  await takeOff();
  expect(removeOrderCustomer).toHaveBeenCalledTimes(1);
});
