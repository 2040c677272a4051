/*
 * Turns the raw rows of an order's history into entries for display, and splits one entry into the
 * sections of its sheet. A row must have a known action and an id not met before. Its dishes,
 * fields and diff groups are then read, and the detail text and flags are built from them. Nothing
 * is kept between calls.
 */
import { isRecord } from '@/utils/isRecord';
import { buildDetail, dishTexts } from './auditDetail';
import { buildDiffGroups, itemGroupsOf, newOrderGroups } from './auditDiffGroups';
import {
  asSent,
  bookingTime,
  dateOf,
  dayOf,
  finite,
  type OrderType,
  readCreatedAt,
  records,
  text,
  timeOf,
} from './auditReaders';
import type {
  OrderAuditDiffGroup,
  OrderAuditEntry,
  OrderAuditField,
  OrderAuditItem,
  OrderHistoryRow,
} from './orderAuditEntry';
import { FIELD_LABELS, ORDER_AUDIT_ACTIONS, type OrderAuditAction, type OrderAuditActionKey } from './orderAuditTables';

function buildItems(action: OrderAuditActionKey, row: OrderHistoryRow): OrderAuditItem[] {
  if (action !== 'UPDATE_ORDER' && action !== 'UPDATE_RETURNED_PRODUCT' && action !== 'CREATE_ORDER') return [];
  return records(row.items).flatMap((item) => {
    const name = asSent(item.name);
    // A dish without a name is dropped, since the entry would have nothing to show for it.
    if (name === undefined) return [];
    const from = finite(item.quantity_from);
    const to = finite(item.quantity);
    // Only an increase counts as returned: from 1 to 3 gives 2, and a missing `quantity_from`
    // counts as 0. From 3 to 1 gives -2, which becomes undefined below.
    const more = action === 'UPDATE_RETURNED_PRODUCT' && to !== undefined ? to - (from ?? 0) : 0;
    return [{ name, from, to, removed: action === 'UPDATE_ORDER' && to === 0, returned: more > 0 ? more : undefined }];
  });
}

const side = (field: string, value: unknown) => (field === 'booking_time' ? bookingTime(value) : text(value));

function buildFields(action: OrderAuditActionKey, row: OrderHistoryRow): OrderAuditField[] {
  if (action !== 'UPDATE_ORDER' && action !== 'UPDATE_ORDER_INFO') return [];
  // Gives a list of one name or none, so that `flatMap` drops fields without a label.
  // `Object.hasOwn` keeps inherited names such as "constructor" from passing as labelled.
  const known = (field: unknown) => {
    const name = field === 'customer_id' ? 'customer' : field;
    return typeof name === 'string' && Object.hasOwn(FIELD_LABELS, name) ? [name] : [];
  };
  const changes = records(row.changes).flatMap((change) => known(change.field).map((name) => ({ name, change })));
  const named = action === 'UPDATE_ORDER_INFO' && Array.isArray(row.changed_fields) ? row.changed_fields : [];
  // The set keeps one row per field when both sources name it. Fields from `changed_fields` come
  // first, then those found only in `changes`.
  const names = new Set([...named.flatMap(known), ...changes.map(({ name }) => name)]);
  return [...names].map((name) => {
    // The first change of a field wins. A field that is only named in `changed_fields` has no
    // change, so both sides are read from undefined.
    const change = changes.find((each) => each.name === name)?.change;
    return { label: FIELD_LABELS[name]!, from: side(name, change?.from), to: side(name, change?.to) };
  });
}

const LISTS_DISHES: OrderAuditActionKey[] = ['CANCEL_ORDER_DETAIL', 'DELETE_ORDER_DETAIL', 'REQUEST_PROCESS'];
const MAY_BE_COVERED: OrderAuditActionKey[] = [
  ...LISTS_DISHES,
  'CHANGE_ORDER_DETAIL_STATUS',
  'CHANGE_LIST_ORDER_DETAIL_STATUS',
];

/**
 * True if the diff groups already name every dish of the row, so the detail would repeat them.
 * Dishes without a readable name don't count against it, but without any named group the answer is
 * false.
 */
function isCovered(action: OrderAuditActionKey, row: OrderHistoryRow, groups: OrderAuditDiffGroup[]): boolean {
  const shown = itemGroupsOf(groups).map(({ name }) => name);
  if (!shown.length || !MAY_BE_COVERED.includes(action)) return false;
  return records(row.items).every(({ name }) => text(name) === undefined || shown.includes(text(name)));
}

/**
 * No actor at all means the system did it. An actor without a readable name is shown as a deleted
 * account.
 */
function actorOf({ actor }: OrderHistoryRow): string {
  if (actor === undefined || actor === null) return 'Hệ thống';
  return (isRecord(actor) ? asSent(actor.name) : undefined) ?? 'Tài khoản đã xoá';
}

export function toOrderAuditEntries(
  rows: OrderHistoryRow[] | null | undefined,
  orderType?: OrderType,
): OrderAuditEntry[] {
  const seen = new Set<string>();
  return records(rows).flatMap((row) => {
    const action = row.action_type as OrderAuditActionKey;
    if (typeof action !== 'string' || !Object.hasOwn(ORDER_AUDIT_ACTIONS, action)) return [];
    // Rows without an id share the key '', so only the first of them is kept.
    const key = String(row.id ?? '');
    if (seen.has(key)) return [];
    seen.add(key);

    const items = buildItems(action, row);
    const fields = buildFields(action, row);
    const diffGroups = action === 'CREATE_ORDER' ? newOrderGroups(row, items) : buildDiffGroups(action, row, orderType);
    // An order update with nothing to show gives no entry. Its id is already in `seen` by now, so
    // a later row with the same id is skipped too.
    if (action === 'UPDATE_ORDER' && !items.length && !fields.length && !diffGroups.length) return [];

    const {
      label,
      icon,
      tone,
      destructive = false,
      amountPill = false,
    }: OrderAuditAction = ORDER_AUDIT_ACTIONS[action];
    const actor = actorOf(row);
    // Without a readable time, `day` and `time` are empty and `meta` is just the actor.
    const at = readCreatedAt(row.created_at);
    return [
      {
        key,
        label,
        icon,
        tone,
        destructive,
        amountPill,
        detail: buildDetail(action, row, items, fields, orderType),
        detailLines: LISTS_DISHES.includes(action) ? dishTexts(row) : undefined,
        reason: asSent(row.reason),
        meta: at ? `${actor} · ${timeOf(at)}` : actor,
        day: at ? dayOf(at) : '',
        items,
        fields,
        actor,
        time: at ? `${timeOf(at)} · ${dateOf(at)}` : '',
        diffGroups,
        detailCovered: isCovered(action, row, diffGroups),
      },
    ];
  });
}

/** The sections of the change sheet. Dishes and fields that are already shown as differences aren't listed again. */
export function auditSheetSections({ diffGroups, items, fields }: OrderAuditEntry) {
  const itemGroups = itemGroupsOf(diffGroups);
  const orderGroup = diffGroups.find(({ key }) => key === 'order');
  // Only dishes whose quantity is shown as a difference leave the plain list. One whose group
  // shows other differences alone keeps its line, or its quantity would be lost.
  const counted = itemGroups
    .filter(({ rows }) => rows.some(({ field }) => field === 'quantity' || field === 'returned_quantity'))
    .map(({ name }) => name);
  return {
    itemGroups,
    items: items.filter(({ name }) => !counted.includes(name.trim())),
    orderGroup,
    fields: fields.filter(({ label }) => !orderGroup?.rows.some((row) => row.label === label)),
  };
}

export const hasAuditDetail = ({ items, fields, diffGroups, detail, reason }: OrderAuditEntry): boolean =>
  items.length > 0 || fields.length > 0 || diffGroups.length > 0 || !!detail || !!reason;
