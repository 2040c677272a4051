/*
 * Words a history row as one line of text, choosing by action which of its fields count. Edits are
 * worded from the parsed items and fields, the other dish actions from the raw `items` of the row.
 * Values pass through readers that give undefined for what they can't read, and `joined` leaves
 * those parts out together with their separator. A detail with no parts left is therefore
 * undefined.
 */
import {
  asSent,
  dishStatus,
  joined,
  type Maybe,
  money,
  orderStatus,
  type OrderType,
  records,
  table,
} from './auditReaders';
import type { OrderAuditField, OrderAuditItem, OrderHistoryRow } from './orderAuditEntry';
import type { OrderAuditActionKey } from './orderAuditTables';

export const dishTexts = (row: OrderHistoryRow): string[] =>
  records(row.items).flatMap(({ name, quantity }) => {
    // A dish without a name is left out, whatever its quantity.
    if (asSent(name) === undefined) return [];
    // Only the number 0 counts as dropped; the text '0' would read "× 0".
    if (quantity === 0) return [`${name} (bỏ)`];
    return [asSent(quantity) === undefined ? `${name}` : `${name} × ${quantity}`];
  });

/**
 * The order of the checks matters. A return from 1 to 3 also has `from` and `to`, but must read
 * "Trả 2", and a dish going from 2 to 0 must read as removed, not as "2 → 0".
 */
function itemText({ name, from, to, removed, returned }: OrderAuditItem): string {
  if (returned !== undefined) return `${name} Trả ${returned}`;
  if (removed) return `− ${name}`;
  if (from !== undefined && to !== undefined) return `${name} ${from} → ${to}`;
  return to === undefined ? name : `${name} × ${to}`;
}

const changeText = ({ label, from, to }: OrderAuditField) =>
  from === undefined && to === undefined ? label : `${label}: ${from ?? '—'} → ${to ?? '—'}`;

export function buildDetail(
  action: OrderAuditActionKey,
  row: OrderHistoryRow,
  items: OrderAuditItem[],
  fields: OrderAuditField[],
  orderType: OrderType,
): Maybe {
  const dishes = joined(dishTexts(row), ', ');
  switch (action) {
    case 'UPDATE_ORDER':
    case 'UPDATE_RETURNED_PRODUCT':
    case 'UPDATE_ORDER_INFO':
      return joined([...items.map(itemText), ...fields.map(changeText)], ', ');
    case 'CANCEL_ORDER_DETAIL':
    case 'DELETE_ORDER_DETAIL':
    case 'REQUEST_PROCESS':
      return dishes;
    case 'CHANGE_ORDER_DETAIL_STATUS':
    case 'CHANGE_LIST_ORDER_DETAIL_STATUS':
      // The statuses are joined on their own first, so if neither has a name no " · " is left
      // hanging after the dishes.
      return joined([dishes, joined([dishStatus(row.status_from), dishStatus(row.status_to)], ' → ')], ' · ');
    case 'TRANSFER_ORDER_DETAIL_OUT':
      return joined([dishes, table(row.table_to)], ' → ');
    case 'TRANSFER_ORDER_DETAIL_IN':
      return joined([dishes, table(row.table_from)], ' ← ');
    case 'UPDATE_TABLE':
      return joined([table(row.table_from), table(row.table_to)], ' → ');
    case 'CREATE_ORDER':
      return joined([table(row.table_to), dishes], ' · ');
    case 'UPDATE_CUSTOMER_INFO':
      return joined([asSent(row.customer_from), asSent(row.customer_to)], ' → ');
    case 'REMOVE_ORDER_CUSTOMER':
      return asSent(row.customer_from);
    case 'APPLY_VOUCHER': {
      const amount = money(row.amount);
      // Without the `amount &&`, an unreadable amount would be shown as "−undefined".
      return joined([asSent(row.voucher_code), amount && `−${amount}`], ' · ');
    }
    case 'REMOVE_VOUCHER':
      return asSent(row.voucher_code);
    case 'STAFF_COLLECT_MONEY':
    case 'CONFIRM_ORDER_DEPOSIT':
      return money(row.amount);
    case 'UPDATE_ORDER_STATUS':
      return joined([orderStatus(row.status_from, orderType), orderStatus(row.status_to, orderType)], ' → ');
    case 'COMPLETE_ORDER':
    case 'CONFIRM_ORDER_INFO':
    case 'CONFIRM_PAYMENT_AND_COMPLETE':
    case 'REQUEST_BILL':
      return undefined;
  }
}
