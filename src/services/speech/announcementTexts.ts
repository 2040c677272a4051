/*
 * Puts kitchen lines into Vietnamese sentences, without any state or sound of its own. Lines are
 * first merged into dishes by their spoken name, then sorted by the earliest star, then worded
 * dish by dish and joined under a table, an order type or a kitchen area. Reminders may first be
 * regrouped when they are wanted by order but come by dish, or the other way round. An empty text
 * means that there is nothing to say, so callers drop it before adding headings or separators.
 */
import { ORDER_TYPE, PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';

type Id = number | string;
type Text = string | null;

type SpokenTable = { name?: Text; type?: number | null; nameWithType?: Text };

/** What an announcement needs of a line in the kitchen. */
export type SpokenLine = {
  id?: Id | null;
  name?: Text;
  /** The kitchen's own name of the dish. */
  kitchenName?: Text;
  quantity?: Id | null;
  unit?: Text;
  note?: Text;
  /** 1 main kitchen, 2 sub kitchen. */
  kitchenArea?: number | null;
  tables?: readonly SpokenTable[] | null;
  /**
   * The four ids are tried in this order when lines are regrouped by order; the first one that
   * isn't empty counts.
   */
  orderCode?: Id | null;
  order_code?: Id | null;
  receiptId?: Id | null;
  receipt_id?: Id | null;
  orderType?: Id | null;
  order_type?: Id | null;
};

/** Lines under one label: a table, an order code or a dish. */
export type SpokenGroup = {
  key?: Text;
  order_type?: Id | null;
  products?: readonly SpokenLine[] | null;
  order_details?: readonly SpokenLine[] | null;
};

/** All lines of one dish. */
export type DishGroup = {
  name: string;
  unit: string;
  totalQuantity: number;
  orders: { id?: Id | null; quantity: number; note: string }[];
};

export type DishEntry = Pick<SpokenLine, 'id' | 'name' | 'kitchenName' | 'quantity' | 'unit' | 'note'>;
export type NewDishContext = { orderType?: number | null; orderKey?: Text };
export type CancelledDish = Pick<
  SpokenLine,
  'name' | 'kitchenName' | 'quantity' | 'unit' | 'tables' | 'orderType' | 'order_type'
>;

/** "1" by order, "2" by dish. */
export type GroupBy = (typeof PROCESS_PRODUCT_GROUPBY)[keyof typeof PROCESS_PRODUCT_GROUPBY]['id'];

/** Ids of the starred lines, the first star first. */
type PriorityIds = readonly string[];

const NO_LABEL = 'N/A';

/**
 * Turns null and undefined into an empty text but keeps 0 as "0", so an order type of 0 isn't
 * taken for a missing one.
 */
const trimmed = (text: unknown) => String(text ?? '').trim();
/**
 * Missing or unreadable quantities count as 0; otherwise a single NaN would spoil the total of its
 * dish.
 */
const toNumber = (value: unknown) => Number(value) || 0;
/** Rounds to three decimals: nobody wants to hear all digits of 0.1 + 0.2, or of a third of a set. */
const spokenNumber = (quantity: number) => String(Number(quantity.toFixed(3)));
/**
 * The kitchen's own name wins unless it is blank, then the general name, then the label of the
 * group.
 */
const spokenName = (line: SpokenLine, label?: Text) => trimmed(line.kitchenName) || line.name || label || '';
const linesOf = (group: SpokenGroup) => group.products ?? group.order_details ?? [];
const isByDish = (groupBy: GroupBy) => groupBy === PROCESS_PRODUCT_GROUPBY.byProduct.id;

/** "A, B và C". */
const listed = (parts: string[]) =>
  parts.length < 2 ? parts.join('') : `${parts.slice(0, -1).join(', ')} và ${parts.at(-1)}`;

/**
 * Merges lines with the same spoken name, even across groups, into one dish. Dishes keep the order
 * in which they first appear, and the first line of each sets the unit. Each line stays in
 * `orders` with its id and note, which sorting and wording need later.
 */
export function convertGroupsToDishGroups(groups: readonly SpokenGroup[]): DishGroup[] {
  const dishes = new Map<string, DishGroup>();
  for (const group of groups)
    for (const line of linesOf(group)) {
      const name = spokenName(line, group.key);
      const dish = dishes.get(name) ?? { name, unit: line.unit ?? '', totalQuantity: 0, orders: [] };
      dishes.set(name, dish);
      const quantity = toNumber(line.quantity);
      dish.totalQuantity += quantity;
      // Trimmed, so that "ít hành " and "ít hành" become one variant when the dish is worded.
      dish.orders.push({ id: line.id, quantity, note: trimmed(line.note) });
    }
  return [...dishes.values()];
}

/** Groups with a starred line first, in the order of their earliest stars. */
export function sortGroupsByPriority<Group extends SpokenGroup | DishGroup>(
  groups: readonly Group[],
  priorityIds: PriorityIds,
): Group[] {
  // A copy here too, so the result is a new array whether or not there are stars.
  if (priorityIds.length === 0) return [...groups];
  // With the stars ["3", "2"], id 3 gets rank 0 and id 2 rank 1; a lower rank comes earlier.
  const ranks = new Map(priorityIds.map((id, rank) => [id, rank]));
  return groups
    .map((group) => {
      const lines: readonly { id?: Id | null }[] = 'orders' in group ? group.orders : linesOf(group);
      // A group counts as its best line. Without a starred line, or without lines at all, its rank
      // is Infinity and it goes to the end. Ids are compared as texts because lines may carry
      // numbers.
      return { group, rank: Math.min(...lines.map(({ id }) => ranks.get(String(id)) ?? Infinity)) };
    })
    .sort((one, other) => (one.rank === other.rank ? 0 : one.rank - other.rank))
    .map(({ group }) => group);
}

/** One dish; with `withWaiting` also the total together with those already waiting. */
export function formatDishGroupDishes(dish: DishGroup, priorityIds: PriorityIds, withWaiting?: number): string {
  // Lines that share both star and note are added up into one variant: two starred lines with "ít
  // hành" are spoken as a single amount.
  const variants = new Map<string, { quantity: number; note: string; isStarred: boolean }>();
  for (const { id, quantity, note } of dish.orders) {
    const isStarred = id != null && priorityIds.includes(String(id));
    // "true" or "false" before the first blank keeps a starred variant apart from an unstarred one
    // with the same note.
    const key = `${isStarred} ${note}`;
    variants.set(key, { quantity: (variants.get(key)?.quantity ?? 0) + quantity, note, isStarred });
  }

  const { name, unit, totalQuantity } = dish;
  const whole = `${spokenNumber(totalQuantity)} ${unit} ${name}`;
  // Mentioned only if it exceeds the dish's own total: 2 new with 3 waiting give "trước sau 5
  // phần".
  const together =
    withWaiting !== undefined && withWaiting > totalQuantity ? `, trước sau ${spokenNumber(withWaiting)} ${unit}` : '';

  const [only, ...others] = variants.values();
  // With a single variant its star and note hold for the whole amount, so no breakdown is needed.
  if (only && others.length === 0) {
    const note = only.note && `, ghi chú ${only.note}`;
    return `${only.isStarred ? 'ưu tiên trước ' : ''}${whole}${note}${together}`.trim();
  }

  // Several variants: the total comes first, then the starred parts, then the unstarred ones with
  // a note. Plain lines are left to the listener as the rest. One with a note, one starred and one
  // plain give "3 phần Phở bò, trong đó ưu tiên trước 1 phần và 1 phần không hành".
  const all = [...variants.values()];
  const part = ({ quantity, note, isStarred }: (typeof all)[number]) =>
    `${isStarred ? 'ưu tiên trước ' : ''}${spokenNumber(quantity)} ${unit} ${note}`.trim();
  const parts = [
    ...all.filter(({ isStarred }) => isStarred),
    ...all.filter(({ isStarred, note }) => !isStarred && note),
  ].map(part);
  return `${whole}${parts.length > 0 ? `, trong đó ${listed(parts)}` : ''}${together}`;
}

/** One order: its table or type, and its dishes. */
export function formatOrderGroup(group: SpokenGroup, priorityIds: PriorityIds): string {
  if (!group.products?.length) return '';
  // Number('') is 0, so a missing type has to be caught before the conversion or it would pass for
  // a number. The conversion also lets the text "1" match the numeric constant.
  const type = trimmed(group.order_type) === '' ? undefined : Number(group.order_type);
  const head =
    type === ORDER_TYPE.delivery
      ? 'Đơn giao hàng'
      : type === ORDER_TYPE.takeaway
        ? 'Đơn mang về'
        : group.key || NO_LABEL;
  // Converting a single group merges repeated dishes within this order only, and the starred ones
  // are then named first.
  const dishes = sortGroupsByPriority(convertGroupsToDishGroups([group]), priorityIds);
  return `${head}: ${dishes.map((dish) => formatDishGroupDishes(dish, priorityIds)).join(', ')}`;
}

/** New dishes with their order, and the totals together with those already waiting. Begins with "Món mới". */
export function formatNewDishes(
  newDishes: readonly DishEntry[] | null | undefined,
  context: NewDishContext | null | undefined,
  waiting: readonly DishEntry[] | null | undefined,
  priorityIds: PriorityIds,
): string {
  // Checked at run time as well, so a value that isn't an array gives an empty text instead of an
  // error.
  if (!Array.isArray(newDishes) || newDishes.length === 0) return '';
  const waitingTotals = new Map<string, number>();
  for (const entry of waiting ?? []) {
    // Lower case here and in the lookup below, so "PHỞ BÒ" waiting is added to "Phở bò" new.
    const name = spokenName(entry).toLowerCase();
    waitingTotals.set(name, (waitingTotals.get(name) ?? 0) + toNumber(entry.quantity));
  }
  const dishes = sortGroupsByPriority(convertGroupsToDishGroups([{ products: newDishes }]), priorityIds)
    .map((dish) => {
      const waits = waitingTotals.get(dish.name.toLowerCase()) ?? 0;
      // The waiting quantity doesn't include the new one, so both are added: 2 + 3 = 5. Undefined
      // leaves out the phrase when none are waiting.
      return formatDishGroupDishes(dish, priorityIds, waits > 0 ? dish.totalQuantity + waits : undefined);
    })
    .filter(Boolean);
  if (dishes.length === 0) return '';

  let head = 'Món mới';
  // Delivery and takeaway come before the key, so an order code such as "A12" isn't read out for
  // them.
  if (context?.orderType === ORDER_TYPE.delivery) head += ' đơn giao hàng';
  else if (context?.orderType === ORDER_TYPE.takeaway) head += ' đơn mang về';
  else if (context?.orderKey) head += ` ${context.orderKey}`;
  return `${head}: ${dishes.join(', ')}.`;
}

/** Groups the lines of all groups anew, by order or by dish. */
export function regroupForTTS(groups: readonly SpokenGroup[], groupBy: GroupBy): SpokenGroup[] {
  const regrouped = new Map<string, SpokenGroup & { products: SpokenLine[] }>();
  for (const group of groups)
    for (const line of linesOf(group)) {
      // `id` decides which lines belong together, `key` is what is spoken. By order they differ,
      // so two orders at the same table stay apart though they sound alike.
      let id: string;
      let key: string;
      if (isByDish(groupBy)) {
        id = key = spokenName(line, group.key).trim() || NO_LABEL;
      } else {
        // `||` rather than `??`, so that an empty code also gives way to the next one.
        id = trimmed(line.orderCode || line.order_code || line.receiptId || line.receipt_id) || NO_LABEL;
        const [first] = line.tables ?? [];
        const names = (line.tables ?? []).map(({ name }) => name).join(', ');
        // The first table's type stands before all the names: tables 5 and 6 of type 1 become "Bàn
        // 5, 6". Without a table the order's own id is the label.
        key = first ? `${first.type === 1 ? 'Bàn' : 'Phòng'} ${names}` : id;
      }
      // The first line of a group sets its label and order type; later ones are only added to its
      // lines.
      const known = regrouped.get(id);
      if (known) known.products.push(line);
      else regrouped.set(id, { key, order_type: line.orderType ?? line.order_type, products: [line] });
    }
  return [...regrouped.values()];
}

const spokenDishes = (dishes: readonly DishGroup[], priorityIds: PriorityIds) =>
  dishes.map((dish) => formatDishGroupDishes(dish, priorityIds)).join('. ');
const spokenOrders = (groups: readonly SpokenGroup[], priorityIds: PriorityIds) =>
  groups
    .map((group) => formatOrderGroup(group, priorityIds))
    .filter(Boolean)
    .join('. ');

/** A reminder without kitchen areas. */
export function formatRemindDishesLegacy(
  groups: readonly SpokenGroup[],
  groupBy: GroupBy,
  priorityIds: PriorityIds,
): string {
  // By dish, the lines of all groups are merged before sorting, so a dish is spoken once with its
  // full amount. By order, whole orders are sorted and each one sorts its own dishes.
  const text = isByDish(groupBy)
    ? spokenDishes(sortGroupsByPriority(convertGroupsToDishGroups(groups), priorityIds), priorityIds)
    : spokenOrders(sortGroupsByPriority(groups, priorityIds), priorityIds);
  // An empty text stays empty, so the heading is never spoken alone.
  return text && `Nhắc món: ${text}`;
}

/** The dishes in preparation; with kitchen areas first those of the main kitchen, then those of the sub kitchen. */
export function formatRemindDishes(
  groups: readonly SpokenGroup[] | null | undefined,
  groupBy: GroupBy,
  currentGroupBy: GroupBy,
  kitchenAreaMode: boolean,
  priorityIds: PriorityIds,
): string {
  if (!groups?.length) return '';
  // Groups that already have the wanted arrangement keep their own labels; only the others are
  // taken apart and rebuilt.
  const wanted = groupBy === currentGroupBy ? groups : regroupForTTS(groups, groupBy);
  if (!kitchenAreaMode) return formatRemindDishesLegacy(wanted, groupBy, priorityIds);

  // Sorted before the split into areas; filtering and merging keep this order within each section.
  const sorted = sortGroupsByPriority(wanted, priorityIds);
  const section = (head: string, area: number) => {
    // Works on copies, so the caller's groups keep all their lines. A line whose area is neither 1
    // nor 2 is in no section.
    const copies = sorted
      .map((group) => ({ ...group, products: (group.products ?? []).filter((line) => line.kitchenArea === area) }))
      .filter(({ products }) => products.length > 0);
    // Without this the name of a kitchen would be announced with no dishes after it.
    if (copies.length === 0) return '';
    return `${head}. ${
      isByDish(groupBy)
        ? spokenDishes(convertGroupsToDishGroups(copies), priorityIds)
        : spokenOrders(copies, priorityIds)
    }`;
  };
  const sections = [section('Bếp chính', 1), section('Bếp phụ', 2)].filter(Boolean);
  return sections.length > 0 ? `Nhắc món: ${sections.join('. ')}` : '';
}

/** A dish that was cancelled during preparation, with its table or order type. */
export function formatCancelDish(dish: CancelledDish | null | undefined): string {
  const name = trimmed(dish?.kitchenName) || trimmed(dish?.name);
  if (!dish || !name) return '';
  const quantity = Number(dish.quantity);
  const unit = trimmed(dish.unit);
  // A quantity that is missing, unreadable or not above 0 drops the amount and its unit: "Hủy: Phở
  // bò". The blank after the unit belongs to the unit, so without one a single blank remains.
  const amount = Number.isFinite(quantity) && quantity > 0 ? `${spokenNumber(quantity)} ${unit ? `${unit} ` : ''}` : '';

  // `??` passes over null and undefined only, so a type of 0 is kept and not replaced by the other
  // field.
  const type = dish.orderType ?? dish.order_type;
  // Only the first table is named, and only if the order is neither delivery nor takeaway.
  const table = dish.tables?.[0];
  let place = '';
  if (type === ORDER_TYPE.delivery) place = 'Đơn Giao hàng';
  else if (type === ORDER_TYPE.takeaway) place = 'Đơn Mang về';
  else if (table) place = table.nameWithType || `${table.type === 1 ? 'Bàn' : 'Phòng'} ${table.name ?? ''}`.trim();
  // The separator is added only with a place, so the text doesn't end in a stray full stop.
  return `Hủy: ${amount}${name}${place && `. ${place}`}`;
}
