import type { ProcessOrderDetail, ProcessOrderGroup, ProcessOrderTable } from '@/utils/orders/kitchenRecords';
import { linesOf } from '@/features/orders/data/kitchenGroups';
import { reportError } from '@/platform/crashReporter';
import { isRecord } from '@/utils/isRecord';
import { ORDER_TYPE, PROCESS_PRODUCT_GROUPBY, type OrderTypeId } from '@/utils/orders/orderConstants';

type Id = number | string;
type GroupBy = { readonly id: string };

/** A table or room of a kitchen line. */
export type Table = ReturnType<typeof toTable>;

const isRoom = ({ type }: ProcessOrderTable) => (type || 1) !== 1;
const wordOf = (table: ProcessOrderTable) => (isRoom(table) ? 'Phòng' : 'Bàn');

const toTable = (raw: ProcessOrderTable) => ({
  id: raw.id,
  name: raw.name,
  status: raw.status,
  order_table: raw.order_table,
  num_of_seat: raw.num_of_seat || 0,
  table_utilities: raw.table_utilities,
  description: raw.description || '',
  table_area_id: raw.table_area_id,
  type: raw.type || 1,
  nameWithType: `${wordOf(raw)} ${raw.name}`,
});

/** One kitchen line as the screens show it. */
export type ProcessProduct = {
  id: Id;
  parentId?: Id | null;
  parentName?: string | null;
  productId?: Id;
  name?: string | null;
  statusId?: number;
  unit: string;
  productExtra: { id: Id; name: string } | null;
  note: string;
  preparationTime?: number | null;
  /** As sent: a number or a decimal text. */
  quantity: number | string;
  selling_unit_count: number | string;
  tables: Table[];
  orderCode: string;
  receiptId?: Id | null;
  updatedAt?: string | null;
  processRequestedAt?: string | null;
  /** 1 main kitchen, 2 sub kitchen. */
  kitchenArea?: number;
  kitchenName?: string;
  order_type?: OrderTypeId;
  orderId?: Id;
  categories: { id: number; name: string }[];
  isProductSet?: number | boolean | null;
  productSetInfo?: { name?: string | null } | null;
};

/** Lines shown together: an order's, or those of one dish in one order. */
export type GroupedProcessProduct = {
  /** The group's heading. */
  key: string;
  products: ProcessProduct[];
  /** The order of every line in the group. */
  order_id: Id | null;
  // By order:
  order_type?: OrderTypeId;
  orderType?: OrderTypeId;
  slot?: number | string | null;
  bookingTime?: string | null;
  orderStatusId?: number;
  receiptId?: Id | null;
  // By dish:
  quantity?: number;
  unitCount?: number;
  unitName?: string;
};

const records = <T>(value: T[] | null | undefined): T[] => (Array.isArray(value) ? value.filter(isRecord) : []);

/** Returns '' for anything but texts and numbers: screens and speech would fail on it. */
const text = (value: unknown): string =>
  typeof value === 'string' ? value : typeof value === 'number' ? String(value) : '';

const namedTables = (tables: ProcessOrderTable[] | null | undefined) =>
  records(tables).filter(({ name }) => text(name));

function toArea(value: unknown): number | undefined {
  const area = value == null ? NaN : parseInt(String(value), 10);
  return Number.isNaN(area) ? undefined : area;
}

function toProcessProduct(line: ProcessOrderDetail, receiptId?: Id | null, tables?: Table[]): ProcessProduct {
  const extra = records(line.product_extras)[0];
  const area = toArea(line.kitchen_area);
  const kitchenName = text(line.kitchen_name).trim();
  const setName = text(line.product_set_info?.name);
  return {
    id: line.id,
    parentId: line.parent_id,
    parentName: text(line.parent_name),
    productId: line.product_id,
    name: text(line.product_name),
    statusId: line.status,
    unit: text(line.product_unit_name),
    productExtra: extra ? { id: extra.id, name: text(extra.name) } : null,
    note: text(line.note),
    preparationTime: line.preparation_time,
    quantity: line.quantity || 0,
    selling_unit_count: line.selling_unit_count || 0,
    tables: tables ?? namedTables(line.tables).map(toTable),
    orderCode: text(line.order_code),
    receiptId: line.receipt_id ?? receiptId,
    updatedAt: line.updated_at,
    processRequestedAt: text(line.process_requested_at),
    ...(area !== undefined && { kitchenArea: area }),
    ...(kitchenName && { kitchenName }),
    ...('order_type' in line && { order_type: line.order_type }),
    orderId: line.order_id,
    categories: records(line.categories).map(({ id, name }) => ({ id: Number(id), name: text(name) })),
    isProductSet: line.is_product_set,
    productSetInfo: setName ? { name: setName } : null,
  };
}

function orderKey({ order_type, order_code, tables: sent }: ProcessOrderGroup): string {
  const tables = namedTables(sent);
  const [first] = tables;
  if (!first || order_type === ORDER_TYPE.delivery || order_type === ORDER_TYPE.takeaway) return text(order_code);
  const pieces = tables.map((table) => `${wordOf(table) === wordOf(first) ? '' : wordOf(table)} ${table.name}`);
  return wordOf(first) + pieces.join(', ');
}

// These remember the object made of each cached record. The cache keeps the records that a fetch or push doesn't
// change, so an unchanged line of an unchanged order returns the same object, and its row doesn't rerender.
type Made = { product: ProcessProduct; around: readonly unknown[] };
const madeLines = new WeakMap<object, Made>();
const madeTables = new WeakMap<object, Table[]>();
const madeOrders = new WeakMap<ProcessOrderGroup, GroupedProcessProduct>();
const madeDishes = new WeakMap<ProcessProduct, GroupedProcessProduct>();
const noTables: Table[] = [];

function tablesOf(group: ProcessOrderGroup): Table[] {
  if (!Array.isArray(group.tables)) return noTables;
  let tables = madeTables.get(group.tables);
  if (!tables) madeTables.set(group.tables, (tables = namedTables(group.tables).map(toTable)));
  return tables;
}

function lineOf(line: ProcessOrderDetail, group: ProcessOrderGroup): ProcessProduct {
  const tables = tablesOf(group);
  const around = [tables, group.order_type, group.order_id, group.order_code, group.receipt_id];
  const known = madeLines.get(line);
  if (known && known.around.every((value, i) => value === around[i])) return known.product;
  const product = toProcessProduct(
    {
      ...line,
      ...('order_type' in group && { order_type: group.order_type }),
      order_id: group.order_id || line.order_id,
      order_code: line.order_code || group.order_code,
    },
    group.receipt_id,
    tables,
  );
  madeLines.set(line, { product, around });
  return product;
}

function groupByOrder(group: ProcessOrderGroup): GroupedProcessProduct {
  const known = madeOrders.get(group);
  if (known) return known;
  const sent = group.products ?? group.order_details ?? [];
  if (!Array.isArray(sent)) throw new Error('The lines of an order are no list');
  const lines = records<ProcessOrderDetail>(sent);
  const made: GroupedProcessProduct = {
    key: orderKey(group),
    products: lines.map((line) => lineOf(line, group)),
    order_id: group.order_id ?? lines[0]?.order_id ?? null,
    order_type: group.order_type,
    orderType: group.order_type,
    slot: group.slot,
    bookingTime: group.booking_time,
    orderStatusId: group.order_status_id,
    receiptId: group.receipt_id,
  };
  madeOrders.set(group, made);
  return made;
}

const unread = new WeakSet<ProcessOrderGroup>();

/** Whether the order can be shown. An unreadable order is reported once, and doesn't stop the others from showing. */
function isReadable(group: ProcessOrderGroup): boolean {
  if (!isRecord(group) || unread.has(group)) return false;
  try {
    groupByOrder(group);
    return true;
  } catch (error) {
    unread.add(group);
    reportError(error, { order: group.order_id });
    return false;
  }
}

/** The codes of the orders that the board has to leave out. */
export const unreadOrders = (list: unknown): string[] =>
  Array.isArray(list)
    ? (list as ProcessOrderGroup[])
        .filter((group) => isRecord(group) && !isReadable(group))
        .map(({ order_code, order_id }) => text(order_code) || text(order_id) || '?')
    : [];

/** A unique name for the group. An order keeps its name when its guests change tables. */
export const groupName = ({ order_id, key, quantity }: GroupedProcessProduct): string =>
  quantity === undefined && order_id !== null ? String(order_id) : `${order_id} ${key}`;

export const sumLines = (products: readonly ProcessProduct[], field: 'quantity' | 'selling_unit_count'): number =>
  products.reduce((total, product) => total + (Number(product[field]) || 0), 0);

/** Groups the lines by dish: one group for each dish of each order, in the sequence of their first lines. */
export function regroupFromOrderToDish(list: ProcessOrderGroup[]): GroupedProcessProduct[] {
  const dishes = new Map<string, ProcessProduct[]>();
  for (const group of list)
    for (const raw of records(linesOf(group))) {
      const product = lineOf(raw, group);
      const dish = `${product.name || 'N/A'}_${product.orderId}`;
      const lines = dishes.get(dish);
      if (lines) lines.push(product);
      else dishes.set(dish, [product]);
    }
  return [...dishes.values()].map((products) => {
    const first = products[0]!;
    const known = madeDishes.get(first);
    if (known && known.products.length === products.length && products.every((each, i) => each === known.products[i]))
      return known;
    const made: GroupedProcessProduct = {
      key: first.name || 'N/A',
      products,
      order_id: first.orderId ?? null,
      quantity: sumLines(products, 'quantity'),
      unitCount: sumLines(products, 'selling_unit_count'),
      unitName: first.unit,
    };
    madeDishes.set(first, made);
    return made;
  });
}

/** Groups the queue by order or by dish. Returns no groups if `list` isn't a list. */
export function groupProcessProducts(list: unknown, groupBy: GroupBy): GroupedProcessProduct[] {
  if (!Array.isArray(list)) return [];
  const orders = (list as ProcessOrderGroup[]).filter(isReadable);
  return groupBy.id === PROCESS_PRODUCT_GROUPBY.byOrder.id ? orders.map(groupByOrder) : regroupFromOrderToDish(orders);
}
