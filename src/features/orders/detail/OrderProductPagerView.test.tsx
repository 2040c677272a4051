/*
 * Guards the cost of editing a long order: a change to one dish must not redraw the other rows.
 * Menu subscribes to the edit store and passes the session down, so each tap goes through the
 * store and renders the pager again. The store has to hold the session and the order before the
 * first render, which open() sees to.
 */
import { fireEvent, render, screen } from '@testing-library/react-native';
import { useAuthStore } from '@/stores/useAuthStore';
import { useOrderEditStore } from '@/stores/useOrderEditStore';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { redrawsDuring } from '../../../../test/redraws';
import { hasEdits } from './orderEdits';
import OrderProductPagerView from './OrderProductPagerView';

jest.mock('expo-router', () => ({
  router: { push: jest.fn() },
  useLocalSearchParams: () => ({}),
  usePathname: () => '/order-detail/12',
  useFocusEffect: jest.fn(),
}));

const permissions = ['staff.order.create', 'staff.order.advanced.order_edit_after_comfirmed'];

/**
 * Ids count from 1 like the names, so "Món 2" is the line with id 2.
 */
const orderOf = (statuses: number[]) =>
  transformOrderDetail({
    id: 12,
    type: 3,
    status_id: 7,
    order_details: statuses.map((status, i) => ({
      id: i + 1,
      status,
      quantity: 1,
      product: { name: `Món ${i + 1}`, price: 10000, need_to_be_processed: 1 },
    })),
  });

/**
 * Kept outside Menu so that these props are identical at each render. The serve handler in Menu is
 * deliberately unlike them: it is new each time, and the pager has to keep that from its rows.
 */
const props = {
  orderId: '12',
  permissions,
  syncMenu: { syncing: false },
  isCalculating: false,
  onUpdateEditOrderSession: useOrderEditStore.getState().updateEditOrderSession,
  onCalculateOrderAmount: jest.fn(),
  onRefresh: async () => ({ isError: false }),
};

function Menu({ order }: { order: ReturnType<typeof orderOf> }) {
  const session = useOrderEditStore((state) => state.editOrderSession);
  return (
    <OrderProductPagerView
      {...props}
      orderDetail={order}
      editOrderSession={session}
      editing={hasEdits(session)}
      onMaskOrderProductServed={() => {}}
    />
  );
}

function open(statuses: number[]) {
  const order = orderOf(statuses);
  const { createEditOrderSession, setOrderDetail } = useOrderEditStore.getState();
  createEditOrderSession({ id: '12' });
  setOrderDetail(order);
  render(<Menu order={order} />);
}

beforeEach(() => {
  jest.useFakeTimers();
  useAuthStore.setState({ permissions });
});

// The first "Tăng" brings the quantity from 1 to 2 and stays outside the measurement, because a
// change of `editing` reaches every row. The measured tap makes it 3. The session's orderProducts
// are looked up by line id, hence [2] for "Món 2".
test('in an order of 40 dishes, a further quantity tap rerenders only that dish', async () => {
  open(Array.from({ length: 40 }, () => 1));
  fireEvent.press(screen.getByText('Món 2'));
  fireEvent.press(screen.getByLabelText('Tăng'));
  const { OrderProductInfo } = await redrawsDuring(() => fireEvent.press(screen.getByLabelText('Tăng')));
  expect(useOrderEditStore.getState().editOrderSession!.orderProducts![2]!.quantity).toBe(3);
  expect(OrderProductInfo).toBe(1);
});
