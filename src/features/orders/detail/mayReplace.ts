import { whileLookingUp } from '@/services/query/whileLoading';
import type { Customer } from '@/utils/transform/transformCustomer';
import { currentSession } from '@/stores/useAuthStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { askWhoseToKeep, type Replaceable } from './askWhoseToKeep';

/** A choice replaces a fact of the order. If a colleague has changed that fact unseen, the person decides. */
export async function mayReplace(
  seen: OrderDetail,
  fact: Replaceable,
  mine: string,
  textOf: (order: OrderDetail) => string,
): Promise<boolean> {
  const { hasEnded } = currentSession();
  const look = whileLookingUp('Đang kiểm tra đơn...', () => fetchOrderDetail(seen.id));
  // If the fetch fails, go on: an error of the change itself is shown anyway.
  const theirs = textOf(await look.catch(() => seen));
  if (hasEnded()) return false;
  return [textOf(seen), mine].includes(theirs) || (await askWhoseToKeep([{ fact, theirs, mine }])) === 'mine';
}

const personOf = ({ name, phone }: Partial<Customer>) => [name, phone].filter(Boolean).join(' · ');

export const mayReplaceCustomer = (seen: OrderDetail, mine: Partial<Customer>): Promise<boolean> =>
  mayReplace(seen, 'customer', personOf(mine), ({ customer }) => personOf(customer));
