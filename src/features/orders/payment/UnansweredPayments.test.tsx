/*
 * Renders the list of payments without an answer against orders that do or don't contain them, and
 * counts the resulting sentences. Each test fills the user and unanswered stores first, because
 * the component reads both while rendering. The payments pass through the real matching rules, so
 * kind, amount, person and known ids decide each row.
 */
import { render, screen } from '@testing-library/react-native';
import { useUnansweredStore } from '@/services/query/unansweredStore';
import { useAuthStore } from '@/stores/useAuthStore';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { PaymentKind } from './paymentRules';
import { UnansweredPayments } from './UnansweredPayments';

jest.mock('expo-router', () => ({
  // Stands in for screen focus: the effect runs again whenever its callback changes, which lets a
  // second payment settle after the first. React is required inside because Jest hoists this
  // factory above the imports.
  useFocusEffect: (effect: () => void) => jest.requireActual('react').useEffect(effect, [effect]),
}));

const me = 1;
const amount = 159_000;
/**
 * `kinds.map(lost)` passes the index as `at`, so the payments get different row keys and times
 * well before `fetchedAt`. Payment 4 counts as there before.
 */
const lost = (kind: PaymentKind, at: number) => ({
  ...{ kind, at, orderId: '7', by: String(me), request: {}, known: [{ id: 4 }] },
  taken: [{ method: 'Chuyển khoản', amount }],
});
const transfer: OrderPayment = { id: 5, created_by: me, received_amount: amount, is_deposit: 0 };
const deposit: OrderPayment = { ...transfer, id: 6, is_deposit: 1 };

// `missing` is 1 only where the order has no unknown payment; elsewhere payment 5 or 6 brings up
// the sentence about another new payment.
test.each<[string, PaymentKind[], OrderPayment[], arrived: number, missing?: number]>([
  ['a transfer, while the order only has an equal one from before', ['payment'], [{ ...transfer, id: 4 }], 0, 1],
  ['a deposit, while the order has an equal transfer', ['deposit'], [transfer], 0],
  ['a deposit that the order has', ['deposit'], [transfer, deposit], 1],
  ['a transfer, while the order has an equal deposit', ['payment'], [deposit], 0],
  ['a deposit and a transfer, of which the order has the transfer', ['payment', 'deposit'], [transfer], 1],
  ['a deposit and a transfer that the order has', ['payment', 'deposit'], [transfer, deposit], 2],
])(
  'unanswered payments are shown as recorded only if the order has them: %s',
  (_, kinds, payments, arrived, missing = 0) => {
    useAuthStore.setState({ user: { id: me } });
    useUnansweredStore.setState({ all: kinds.map(lost) });
    const order = { payments } as OrderDetail;
    render(<UnansweredPayments orderId="7" order={order} fetchedAt={Date.now()} onCheck={() => {}} />);
    // The anchored full stop keeps out the sentence ending in "đã được ghi hay chưa.".
    expect(screen.queryAllByText(/đã được ghi\.$/)).toHaveLength(arrived);
    expect(screen.queryAllByText(/không có trả lời/)).toHaveLength(kinds.length - arrived);
    expect(screen.queryAllByText(/vẫn chưa thấy trong đơn/)).toHaveLength(missing);
  },
);

test('an order opens although a stored payment doesn’t say what was taken', () => {
  useAuthStore.setState({ user: { id: me } });
  // The filter must test `taken` before summing it, as reducing undefined would throw during
  // render.
  const odd = { ...lost('payment', 0), taken: undefined };
  useUnansweredStore.setState({ all: [odd, lost('payment', 1)] });
  render(<UnansweredPayments orderId="7" fetchedAt={Date.now()} onCheck={() => {}} />);
  expect(screen.getAllByText(/không có trả lời/)).toHaveLength(1);
});
