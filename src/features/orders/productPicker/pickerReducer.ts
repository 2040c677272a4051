import type { OrderLines } from '@/stores/useOrderEditStore';
import { cutDecimals } from '@/utils/decimals';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import { dishKey, toCartLine } from '../lines/dishChoice';

/** The dish lines while the product picker is open. */
export type ProductPickerState = {
  /**
   * By line id. Such an object always lists saved lines first, by ascending id, and then new ones as they were added.
   * Changing a line doesn't move it.
   */
  orderProductMap: OrderLines;
  /** Milliseconds since the epoch. */
  updatedOrderProductsAt: number;
};

export const Types = Object.freeze({
  SET_ORDER_PRODUCTS: 'SET_PRODUCTS',
  ADD_ORDER_PRODUCT: 'ADD_ORDER_PRODUCT',
  EDIT_ORDER_PRODUCT: 'EDIT_ORDER_PRODUCT',
  DELETE_ORDER_PRODUCT: 'DELETE_PRODUCT',
} as const);

type Id = OrderProduct['id'];
type LineFields = Partial<OrderProduct>;

export type PickerAction =
  | { type: typeof Types.SET_ORDER_PRODUCTS; payload: { orderProductMap: OrderLines } }
  | { type: typeof Types.ADD_ORDER_PRODUCT; payload: { orderProduct: OrderProduct } }
  | { type: typeof Types.EDIT_ORDER_PRODUCT; payload: { orderProductId: string; data: LineFields } }
  | { type: typeof Types.DELETE_ORDER_PRODUCT; payload: { id: string; reasonCancel?: string | null } };

type Dispatch = (action: PickerAction) => void;

export const createInitialState = (orderProductMap: OrderLines = {}): ProductPickerState => ({
  orderProductMap: { ...orderProductMap },
  updatedOrderProductsAt: Date.now(),
});

const isNewId = (id: Id): boolean => typeof id === 'string' && id.startsWith('New_');
const choiceOf = (line: OrderProduct) => dishKey(toCartLine(line));

/** Weights have three decimals. A plain sum of 0.57 and 1 would be 1.5699999999999998. */
const sum = (one = 0, other = 0): number => cutDecimals(one + other, 3);

/**
 * If there is already a new line with the same dish, extra and note, its quantity is raised. Lines that the service has
 * stay as they are.
 */
function addLine(lines: OrderLines, added: OrderProduct): OrderLines {
  const [key, same] =
    Object.entries(lines).find(([, line]) => isNewId(line.id) && choiceOf(line) === choiceOf(added)) ?? [];
  if (key === undefined || !same) return { ...lines, [added.id]: { ...added, edited: true } };
  const hasPieces = same.sellingUnitCount !== undefined || added.sellingUnitCount !== undefined;
  return {
    ...lines,
    [key]: {
      ...same,
      quantity: sum(same.quantity, added.quantity),
      ...(hasPieces && { sellingUnitCount: sum(same.sellingUnitCount, added.sellingUnitCount) }),
      edited: true,
    },
  };
}

/** Ignores a late change to a line that has been removed. */
function editLine(lines: OrderLines, key: string, data: LineFields): OrderLines {
  const line = lines[key];
  return line ? { ...lines, [key]: { ...line, ...data, edited: true } } : lines;
}

function deleteLine(lines: OrderLines, key: string, reasonCancel: string | null = null): OrderLines {
  if (!key.includes('New')) return editLine(lines, key, { reasonCancel });
  const { [key]: _deleted, ...others } = lines;
  return others;
}

function changeLines(lines: OrderLines, action: PickerAction): OrderLines | undefined {
  switch (action.type) {
    case Types.SET_ORDER_PRODUCTS:
      return action.payload.orderProductMap;
    case Types.ADD_ORDER_PRODUCT:
      return addLine(lines, action.payload.orderProduct);
    case Types.EDIT_ORDER_PRODUCT:
      return editLine(lines, action.payload.orderProductId, action.payload.data);
    case Types.DELETE_ORDER_PRODUCT:
      return deleteLine(lines, action.payload.id, action.payload.reasonCancel);
    default:
      return undefined;
  }
}

export function pickerReducer(state: ProductPickerState, action: PickerAction): ProductPickerState {
  const orderProductMap = changeLines(state.orderProductMap, action);
  return orderProductMap ? { orderProductMap, updatedOrderProductsAt: Date.now() } : state;
}

export const setOrderProducts = (dispatch: Dispatch, orderProductMap: OrderLines): void =>
  dispatch({ type: Types.SET_ORDER_PRODUCTS, payload: { orderProductMap } });

export const addOrderProduct = (dispatch: Dispatch, orderProduct: OrderProduct): void =>
  dispatch({ type: Types.ADD_ORDER_PRODUCT, payload: { orderProduct } });

export const editOrderProduct = (dispatch: Dispatch, orderProductId: string, data: LineFields): void =>
  dispatch({ type: Types.EDIT_ORDER_PRODUCT, payload: { orderProductId, data } });

export const deleteOrderProduct = (dispatch: Dispatch, id: string, reasonCancel?: string | null): void =>
  dispatch({ type: Types.DELETE_ORDER_PRODUCT, payload: { id, reasonCancel } });
