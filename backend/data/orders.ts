/*
 * Builds the starting data of an in-memory restaurant and works out what its orders cost. Short
 * menu rows become full dishes, and `seed` turns dishes, tables and guests into orders through
 * `newOrder` and `newLines`, referring to them by id. An order stores its lines, discounts and
 * payments but no total: `amounts` computes the totals on each call, so a changed line or payment
 * counts at once. In the same way `lineStatus` derives a combo's status from its parts. The lists
 * sit in `held` stores, read through `.value`.
 */
import type { OrderTypeId } from '@/utils/orders/orderConstants';
import type { OrderPayment } from '@/utils/orders/paymentRecords';
import type { OrderTransferBatch } from '@/utils/orders/moveRecords';
import type { OrderPaymentSummary } from '@/utils/transform/transformOrderDetail';
import { held } from '../held';
import { type Person, restaurant } from './people';

// The restaurant's menu, tables, customers and orders, which several services read and change.

export type Dish = {
  /**
   * The one-based position of the dish's row in `entries`; order lines and combos refer to a dish
   * by it.
   */
  id: number;
  short_name: string;
  name: string;
  /** What the kitchen calls it. */
  kitchen_name: string | null;
  /** 1 main kitchen, 2 sub kitchen. */
  kitchen_area: 1 | 2;
  categories: { id: number; name: string }[];
  price: number;
  /**
   * Replaces `price` when it is set. Zero counts as no discount, because `linePrice` falls through
   * to `price` on a falsy value.
   */
  price_discount: number | null;
  product_unit_id: number;
  /** Type 1 is counted in whole units, type 2 weighed. */
  product_unit: { id: number; name: string; type: 1 | 2; can_decimal: boolean };
  /** 1: an order line also counts pieces. */
  selling_unit_type: 0 | 1;
  product_extras: { id: number; name: string }[];
  preparation_time: number;
  need_to_be_processed: 0 | 1;
  returnable: 0 | 1;
  restaurant_ids: number[];
  best_seller: 0 | 1;
  is_product_set: 0 | 1;
  /**
   * The dishes in one combo: `id` is a dish id, and `quantity` is per combo, so `newLines`
   * multiplies it by the number ordered.
   */
  product_set_items?: { id: number; name: string; quantity: number }[];
};

export type OrderLine = {
  id: number;
  /**
   * The `id` of the combo line this dish belongs to, or null for a dish ordered by itself. A line
   * with a parent adds nothing to the price, which the combo line carries.
   */
  parent_id: number | null;
  product_id: number;
  /**
   * May be a fraction for a weighed dish, such as 1.2 kilos.
   */
  quantity: number;
  selling_unit_count: number;
  note: string | null;
  extra_id: number | null;
  /** The kitchen's status; 1 until the order is sent to the kitchen. */
  status: number;
  reason_cancel: string | null;
  /**
   * Lowers the charged quantity only once the order is billed; see `amounts`.
   */
  returned_quantity: number;
  /** Given for free, on top of the quantity. */
  gift_quantity: number;
  flash_sale_id?: number;
  flash_sale_discount_type?: 1 | 2;
  flash_sale_discount_amount?: number;
  /**
   * The most units that get the reduction. Without it `saleDiscount` takes nothing off.
   */
  flash_sale_quantity?: number;
  process_requested_at: string | null;
  updated_at: string;
};

export type Guest = { id: number; full_name: string; phone: string; birthday: string | null; gender: number | null };

export type DiningTable = {
  id: number;
  name: string;
  /** 1 is a table, 2 a room. */
  type: 1 | 2;
  num_of_seat: number;
  table_area_id: number;
  description: string | null;
  table_utilities: { id: number; name: string }[];
  inactive?: true;
};

export type HistoryRow = {
  id: number;
  action_type: string;
  created_at: string;
  actor: { name: string } | null;
} & Record<string, unknown>;

/**
 * Holds what goes into the bill, not its result: the total and the remaining amount come from
 * `amounts`.
 */
export type OrderRecord = {
  id: number;
  code: string;
  restaurant_id: number;
  type: OrderTypeId;
  status_id: number;
  customer_id: number | null;
  note: string | null;
  table_ids: number[];
  slot: number | null;
  booking_time: string | null;
  address: string | null;
  address_id: number | null;
  address_name: string | null;
  latitude: number | null;
  longitude: number | null;
  province_id: number | null;
  /** As scanned at the table. */
  qr_code_data: string | null;
  price_ship: number;
  /**
   * The order's own coupon only. `amounts` reports a larger figure under the same name when lines
   * have flash sales.
   */
  discount_coupon: number;
  discount_membership: number;
  lines: OrderLine[];
  receipt: { id: number; code: string; status: number; printed_receipt_count: number; paid_at: string } | null;
  payment_photo: string | null;
  order_payment: OrderPaymentSummary | null;
  /** Includes deposits, with `is_deposit` 1. */
  payments: OrderPayment[];
  /** The promotions that the promotion engine has applied. */
  promotion_ids: number[];
  transferred_out: OrderTransferBatch[];
  transferred_in: OrderTransferBatch[];
  history: HistoryRow[];
  created_at: string;
  update_at: string;
};

/** "YYYY-MM-DD HH:mm:ss" in Vietnam, some minutes from now. */
export const timeText = (minutesFromNow = 0) =>
  new Date(Date.now() + (minutesFromNow + 7 * 60) * 60_000).toISOString().slice(0, 19).replace('T', ' ');

/**
 * Padded to six digits so that stamps sort correctly as text: of two changes in one second,
 * .000001 comes before .000002.
 */
let changes = 0;
/** When a dish line was changed; unique even for two changes in the same second. */
export const changeStamp = () => `${timeText()}.${String(++changes).padStart(6, '0')}`;

/**
 * One counter serves orders, lines, payments, receipts and history rows. The first id is 10000,
 * since max(0 + 1, 10000) is 10000, and the next is 10001, so new ids stay clear of the small
 * fixed ids in the seed.
 */
let lastId = 0;
/** Never repeats while the back end runs, not even after a reset. */
export const newId = () => (lastId = Math.max(lastId + 1, 10_000));

/**
 * The order matters: the menu finds category n at index n - 1, so the ids must run from 1 without
 * gaps.
 */
export const categories = [
  { id: 1, name: 'Lẩu' },
  { id: 2, name: 'Món nướng' },
  { id: 3, name: 'Hải sản' },
  { id: 4, name: 'Cơm, mì và cháo' },
  { id: 5, name: 'Rau và món khai vị' },
  { id: 6, name: 'Thức uống' },
  { id: 7, name: 'Combo' },
];

const units = {
  pot: { id: 1, name: 'Nồi', type: 1, can_decimal: false },
  plate: { id: 2, name: 'Đĩa', type: 1, can_decimal: false },
  portion: { id: 3, name: 'Phần', type: 1, can_decimal: false },
  kilo: { id: 4, name: 'Kg', type: 2, can_decimal: true },
  glass: { id: 5, name: 'Ly', type: 1, can_decimal: false },
  bottle: { id: 6, name: 'Chai', type: 1, can_decimal: false },
} as const;

/**
 * Extra ids run on through this list and the next two, so an `extra_id` on a line means one extra
 * whatever the dish.
 */
const spicy = [
  { id: 1, name: 'Không cay' },
  { id: 2, name: 'Cay vừa' },
  { id: 3, name: 'Rất cay' },
];
const sweet = [
  { id: 4, name: 'Ít đường' },
  { id: 5, name: 'Không đá' },
];
const sauce = [
  { id: 6, name: 'Nước chấm muối ớt xanh' },
  { id: 7, name: 'Nước chấm me' },
];

type Entry = [
  category: number,
  shortName: string,
  name: string,
  price: number,
  unit: keyof typeof units,
  more?: Partial<Dish>,
];
/**
 * A row's position decides its dish id, and the combos, the seeded orders and `others` use those
 * ids as plain numbers. New rows belong at the end: one inserted in the middle shifts the later
 * ids, and a combo would then contain the wrong dishes.
 */
const entries: Entry[] = [
  [
    1,
    'LTH',
    'Lẩu Thái hải sản chua cay nước cốt dừa (4 đến 6 người)',
    429000,
    'pot',
    { product_extras: spicy, preparation_time: 20, best_seller: 1 },
  ],
  [
    1,
    'LGLE',
    'Lẩu gà lá é Phú Yên với măng chua và nấm rơm tươi',
    389000,
    'pot',
    { product_extras: spicy, preparation_time: 25 },
  ],
  [
    1,
    'LCK',
    'Lẩu cá kèo lá giang miền Tây ăn kèm rau đắng',
    359000,
    'pot',
    { kitchen_name: 'Lẩu kèo', preparation_time: 20 },
  ],
  [1, 'LBNS', 'Lẩu bò nhúng giấm cuốn bánh tráng và mắm nêm Đà Nẵng', 419000, 'pot', { price_discount: 379000 }],
  [1, 'LNCH', 'Lẩu nấm chay hạt sen đậu hũ non', 299000, 'pot', { preparation_time: 15 }],
  [
    2,
    'BCL',
    'Ba chỉ bò Mỹ cuộn nấm kim châm nướng sốt mật ong',
    189000,
    'plate',
    { best_seller: 1, kitchen_name: 'Ba chỉ cuộn nấm' },
  ],
  [
    2,
    'SNTX',
    'Sườn non heo tảng nướng sốt xí muội kèm bánh mì bơ tỏi',
    259000,
    'portion',
    { product_extras: sauce, preparation_time: 30 },
  ],
  [
    2,
    'GNMO',
    'Gà ta nguyên con nướng muối ớt xanh ủ lá chanh',
    369000,
    'portion',
    { product_extras: sauce, preparation_time: 45 },
  ],
  [2, 'VNCH', 'Vịt nướng chao đỏ ăn kèm bún và rau thơm', 329000, 'portion'],
  [2, 'LNSN', 'Lòng non nướng sa tế kèm dưa chua', 149000, 'plate', { product_extras: spicy }],
  [2, 'DBNP', 'Đậu bắp và cà tím nướng mỡ hành rắc đậu phộng', 89000, 'plate', { kitchen_area: 2 }],
  [3, 'TSNM', 'Tôm sú nướng muối ớt chọn tại hồ', 690000, 'kilo', { selling_unit_type: 1, best_seller: 1 }],
  [
    3,
    'CMHB',
    'Cá mú hấp Hồng Kông với gừng và hành lá',
    850000,
    'kilo',
    { selling_unit_type: 1, preparation_time: 35 },
  ],
  [3, 'CCM', 'Cua Cà Mau rang me ăn kèm bánh mì nướng', 790000, 'kilo', { selling_unit_type: 1, preparation_time: 30 }],
  [3, 'HNPM', 'Hàu sữa nướng phô mai Đà Lạt (6 con)', 159000, 'portion', { price_discount: 139000 }],
  [3, 'NHSH', 'Nghêu hấp sả ớt nước dừa', 119000, 'portion', { product_extras: spicy }],
  [3, 'MXST', 'Mực ống xào sa tế với ớt chuông ba màu', 179000, 'plate', { product_extras: spicy }],
  [3, 'ORTM', 'Ốc hương rang trứng muối', 249000, 'plate'],
  [4, 'CCDB', 'Cơm chiên Dương Châu đặc biệt với lạp xưởng và tôm', 129000, 'plate', { best_seller: 1 }],
  [4, 'CCHS', 'Cơm chiên hải sản sốt XO trong trái thơm', 159000, 'plate'],
  [4, 'MXB', 'Mì xào giòn bò mềm và cải ngọt', 119000, 'plate'],
  [4, 'MXHS', 'Miến xào cua bể và giá đỗ', 189000, 'plate'],
  [4, 'CGNR', 'Cháo gà ta nấm rơm và gỏi gà bắp cải (2 người)', 169000, 'pot'],
  [4, 'BM', 'Bánh mì nướng bơ tỏi', 29000, 'portion', { kitchen_area: 2, need_to_be_processed: 0 }],
  [5, 'GCTT', 'Gỏi cuốn tôm thịt chấm tương đậu phộng (4 cuốn)', 79000, 'portion', { kitchen_area: 2, best_seller: 1 }],
  [5, 'GNS', 'Gỏi ngó sen tai heo giòn với bánh phồng tôm', 109000, 'plate', { kitchen_area: 2 }],
  [5, 'CGR', 'Chả giò rế hải sản sốt mayonnaise', 99000, 'plate', { kitchen_area: 2 }],
  [5, 'RMXT', 'Rau muống xào tỏi', 59000, 'plate', { kitchen_area: 2 }],
  [5, 'BCXN', 'Bông cải xanh và nấm đông cô sốt dầu hào', 89000, 'plate', { kitchen_area: 2 }],
  [5, 'DHCS', 'Đậu hũ non chiên sả ớt giòn', 69000, 'plate', { kitchen_area: 2 }],
  [5, 'KCLX', 'Khoai tây chiên lắc phô mai', 59000, 'portion', { kitchen_area: 2 }],
  [6, 'TDCS', 'Trà đào cam sả hạt chia', 49000, 'glass', { product_extras: sweet, kitchen_area: 2, best_seller: 1 }],
  [6, 'CFSD', 'Cà phê sữa đá Buôn Ma Thuột', 39000, 'glass', { product_extras: sweet, kitchen_area: 2 }],
  [6, 'NCVD', 'Nước chanh vắt dưa lưới bạc hà', 45000, 'glass', { product_extras: sweet, kitchen_area: 2 }],
  [6, 'BSG', 'Bia Sài Gòn Special', 25000, 'bottle', { need_to_be_processed: 0, returnable: 1 }],
  [6, 'BHNK', 'Bia Heineken Silver', 32000, 'bottle', { need_to_be_processed: 0, returnable: 1 }],
  [6, 'NSLV', 'Nước suối La Vie', 15000, 'bottle', { need_to_be_processed: 0, returnable: 1 }],
  [6, 'KL', 'Khăn lạnh', 4000, 'portion', { need_to_be_processed: 0, returnable: 1 }],
  [
    7,
    'CB4',
    'Combo gia đình sum họp 4 người: lẩu Thái, ba chỉ cuộn nấm và gỏi cuốn',
    649000,
    'portion',
    {
      is_product_set: 1,
      product_set_items: [
        { id: 1, name: 'Lẩu Thái hải sản', quantity: 1 },
        { id: 6, name: 'Ba chỉ bò cuộn nấm', quantity: 1 },
        { id: 25, name: 'Gỏi cuốn tôm thịt', quantity: 2 },
      ],
    },
  ],
  [
    7,
    'CB2',
    'Combo hẹn hò 2 người: hàu nướng phô mai, mì xào bò và 2 trà đào',
    299000,
    'portion',
    {
      is_product_set: 1,
      price_discount: 279000,
      product_set_items: [
        { id: 15, name: 'Hàu nướng phô mai', quantity: 1 },
        { id: 21, name: 'Mì xào giòn bò', quantity: 1 },
        { id: 32, name: 'Trà đào cam sả', quantity: 2 },
      ],
    },
  ],
];

// As the last row it becomes dish 41, and ids 1 to 40 stay as they are. Its own `restaurant_ids`
// replaces the default for category 4, so only restaurant 2 sells it.
entries.push([
  4,
  'BNG',
  'Bánh mì nướng muối ớt Thảo Điền',
  59000,
  'portion',
  { restaurant_ids: [2], preparation_time: 8 },
]);

/**
 * Fills in common defaults and then lets `more` overwrite them, which works only because it is
 * spread last. Category, unit and extras objects are put in by reference, not copied for each
 * dish.
 */
export const menu = held<Dish[]>(() =>
  entries.map(([category, short_name, name, price, unit, more], i) => ({
    id: i + 1,
    short_name,
    name,
    kitchen_name: null,
    kitchen_area: 1,
    categories: [categories[category - 1]!],
    price,
    price_discount: null,
    product_unit_id: units[unit].id,
    product_unit: units[unit],
    selling_unit_type: 0,
    product_extras: [],
    preparation_time: 10,
    need_to_be_processed: 1,
    returnable: 0,
    // Grills, hot pots and seafood come from the first restaurant's kitchen only.
    restaurant_ids: category >= 4 && category <= 6 ? [restaurant.id, 2] : [restaurant.id],
    best_seller: 0,
    is_product_set: 0,
    ...more,
  })),
);
export const dish = (id: number) => menu.value.find((each) => each.id === id);

export const areas = [
  { id: 1, name: 'Tầng trệt', restaurant_id: restaurant.id },
  { id: 2, name: 'Sân thượng', restaurant_id: restaurant.id },
  { id: 3, name: 'Sân vườn', restaurant_id: 2 },
];
export const restaurantOf = ({ table_area_id }: DiningTable) =>
  areas.find(({ id }) => id === table_area_id)?.restaurant_id;

const utilities = [
  { id: 1, name: 'Gần cửa sổ' },
  { id: 2, name: 'Có máy lạnh' },
];
/**
 * The offsets added to `i` keep the ids running from 1 to 14 over the four groups, and seeded
 * orders point to those ids. In the first group table 01 has 4 seats, 02 has 6, and so on in turn.
 * Only ST3 is inactive: for the other two the spread value is false, which adds no key.
 */
export const tables = held<DiningTable[]>(() => [
  ...['01', '02', '03', '04', '05', '06'].map((name, i) => ({
    id: i + 1,
    name,
    type: 1 as const,
    num_of_seat: i % 2 ? 6 : 4,
    table_area_id: 1,
    description: null,
    table_utilities: i === 0 ? utilities : [],
  })),
  ...['ST1', 'ST2', 'ST3'].map((name, i) => ({
    id: i + 7,
    name,
    type: 1 as const,
    num_of_seat: 8,
    table_area_id: 2,
    description: 'Ngoài trời',
    table_utilities: [],
    ...(i === 2 && { inactive: true as const }),
  })),
  {
    id: 10,
    name: 'Sen Vàng',
    type: 2,
    num_of_seat: 20,
    table_area_id: 2,
    description: 'Phòng riêng có màn hình',
    table_utilities: utilities.slice(1),
  },
  ...['V1', 'V2', 'V3', 'V4'].map((name, i) => ({
    id: i + 11,
    name,
    type: 1 as const,
    num_of_seat: 4,
    table_area_id: 3,
    description: null,
    table_utilities: [],
  })),
]);

/**
 * Ids run from 1 to 6 in list order, the range that `others` picks its customers from.
 */
export const customers = held<Guest[]>(() =>
  [
    ['Nguyễn Hoàng Phương Linh', '0911000001'],
    ['Trần Thị Thu Hà', '0911000002'],
    ['Lê Minh Tuấn', '0911000003'],
    ['Phạm Nguyễn Quỳnh Như', '0911000004'],
    ['Đặng Quốc Việt', '0911000005'],
    ['Võ Thị Kim Ngân', '0911000006'],
  ].map(([full_name, phone], i) => ({ id: i + 1, full_name: full_name!, phone: phone!, birthday: null, gender: null })),
);

type NewLine = Partial<OrderLine> & { product_id: number };

/** A dish line with all its fields; a combo's dishes are lines of their own under it. */
export function newLines({ product_id, ...facts }: NewLine): OrderLine[] {
  const line: OrderLine = {
    id: newId(),
    parent_id: null,
    product_id,
    quantity: 1,
    selling_unit_count: 0,
    note: null,
    extra_id: null,
    status: 1,
    reason_cancel: null,
    returned_quantity: 0,
    gift_quantity: 0,
    process_requested_at: null,
    updated_at: timeText(),
    ...facts,
  };
  // Status, note and kitchen times pass from the combo to its parts through `facts`, but a part
  // needs its own id, since a copied one could clash with the combo's. Quantities multiply: two of
  // combo 39, which has 2 portions of dish 25, give a part line with quantity 4. A dish that is no
  // combo, or is unknown, yields just its own line.
  const parts = dish(product_id)?.product_set_items ?? [];
  return [
    line,
    ...parts.flatMap(({ id, quantity }) =>
      newLines({ ...facts, product_id: id, parent_id: line.id, quantity: quantity * line.quantity, id: newId() }),
    ),
  ];
}

/**
 * Completes the few facts a caller knows. The empty lists are made anew on each call, so two
 * orders don't share one by default.
 */
export function newOrder(facts: Partial<OrderRecord> & { type: OrderTypeId }): OrderRecord {
  // Settled before the record is built because the code is derived from it: id 101 gives
  // VNH000101.
  const id = facts.id ?? newId();
  return {
    id,
    code: `VNH${String(id).padStart(6, '0')}`,
    restaurant_id: restaurant.id,
    status_id: 1,
    customer_id: null,
    note: null,
    table_ids: [],
    slot: null,
    booking_time: null,
    address: null,
    address_id: null,
    address_name: null,
    latitude: null,
    longitude: null,
    province_id: null,
    qr_code_data: null,
    price_ship: 0,
    discount_coupon: 0,
    discount_membership: 0,
    lines: [],
    receipt: null,
    payment_photo: null,
    order_payment: null,
    payments: [],
    promotion_ids: [],
    transferred_out: [],
    transferred_in: [],
    history: [],
    created_at: timeText(),
    update_at: timeText(),
    ...facts,
  };
}

/** Dishes that were sent to the kitchen `minutesAgo` and now have this status. */
const inKitchen = (status: number, minutesAgo: number, ...dishes: NewLine[]) =>
  dishes.flatMap((facts) =>
    newLines({ status, process_requested_at: timeText(-minutesAgo), updated_at: timeText(-minutesAgo), ...facts }),
  );

/** The statuses of a dish in their order, from ordered to served. */
const progress = [1, 2, 3, 7, 4, 5];

/** A combo is only as far as its slowest dish. A dish that needs no preparation is ready once it is requested. */
export function lineStatus({ lines }: Pick<OrderRecord, 'lines'>, line: OrderLine): number {
  // Cancelled parts have status 6 and must not hold the combo back.
  const parts = lines.filter(({ parent_id, status }) => parent_id === line.id && status !== 6);
  // A plain dish, a cancelled combo and a combo whose parts are all cancelled report their own
  // status.
  if (!parts.length || line.status === 6) return line.status;
  // Compares places in `progress`, not the status numbers, which don't rise in order: 7 comes
  // before 4. A requested part (2) that needs no preparation counts as 4. Part statuses must occur
  // in `progress`, as `indexOf` gives -1 for others.
  const reached = parts.map(({ status, product_id }) =>
    progress.indexOf(status === 2 && !dish(product_id)?.need_to_be_processed ? 4 : status),
  );
  // The earliest place wins: parts with statuses 7 and 5 stand at places 3 and 5, so the combo
  // reports 7.
  return progress[Math.min(...reached)]!;
}

/** What one unit of a line costs. */
export const linePrice = ({ product_id }: Pick<OrderLine, 'product_id'>) =>
  dish(product_id)?.price_discount || dish(product_id)?.price || 0;

/** What a flash sale takes off the given quantity of a line. */
function saleDiscount(line: OrderLine, quantity: number): number {
  const { flash_sale_id, flash_sale_discount_type, flash_sale_discount_amount = 0, flash_sale_quantity = 0 } = line;
  if (!flash_sale_id) return 0;
  // Type 1 takes a fixed amount off a unit; otherwise the amount is a percentage of the unit
  // price.
  const off =
    flash_sale_discount_type === 1 ? flash_sale_discount_amount : linePrice(line) * (flash_sale_discount_amount / 100);
  // Only as many units as the sale covers are reduced. Dish 7 at 259000 with 20 percent off saves
  // 51800 a unit, so 2 units with a limit of 2 save 103600, and 3 units would save no more.
  return Math.round(off * Math.min(quantity, flash_sale_quantity));
}

/** An older order for each type and status that `known` lacks. */
function others(known: OrderRecord[]): OrderRecord[] {
  const taken = [1, 2, 3, 11, 12, 13, 5, 6];
  const atTable = [1, 2, 7, 8, 9, 10, 11, 12, 13, 5, 6];
  const wanted = { 0: taken, 1: [...taken, 4], 2: atTable, 3: atTable };
  // Goes through the pairs of type and status and drops those that `known` has. Orders 101 and 102
  // have type 3 and status 7, for instance, so no further one is made.
  return ([0, 1, 2, 3] as const).flatMap((type) =>
    wanted[type]
      .filter((status_id) => !known.some((each) => each.type === type && each.status_id === status_id))
      .map((status_id) => {
        const isPaid = status_id === 5 || status_id === 10;
        const minutesAgo = 180 + type * 60 + status_id;
        // The id leaves 20 places for a type, enough for status 13: type 3 with status 10 becomes
        // 200 + 60 + 10 = 270. A paid order was booked for 30 minutes after its creation, an
        // unpaid one for two hours from now, and type 3 has no booking time.
        const order = newOrder({
          id: 200 + type * 20 + status_id,
          type,
          status_id,
          customer_id: 1 + (status_id % 6),
          created_at: timeText(-minutesAgo),
          lines: newLines({ product_id: 18 + type, quantity: 2, status: isPaid ? 5 : status_id === 6 ? 6 : 1 }),
          ...(type >= 2 && { table_ids: [type === 2 ? 8 : 6], slot: 4 }),
          ...(type !== 3 && { booking_time: timeText(isPaid ? 30 - minutesAgo : 120) }),
          ...(type === 1 && { address: '35 Tôn Đức Thắng, quận 1, Thành phố Hồ Chí Minh', price_ship: 20000 }),
        });
        if (!isPaid) return order;
        // Has to wait until the order exists, since `amounts` reads its lines and fees. Payment
        // falls 60 minutes after creation. A delivery with status 5 has 2 of dish 19 at 129000
        // plus 20000 for shipping, 278000 in total.
        const [id, paid_at, total] = [newId(), timeText(60 - minutesAgo), amounts(order).total_price];
        const cash = { payment_method_name: 'Tiền mặt', received_amount: total, total_amount: total };
        order.receipt = { id, code: `HD${id}`, status: 1, printed_receipt_count: 1, paid_at };
        order.payments = [{ id: newId(), ...cash, receipt_id: id, created_at: paid_at, created_by_name: 'Thu ngân' }];
        return order;
      }),
  );
}

function seed(): OrderRecord[] {
  const [takeaway, delivery, reservation, now] = [0, 1, 2, 3] as const;
  // Times are relative to the moment of seeding, so the orders look current whenever they are
  // built. Dishes go to the kitchen after the order's creation: order 101 is 50 minutes old, and
  // its first dishes were sent 48 minutes ago.
  const open = [
    newOrder({
      id: 101,
      type: now,
      status_id: 7,
      customer_id: 1,
      table_ids: [1],
      slot: 4,
      note: 'Khách có trẻ em, cho thêm ghế cao',
      created_at: timeText(-50),
      lines: [
        ...inKitchen(5, 48, { product_id: 25, quantity: 2 }, { product_id: 36, quantity: 6 }),
        ...inKitchen(3, 18, { product_id: 1, extra_id: 2, note: 'Không bỏ hành, ít cay cho bé' }),
        ...inKitchen(2, 9, { product_id: 12, quantity: 1.2, selling_unit_count: 14 }),
        ...newLines({ product_id: 32, quantity: 2, extra_id: 4 }),
      ],
    }),
    newOrder({
      id: 102,
      type: now,
      status_id: 7,
      table_ids: [2, 3],
      slot: 9,
      created_at: timeText(-35),
      lines: [
        ...inKitchen(2, 30, { product_id: 39, quantity: 2 }),
        ...inKitchen(2, 12, { product_id: 8, note: 'Chặt nhỏ' }, { product_id: 28, quantity: 3 }),
        ...inKitchen(4, 25, { product_id: 19, quantity: 2 }),
        ...inKitchen(6, 25, { product_id: 22, reason_cancel: 'Khách đổi món' }),
      ],
    }),
    newOrder({
      id: 103,
      type: now,
      status_id: 8,
      customer_id: 2,
      table_ids: [5],
      slot: 2,
      created_at: timeText(-95),
      lines: inKitchen(5, 90, { product_id: 40 }, { product_id: 35, quantity: 4 }, { product_id: 38, quantity: 2 }),
    }),
    newOrder({
      id: 104,
      type: now,
      status_id: 9,
      customer_id: 3,
      table_ids: [7],
      slot: 6,
      discount_membership: 50000,
      created_at: timeText(-130),
      order_payment: { invoice: 0, bill_splitting: 0 },
      lines: inKitchen(
        5,
        125,
        { product_id: 4 },
        { product_id: 35, quantity: 10, returned_quantity: 3 },
        { product_id: 15, quantity: 3, gift_quantity: 1 },
      ),
    }),
    newOrder({
      id: 105,
      type: reservation,
      status_id: 2,
      customer_id: 4,
      table_ids: [10],
      slot: 18,
      booking_time: timeText(3 * 60),
      note: 'Sinh nhật, trang trí bong bóng',
      created_at: timeText(-26 * 60),
      lines: [
        ...newLines({ product_id: 1, quantity: 2 }),
        ...newLines({
          product_id: 7,
          quantity: 2,
          flash_sale_id: 1,
          flash_sale_discount_type: 2,
          flash_sale_discount_amount: 20,
          flash_sale_quantity: 2,
        }),
        ...newLines({ product_id: 14, quantity: 2 }),
      ],
    }),
    newOrder({
      id: 106,
      type: reservation,
      customer_id: 5,
      table_ids: [8],
      slot: 6,
      booking_time: timeText(26 * 60),
      created_at: timeText(-20),
    }),
    newOrder({
      id: 107,
      type: takeaway,
      status_id: 2,
      booking_time: timeText(25),
      created_at: timeText(-10),
      lines: inKitchen(2, 7, { product_id: 19, quantity: 3 }, { product_id: 27, note: 'Sốt để riêng' }),
    }),
    newOrder({
      id: 108,
      type: delivery,
      status_id: 1,
      customer_id: 6,
      booking_time: timeText(60),
      address: '15/7 Lê Thánh Tôn, phường Bến Nghé, quận 1, Thành phố Hồ Chí Minh',
      price_ship: 25000,
      created_at: timeText(-4),
      lines: [...newLines({ product_id: 23 }), ...newLines({ product_id: 33, quantity: 2, extra_id: 5 })],
    }),
    newOrder({
      id: 109,
      type: delivery,
      status_id: 4,
      customer_id: 1,
      booking_time: timeText(10),
      address: '208 Nguyễn Hữu Cảnh, phường 22, quận Bình Thạnh, Thành phố Hồ Chí Minh',
      price_ship: 30000,
      created_at: timeText(-70),
      lines: inKitchen(5, 60, { product_id: 9 }, { product_id: 37, quantity: 2 }),
    }),
  ];
  const elsewhere = newOrder({
    id: 151,
    restaurant_id: 2,
    type: now,
    status_id: 7,
    table_ids: [11],
    slot: 3,
    created_at: timeText(-15),
    lines: inKitchen(2, 6, { product_id: 41, quantity: 2 }),
  });
  // `others` gets `open` alone, so the order of restaurant 2 can't stand in for a pair that the
  // first restaurant lacks.
  return [...open, ...others(open), elsewhere];
}

/**
 * Must come after `menu`, which `seed` reads through `dish` for combos and prices.
 */
export const orders = held(seed);
/**
 * Accepts an id as text, too: "101" becomes 101. Text that is no number becomes NaN, which equals
 * nothing, so the result is undefined.
 */
export const order = (id: unknown) => orders.value.find((each) => each.id === Number(id));

/** The order's amounts. Once it is billed, returned items are deducted. */
export function amounts(of: OrderRecord) {
  // Status 5 is named apart because it is below 9 yet counts as billed.
  const isBilled = of.status_id >= 9 || of.status_id === 5;
  // Parts of a combo are left out because the combo line bears the price, and cancelled lines cost
  // nothing. Gifts need no deduction, as `quantity` doesn't include them.
  const charged = of.lines
    .filter((line) => !line.parent_id && line.status !== 6)
    .map((line) => ({ line, quantity: line.quantity - (isBilled ? line.returned_quantity : 0) }));
  // Rounds line by line, since weighed quantities can give fractions. In order 104, 3 of 10 beers
  // came back, so 7 are charged: 379000 + 7 × 25000 + 3 × 139000 = 971000.
  const price_original = charged.reduce((sum, { line, quantity }) => sum + Math.round(linePrice(line) * quantity), 0);
  const { price_ship, discount_membership } = of;
  // Starts from the order's own coupon and adds the flash sale reductions, taken on the quantity
  // charged.
  const discount_coupon = charged.reduce(
    (sum, { line, quantity }) => sum + saleDiscount(line, quantity),
    of.discount_coupon,
  );
  // Discounts larger than the bill give 0, not a negative total. Order 104 comes to 971000 - 50000
  // = 921000.
  const total_price = Math.max(0, price_original + price_ship - discount_coupon - discount_membership);
  // Counts what the payments settle of the bill. Tips and money handed back don't count towards
  // it, while an amount reduced for the customer does: 548000 received with a 20000 tip settles
  // 528000.
  const paid = of.payments.reduce(
    (sum, payment) =>
      sum +
      Number(payment.received_amount ?? 0) +
      Number(payment.reduced_for_customer_amount ?? 0) -
      Number(payment.tipped_amount ?? 0) -
      Number(payment.returned_amount ?? 0),
    0,
  );
  return {
    price_original,
    price_ship,
    discount_coupon,
    discount_membership,
    total_price,
    remaining_amount: Math.max(0, total_price - paid),
  };
}

/** Marks an order as changed and writes what was done into its history. */
export function record(changed: OrderRecord, by: Person | null, action_type: string, facts: object = {}): void {
  changed.update_at = timeText();
  // `unshift` keeps the newest row first. Without a person the actor is null, and `facts` is
  // spread last, so it can add keys or replace the standard ones.
  changed.history.unshift({
    id: newId(),
    action_type,
    created_at: timeText(),
    actor: by && { name: by.full_name },
    ...facts,
  });
}
