/*
 * Checks when unsaved changes count as stranded, by replaying successive orders and sessions
 * through one mounted hook and reading its last result.
 */
import { renderHook } from '@testing-library/react-native';
import type { EditOrderSession } from '@/stores/useOrderEditStore';
import { NOW_STATUS, ORDER_TYPE } from '@/utils/orders/orderConstants';
import { transformOrderDetail } from '@/utils/transform/transformOrderDetail';
import { useStrandedEdits } from './useStrandedEdits';

/**
 * Takes a whole status entry and uses its id.
 */
const orderIn = ({ id: status_id }: { id: number }) =>
  transformOrderDetail({ id: 12, type: ORDER_TYPE.now, status_id, order_details: [{ id: 1, status: 5 }] });
const serving = orderIn(NOW_STATUS.customerArrived);
const askedForBill = orderIn(NOW_STATUS.requestingBill);

const start = { id: 12, updatedOrderProductsAt: null, lastTimeCalculatePrice: 1 };
/**
 * A numeric id stands for a dish already on the order, a text id for one just added from the menu.
 */
const withLine = (id: number | string) =>
  ({ ...start, updatedOrderProductsAt: 1, orderProducts: { [id]: { id, edited: true } } }) as EditOrderSession;

type Step = [order: typeof serving, session: EditOrderSession];
/**
 * Rerendering keeps the hook's state, so earlier steps affect the result. At least one step is
 * required.
 */
const last = (...steps: Step[]) => {
  const { result, rerender } = renderHook(
    ([order, session]: Step) => useStrandedEdits(order, ['staff.order.create'], session),
    {
      initialProps: steps[0]!,
    },
  );
  steps.slice(1).forEach((step) => rerender(step));
  return result.current;
};

test('changes begun before the bill was requested can still be saved, also dishes from a menu that was open then', () => {
  expect(last([serving, withLine(1)])).toBe(false);
  expect(last([serving, withLine(1)], [askedForBill, withLine(1)])).toBe(true);
  expect(last([serving, start], [askedForBill, start], [askedForBill, withLine('new')])).toBe(true);
  // The bar did offer saving earlier, but the change came after that and concerns an existing
  // dish, not a new one.
  expect(last([serving, start], [askedForBill, start], [askedForBill, withLine(1)])).toBe(false);
  expect(last([askedForBill, start], [askedForBill, withLine('new')])).toBe(false);
  // Changes already present at the first render count as once offered.
  expect(last([askedForBill, withLine(1)])).toBe(true);
  expect(last([serving, withLine(1)], [askedForBill, withLine(1)], [askedForBill, start])).toBe(false);
});
