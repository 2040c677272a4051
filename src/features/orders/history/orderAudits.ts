import type { HrmTone } from '@/theme/hrmTones';
import { formatMoney } from '@/utils/money';
import { PROCESS_PRODUCT_STATUS, type OrderTypeId } from '@/utils/orders/orderConstants';
import { getOrderStatusById } from '@/utils/transform/getOrderStatusById';
import {
  DIFF_FIELDS,
  type DiffForm,
  dishStatusTone,
  FIELD_LABELS,
  ORDER_AUDIT_ACTIONS,
  type OrderAuditAction,
  type OrderAuditActionKey,
} from './orderAuditTables';

/** One row of an order's history as the service sends it; whatever can't be read is left out. */
export type OrderHistoryRow = Record<string, unknown>;

export type OrderAuditItem = {
  name: string;
  from?: number;
  to?: number;
  /** Taken out of the order. */
  removed: boolean;
  /** How many more were returned. */
  returned?: number;
};

export type OrderAuditField = { label: string; from?: string; to?: string };

export type OrderAuditPill = { label: string; tone: HrmTone };

export type OrderAuditDiffRow = {
  field: string;
  label: string;
  /** A ready text, in place of `from` and `to`. */
  value?: string;
  from?: string;
  to?: string;
  stacked?: true;
  /** Only on statuses, which are shown as pills. */
  fromTone?: HrmTone;
  toTone?: HrmTone;
};

export type OrderAuditDiffGroup = {
  /** "order", or "item:" and the id of the dish line. */
  key: string;
  name?: string;
  pill?: OrderAuditPill;
  rows: OrderAuditDiffRow[];
};

export type OrderAuditEntry = {
  key: string;
  label: string;
  icon: string;
  tone: HrmTone;
  destructive: boolean;
  amountPill: boolean;
  detail?: string;
  /** One text per dish. */
  detailLines?: string[];
  reason?: string;
  /** Actor and time of day. */
  meta: string;
  /** "YYYY-MM-DD", or empty. */
  day: string;
  items: OrderAuditItem[];
  fields: OrderAuditField[];
  actor: string;
  time: string;
  diffGroups: OrderAuditDiffGroup[];
  /** The dish groups already show every dish of `detail`. */
  detailCovered: boolean;
};

type Raw = Record<string, unknown>;
type OrderType = OrderTypeId | null | undefined;
type Maybe = string | undefined;

const isRecord = (value: unknown): value is Raw => typeof value === 'object' && value !== null && !Array.isArray(value);
const records = (value: unknown): Raw[] => (Array.isArray(value) ? value.filter(isRecord) : []);

const asSent = (value: unknown): Maybe =>
  (typeof value === 'string' && value.trim()) || Number.isFinite(value) ? String(value) : undefined;
const text = (value: unknown) => asSent(value)?.trim();
const finite = (value: unknown) => (Number.isFinite(value) ? (value as number) : undefined);
const count = (value: unknown) => finite(value)?.toString();
const table = (value: unknown) => (asSent(value) === undefined ? undefined : `Bàn ${value}`);
function money(value: unknown) {
  const num = finite(value);
  return num === undefined ? undefined : formatMoney({ num, currency: 'đ' });
}
const joined = (parts: Maybe[], separator: string): Maybe => parts.filter(Boolean).join(separator) || undefined;

const orderStatus = (id: unknown, orderType: OrderType): Maybe =>
  getOrderStatusById({ id: finite(id), orderType })?.title;
const dishStatus = (id: unknown): Maybe => Object.values(PROCESS_PRODUCT_STATUS).find((row) => row.id === id)?.title;

/** A wall-clock time as written, held in the UTC fields of a date; undefined when there is no such time. */
function wallClock(parts: Maybe[]): Date | undefined {
  const [year = 0, month = 0, day = 0, hour = 0, minute = 0, second = 0] = parts.map((part) => Number(part ?? 0));
  const date = new Date(Date.UTC(year, month - 1, day, hour, minute, second));
  const same = date.getUTCMonth() === month - 1 && date.getUTCDate() === day && hour < 24 && minute < 60 && second < 60;
  return same ? date : undefined;
}
const dayOf = (clock: Date) => clock.toISOString().slice(0, 10);
const timeOf = (clock: Date) => clock.toISOString().slice(11, 16);
const dateOf = (clock: Date) => dayOf(clock).split('-').reverse().join('/');

function readCreatedAt(value: unknown) {
  const parts = typeof value === 'string' && /^(\d{4})-(\d\d)-(\d\d) (\d\d):(\d\d):(\d\d)$/.exec(value);
  return parts ? wallClock(parts.slice(1)) : undefined;
}

const BOOKING_TIME = /^(\d{4})-(\d\d)-(\d\d)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.\d+)?)?(?:(Z)|([+-])(\d\d):?(\d\d))?)?$/;

/** With an offset, the time in Vietnam; without one, the time as written. */
function bookingTime(value: unknown): Maybe {
  const sent = text(value);
  const parts = BOOKING_TIME.exec(sent ?? '');
  const clock = parts && wallClock(parts.slice(1, 7));
  if (!clock) return sent;
  const [, , , , , , , utc, sign, hours, minutes] = parts;
  if (utc || sign) {
    const offset = sign ? (Number(hours) * 60 + Number(minutes)) * (sign === '-' ? -1 : 1) : 0;
    clock.setUTCMinutes(clock.getUTCMinutes() - offset + 7 * 60);
  }
  return `${timeOf(clock)} ${dateOf(clock)}`;
}

const side = (field: string, value: unknown) => (field === 'booking_time' ? bookingTime(value) : text(value));

function buildItems(action: OrderAuditActionKey, row: OrderHistoryRow): OrderAuditItem[] {
  if (action !== 'UPDATE_ORDER' && action !== 'UPDATE_RETURNED_PRODUCT' && action !== 'CREATE_ORDER') return [];
  return records(row.items).flatMap((item) => {
    const name = asSent(item.name);
    if (name === undefined) return [];
    const from = finite(item.quantity_from);
    const to = finite(item.quantity);
    const more = action === 'UPDATE_RETURNED_PRODUCT' && to !== undefined ? to - (from ?? 0) : 0;
    return [{ name, from, to, removed: action === 'UPDATE_ORDER' && to === 0, returned: more > 0 ? more : undefined }];
  });
}

function buildFields(action: OrderAuditActionKey, row: OrderHistoryRow): OrderAuditField[] {
  if (action !== 'UPDATE_ORDER' && action !== 'UPDATE_ORDER_INFO') return [];
  const known = (field: unknown) => {
    const name = field === 'customer_id' ? 'customer' : field;
    return typeof name === 'string' && Object.hasOwn(FIELD_LABELS, name) ? [name] : [];
  };
  const changes = records(row.changes).flatMap((change) => known(change.field).map((name) => ({ name, change })));
  const named = action === 'UPDATE_ORDER_INFO' && Array.isArray(row.changed_fields) ? row.changed_fields : [];
  const names = new Set([...named.flatMap(known), ...changes.map(({ name }) => name)]);
  return [...names].map((name) => {
    const change = changes.find((each) => each.name === name)?.change;
    return { label: FIELD_LABELS[name]!, from: side(name, change?.from), to: side(name, change?.to) };
  });
}

function dishLinePill(kind: 'added' | 'removed', action: OrderAuditActionKey): OrderAuditPill {
  if (kind === 'added')
    return action === 'TRANSFER_ORDER_DETAIL_IN'
      ? { label: 'Nhận về', tone: 'info' }
      : { label: 'Thêm', tone: 'success' };
  return action === 'TRANSFER_ORDER_DETAIL_OUT'
    ? { label: 'Chuyển đi', tone: 'info' }
    : { label: 'Bỏ', tone: 'danger' };
}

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

function buildDiffGroups(action: OrderAuditActionKey, row: OrderHistoryRow, orderType: OrderType) {
  const groups = new Map<string, OrderAuditDiffGroup>();
  for (const diff of records(row.diff)) {
    const { scope, field, kind } = diff;
    if ((scope !== 'order' && scope !== 'item') || typeof field !== 'string') continue;
    if (!Object.hasOwn(DIFF_FIELDS[scope], field)) continue;
    const name = text(diff.name);
    if (scope === 'item' && (finite(diff.order_detail_id) === undefined || name === undefined)) continue;

    const key = scope === 'order' ? scope : `item:${diff.order_detail_id}`;
    const group = groups.get(key) ?? (scope === 'order' ? { key, rows: [] } : { key, name, rows: [] });
    groups.set(key, group);

    const { label, form, stacked } = DIFF_FIELDS[scope][field]!;
    if (scope === 'item' && field === 'quantity' && (kind === 'added' || kind === 'removed')) {
      group.pill = dishLinePill(kind, action);
      const quantity = count(kind === 'added' ? diff.to : diff.from);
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
  return [...all.filter(({ key }) => key !== 'order'), ...all.filter(({ key }) => key === 'order')].filter(
    ({ rows, pill }) => rows.length > 0 || pill,
  );
}

/** A new order has one thing to show beside its dishes: where it was opened. */
function newOrderGroups(row: OrderHistoryRow, items: OrderAuditItem[]): OrderAuditDiffGroup[] {
  const value = text(row.table_to);
  if (!items.length || value === undefined) return [];
  return [{ key: 'order', rows: [{ field: 'tables', label: DIFF_FIELDS.order.tables!.label, value }] }];
}

const dishTexts = (row: OrderHistoryRow): string[] =>
  records(row.items).flatMap(({ name, quantity }) => {
    if (asSent(name) === undefined) return [];
    if (quantity === 0) return [`${name} (bỏ)`];
    return [asSent(quantity) === undefined ? `${name}` : `${name} × ${quantity}`];
  });

function itemText({ name, from, to, removed, returned }: OrderAuditItem): string {
  if (returned !== undefined) return `${name} Trả ${returned}`;
  if (removed) return `− ${name}`;
  if (from !== undefined && to !== undefined) return `${name} ${from} → ${to}`;
  return to === undefined ? name : `${name} × ${to}`;
}

const fieldText = ({ label, from, to }: OrderAuditField) =>
  from === undefined && to === undefined ? label : `${label}: ${from ?? '—'} → ${to ?? '—'}`;

function buildDetail(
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
      return joined([...items.map(itemText), ...fields.map(fieldText)], ', ');
    case 'CANCEL_ORDER_DETAIL':
    case 'DELETE_ORDER_DETAIL':
    case 'REQUEST_PROCESS':
      return dishes;
    case 'CHANGE_ORDER_DETAIL_STATUS':
    case 'CHANGE_LIST_ORDER_DETAIL_STATUS':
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

const LISTS_DISHES: OrderAuditActionKey[] = ['CANCEL_ORDER_DETAIL', 'DELETE_ORDER_DETAIL', 'REQUEST_PROCESS'];
const MAY_BE_COVERED: OrderAuditActionKey[] = [
  ...LISTS_DISHES,
  'CHANGE_ORDER_DETAIL_STATUS',
  'CHANGE_LIST_ORDER_DETAIL_STATUS',
];

const itemGroupsOf = (groups: OrderAuditDiffGroup[]) => groups.filter(({ key }) => key !== 'order');

function isCovered(action: OrderAuditActionKey, row: OrderHistoryRow, groups: OrderAuditDiffGroup[]): boolean {
  const shown = itemGroupsOf(groups).map(({ name }) => name);
  if (!shown.length || !MAY_BE_COVERED.includes(action)) return false;
  return records(row.items).every(({ name }) => text(name) === undefined || shown.includes(text(name)));
}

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
    const key = String(row.id ?? '');
    if (seen.has(key)) return [];
    seen.add(key);

    const items = buildItems(action, row);
    const fields = buildFields(action, row);
    const diffGroups = action === 'CREATE_ORDER' ? newOrderGroups(row, items) : buildDiffGroups(action, row, orderType);
    if (action === 'UPDATE_ORDER' && !items.length && !fields.length && !diffGroups.length) return [];

    const {
      label,
      icon,
      tone,
      destructive = false,
      amountPill = false,
    }: OrderAuditAction = ORDER_AUDIT_ACTIONS[action];
    const actor = actorOf(row);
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

const WEEKDAYS = ['Chủ Nhật', 'Thứ Hai', 'Thứ Ba', 'Thứ Tư', 'Thứ Năm', 'Thứ Sáu', 'Thứ Bảy'];

/** The device's calendar day, `back` days before the instant. */
function localDay(now: Date, back = 0): string {
  return dayOf(new Date(Date.UTC(now.getFullYear(), now.getMonth(), now.getDate() - back)));
}

function dayTitle(day: string, now: Date): string {
  const parts = /^(\d{4})-(\d\d)-(\d\d)$/.exec(day);
  const date = parts && wallClock(parts.slice(1));
  if (!date) return 'Không rõ ngày';
  const plain = `${WEEKDAYS[date.getUTCDay()]} ${dateOf(date).slice(0, 5)}`;
  if (day === localDay(now)) return `Hôm nay · ${plain}`;
  return day === localDay(now, 1) ? `Hôm qua · ${plain}` : plain;
}

/** One section a day, in the order in which the days first appear. */
export function groupOrderAuditByDay(
  entries: OrderAuditEntry[],
  now: Date = new Date(),
): { title: string; data: OrderAuditEntry[] }[] {
  const days = new Map<string, OrderAuditEntry[]>();
  for (const entry of entries) days.set(entry.day, [...(days.get(entry.day) ?? []), entry]);
  return [...days].map(([day, data]) => ({ title: dayTitle(day, now), data }));
}

/** What the change sheet draws of an entry; nothing that a difference group shows is listed twice. */
export function auditSheetSections({ diffGroups, items, fields }: OrderAuditEntry) {
  const itemGroups = itemGroupsOf(diffGroups);
  const orderGroup = diffGroups.find(({ key }) => key === 'order');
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
