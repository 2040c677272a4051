import { whileLookingUp } from '@/services/query/whileLoading';
import type { Customer } from '@/utils/transform/transformCustomer';
import { currentSession } from '@/stores/useAuthStore';
import type { OrderDetail } from '@/utils/transform/transformOrderDetail';
import { fetchOrderDetail } from '../data/fetchOrderDetail';
import { askWhoseToKeep, type Replaceable } from './askWhoseToKeep';

/** A choice replaces what the order holds: if a colleague has changed that unseen by this phone, the person decides. */
export async function mayReplace(
  seen: OrderDetail,
  fact: Replaceable,
  mine: string,
  textOf: (order: OrderDetail) => string,
): Promise<boolean> {
  const { hasEnded } = currentSession();
  const look = whileLookingUp('Đang kiểm tra đơn...', () => fetchOrderDetail(seen.id));
  // Without an answer the change itself will tell.
  const theirs = textOf(await look.catch(() => seen));
  if (hasEnded()) return false;
  return [textOf(seen), mine].includes(theirs) || (await askWhoseToKeep([{ fact, theirs, mine }])) === 'mine';
}

const personOf = ({ name, phone }: Partial<Customer>) => [name, phone].filter(Boolean).join(' · ');

export const mayReplaceCustomer = (seen: OrderDetail, mine: Partial<Customer>): Promise<boolean> =>
  mayReplace(seen, 'customer', personOf(mine), ({ customer }) => personOf(customer));
