import type { CartLine } from '@/services/apis/orderApi';
import { quantityBeforeReturn } from '@/utils/transform/lineMoney';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';

// These fields of a line are sent to the service, and they decide whether two dishes are the same. Add a new field to
// `OrderLineChoice` first: the type check then shows what else to change.

export const toCartLine = (line: OrderProduct): CartLine => ({
  id: line.productId,
  quantity: quantityBeforeReturn(line),
  note: line.note,
  has_extra: line.productExtra?.id ?? null,
  ...(line.sellingUnitCount && { selling_unit_count: line.sellingUnitCount }),
});

/** Returns the same key for the same dishes, whatever their quantities. A blank text counts as none. */
export const dishKey = ({ quantity: _, selling_unit_count: _pieces, ...choice }: CartLine): string =>
  JSON.stringify(choice, (_key, value: unknown) => (typeof value === 'string' ? value.trim() : value) || null);

/** Whether both lines have the same dish in the same quantity. */
export function isSameChoice(one: OrderProduct, other: OrderProduct): boolean {
  const [a, b] = [toCartLine(one), toCartLine(other)];
  return dishKey(a) === dishKey(b) && a.quantity === b.quantity && a.selling_unit_count === b.selling_unit_count;
}
