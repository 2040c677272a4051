import type { CartLine } from '@/services/apis/orderApi';
import { quantityBeforeReturn } from '@/utils/transform/lineMoney';
import type { OrderProduct } from '@/utils/transform/transformOrderProduct';

// What a line tells the service of the guest's choice is also what makes two dishes the same. A new field begins in
// `OrderLineChoice`; the type check leads on from there.

export const toCartLine = (line: OrderProduct): CartLine => ({
  id: line.productId,
  quantity: quantityBeforeReturn(line),
  note: line.note,
  has_extra: line.productExtra?.id ?? null,
  ...(line.sellingUnitCount && { selling_unit_count: line.sellingUnitCount }),
});

/** Equal for the same dishes, however much is ordered of each. An empty text is none. */
export const dishKey = ({ quantity: _, selling_unit_count: _pieces, ...choice }: CartLine): string =>
  JSON.stringify(choice, (_key, value: unknown) => (typeof value === 'string' ? value.trim() : value) || null);

/** The same dish, and as much of it. */
export function isSameChoice(one: OrderProduct, other: OrderProduct): boolean {
  const [a, b] = [toCartLine(one), toCartLine(other)];
  return dishKey(a) === dishKey(b) && a.quantity === b.quantity && a.selling_unit_count === b.selling_unit_count;
}
