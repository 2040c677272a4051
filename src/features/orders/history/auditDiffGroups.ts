/*
 * Turns the `diff` list of a history row into groups of rows, one for each dish line and one for
 * the order itself. `buildDiffGroups` checks a difference, finds or opens its group and adds a row
 * worded by the form that `DIFF_FIELDS` gives for the field. Sorting and the removal of empty
 * groups come last, once the rows are known. `newOrderGroups` gives the same shape for a new
 * order, and `itemGroupsOf` tells the dish groups apart by key.
 */
import type { HrmTone } from '@/theme/hrmTones';
import {
  bookingTime,
  count,
  dishStatus,
  finite,
  type Maybe,
  money,
  orderStatus,
  type OrderType,
  records,
  text,
} from './auditReaders';
import type {
  OrderAuditDiffGroup,
  OrderAuditDiffRow,
  OrderAuditItem,
  OrderAuditPill,
  OrderHistoryRow,
} from './orderAuditEntry';
import { DIFF_FIELDS, type DiffForm, dishStatusTone, type OrderAuditActionKey } from './orderAuditTables';

/**
 * The transfer labels apply only in the direction of the transfer: a line added during a transfer
 * out is still "Thêm".
 */
function dishLinePill(kind: 'added' | 'removed', action: OrderAuditActionKey): OrderAuditPill {
  if (kind === 'added')
    return action === 'TRANSFER_ORDER_DETAIL_IN'
      ? { label: 'Nhận về', tone: 'info' }
      : { label: 'Thêm', tone: 'success' };
  return action === 'TRANSFER_ORDER_DETAIL_OUT'
    ? { label: 'Chuyển đi', tone: 'info' }
    : { label: 'Bỏ', tone: 'danger' };
}

/**
 * Has no case for `hidden`, so the caller must deal with that form first.
 */
function formatted(form: DiffForm, value: unknown, orderType: OrderType): Maybe {
  switch (form) {
    case 'text':
      return text(value);
    case 'count':
      return count(value);
    case 'money':
      return money(value);
    case 'bookingTime':
      return bookingTime(value);
    case 'dishStatus':
      return dishStatus(value);
    case 'orderStatus':
      return orderStatus(value, orderType);
  }
}

export function buildDiffGroups(action: OrderAuditActionKey, row: OrderHistoryRow, orderType: OrderType) {
  const groups = new Map<string, OrderAuditDiffGroup>();
  for (const diff of records(row.diff)) {
    const { scope, field, kind } = diff;
    if ((scope !== 'order' && scope !== 'item') || typeof field !== 'string') continue;
    // A plain lookup would also find inherited names such as "constructor".
    if (!Object.hasOwn(DIFF_FIELDS[scope], field)) continue;
    const name = text(diff.name);
    // A dish line needs a numeric id and a name; an id sent as '8' is skipped.
    if (scope === 'item' && (finite(diff.order_detail_id) === undefined || name === undefined)) continue;

    const key = scope === 'order' ? scope : `item:${diff.order_detail_id}`;
    // The first difference of a line sets the group's name and its place among the groups.
    const group = groups.get(key) ?? (scope === 'order' ? { key, rows: [] } : { key, name, rows: [] });
    groups.set(key, group);

    const { label, form, stacked } = DIFF_FIELDS[scope][field]!;
    if (scope === 'item' && field === 'quantity' && (kind === 'added' || kind === 'removed')) {
      group.pill = dishLinePill(kind, action);
      const quantity = count(kind === 'added' ? diff.to : diff.from);
      // `count` gives text, so a quantity of 0 is '0' and still gets its row. An unreadable one
      // leaves just the pill.
      if (quantity) group.rows.push({ field, label, value: `× ${quantity}` });
      continue;
    }
    if (form === 'hidden') {
      group.rows.push({ field, label, value: 'Đã thay đổi', stacked });
      continue;
    }
    const from = formatted(form, diff.from, orderType);
    const to = formatted(form, diff.to, orderType);
    if (from === undefined && to === undefined) continue;
    const entry: OrderAuditDiffRow = { field, label, from, to };
    if (stacked) entry.stacked = stacked;
    if (form === 'orderStatus' || form === 'dishStatus') {
      // Tones are chosen by the raw id, since the worded status no longer carries it.
      const tone = form === 'dishStatus' ? dishStatusTone : (): HrmTone => 'neutral';
      if (from !== undefined) entry.fromTone = tone(diff.from);
      if (to !== undefined) entry.toTone = tone(diff.to);
    }
    group.rows.push(entry);
  }

  const all = [...groups.values()];
  for (const { key, rows } of all) {
    const order = Object.keys(DIFF_FIELDS[key === 'order' ? 'order' : 'item']);
    rows.sort((a, b) => order.indexOf(a.field) - order.indexOf(b.field));
  }
  // Dish groups come before the order, wherever it stood in the list. A group whose differences
  // were all unreadable is dropped, unless it has a pill.
  return [...all.filter(({ key }) => key !== 'order'), ...all.filter(({ key }) => key === 'order')].filter(
    ({ rows, pill }) => rows.length > 0 || pill,
  );
}

/** For a new order, the only thing to show besides its dishes is the table. */
export function newOrderGroups(row: OrderHistoryRow, items: OrderAuditItem[]): OrderAuditDiffGroup[] {
  const value = text(row.table_to);
  // Without items there is no group, even if the table is known.
  if (!items.length || value === undefined) return [];
  return [{ key: 'order', rows: [{ field: 'tables', label: DIFF_FIELDS.order.tables!.label, value }] }];
}

export const itemGroupsOf = (groups: OrderAuditDiffGroup[]) => groups.filter(({ key }) => key !== 'order');
