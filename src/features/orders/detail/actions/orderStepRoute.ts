/*
 * Translates the route name of a step into a path with its parameters and leaves the navigation to
 * the caller. Some names share a modal and are told apart by a flag. Flags and the price are
 * turned into text, the form in which route parameters travel.
 */
import type { Href } from 'expo-router';
import { toRouteParam } from '@/utils/routeParams';
import { collectMoneyPath, receiptPath, temporaryBillPath } from '@/utils/routePaths';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import type { OrderRoute } from './actionStep';

/** Only the fields that the bill request reads: the whole order would make a very long address. */
const billFacts = ({ customer, receipt, restaurant, dataCanRefund, order_payment }: OrderDetail) =>
  toRouteParam({
    customer,
    receipt,
    restaurant: { configuration: { export_vat_by_default: restaurant?.configuration?.export_vat_by_default } },
    dataCanRefund,
    order_payment,
  });

/** Where a step of the action bar leads. */
export function orderStepRoute(to: OrderRoute, orderId: string, order: OrderDetail): Href {
  // There is no default branch: under strict null checks, a route name without a case makes
  // TypeScript report a missing return.
  switch (to) {
    case 'charge':
      return { pathname: '/(modals)/charge-modal', params: { orderId, orderDetail: billFacts(order) } };
    case 'updateReturned':
      // The same modal as for `charge`, which leaves `isUpdateRefund` out altogether.
      return {
        pathname: '/(modals)/charge-modal',
        params: { orderId, orderDetail: billFacts(order), isUpdateRefund: 'true' },
      };
    // The flag arrives as "true" or "false". Both are non-empty texts and thus truthy, so it has
    // to be compared as text.
    case 'confirmPayment':
    case 'complete':
      return {
        pathname: '/(modals)/complete-order-modal',
        params: { orderId, isConfirmPayment: String(to === 'confirmPayment') },
      };
    case 'deposit':
      return { pathname: '/(modals)/deposit-modal', params: { price: String(order.totalPrice), orderId } };
    case 'collectMoney':
      return collectMoneyPath(orderId);
    case 'moveDishes':
      return { pathname: '/(screens)/transfer-order-detail', params: { orderId } };
    case 'temporaryBill':
      return temporaryBillPath(orderId);
    case 'receipt':
      return receiptPath(orderId);
    case 'cancelOrder':
      return { pathname: '/(modals)/cancel-order-modal', params: { orderId } };
  }
}
