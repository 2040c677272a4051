import type { OrderLines } from '@/stores/useOrderEditStore';
import { whole } from '@/utils/transform/readers';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';
import type { PickerProduct } from '../data/localProducts';
import { isSameChoice } from '../lines/dishChoice';
import { isUnsentLine } from '../lines/lineGates';

/** The line that "Chọn" adds for a dish of the menu. */
export function newOrderLine(product: PickerProduct): OrderProduct {
  const { unit } = product;
  const price = whole(product.price);
  const unitName = unit?.name ?? '';
  const unitCanDecimal = unit?.canDecimal ?? false;
  return {
    id: `New_${Date.now()}_${Math.random()}`,
    productId: product.id,
    product: { ...product, price, unitName, unitCanDecimal, isProductSet: !!product.isProductSet },
    quantity: 1,
    note: '',
    productExtras: product.productExtras ?? [],
    productExtra: null,
    ...(product.sellingUnitType === 1 && { sellingUnitCount: 1 }),
    edited: true,
  };
}

/** The lines that the menu shows in place of their dishes: of each dish, the last one not yet in the kitchen. */
export const openLines = (lines: OrderLines): ReadonlyMap<number, OrderProduct> =>
  new Map(
    Object.values(lines)
      .filter((line) => !line.parentId && isUnsentLine(line))
      .map((line) => [line.productId, line]),
  );

/** The name of a dish that can be chosen, for the guard against taps on moved rows. */
export const tileName = ({ id }: PickerProduct) => `dish ${id}`;

/** Whether an open row also offers extras or pieces: while it scrolls, a tap on plus could hit these. */
export const hasMoreToChoose = ({ productExtras, sellingUnitType }: PickerProduct) =>
  !!productExtras?.length || sellingUnitType === 1;

/**
 * The rows' names in order, for `useSteadyTaps`. A chosen dish is higher than the others, and an open one even more: each
 * takes extra places, so that the rows it pushes down count as moved.
 */
export function rowPlaces(products: readonly PickerProduct[], orderLines: OrderLines, openRow: number | null) {
  const lines = openLines(orderLines);
  return products.flatMap((product, index) => {
    const line = lines.get(product.id);
    if (!line) return [tileName(product)];
    const controls = index !== openRow ? [] : hasMoreToChoose(product) ? ['controls', 'more controls'] : ['controls'];
    return [line.id, 'details', ...controls];
  });
}

export const hasCombo = (lines: OrderLines): boolean =>
  Object.values(lines).some(({ product }) => product?.isProductSet);

const isSameLine = (one: OrderProduct, other: OrderProduct): boolean =>
  one === other || (isSameChoice(one, other) && (one.reasonCancel ?? null) === (other.reasonCancel ?? null));

/** True if the person has changed nothing. */
export function areSameLines(before: OrderLines, after: OrderLines): boolean {
  const keys = Object.keys(after);
  return (
    keys.length === Object.keys(before).length &&
    keys.every((key) => before[key] !== undefined && isSameLine(before[key], after[key]!))
  );
}
