import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

type Id = number | string;
type LocalStatusChange = { orderId: string; status: number; at: number };

const REMEMBERED_MS = 8000;
let changes: LocalStatusChange[] = [];

const prune = () => {
  const now = Date.now();
  changes = changes.filter(({ at }) => now - at <= REMEMBERED_MS);
};

/** Removes the oldest entry of this change. Returns false if there is none. */
function take(orderId: Id, status: Id): boolean {
  const at = changes.findIndex((each) => each.orderId === String(orderId) && each.status === Number(status));
  if (at >= 0) changes.splice(at, 1);
  return at >= 0;
}

/** Remembers a status change that this device sends, so that the push about it can be recognised and ignored. */
export function rememberLocalStatusChange(orderId: Id, status: Id): void {
  prune();
  changes.push({ orderId: String(orderId), status: Number(status), at: Date.now() });
}

/** For quick completion, which reports dishes without their orders: the service may send a push for each dish. */
export const rememberFinishedLines = (lineIds: readonly Id[]): void =>
  lineIds.forEach((id) => rememberLocalStatusChange(`line ${id}`, PROCESS_PRODUCT_STATUS.processed.id));

/** For a change that the service has refused, or may not have received. */
export const forgetLocalStatusChange = (orderId: Id, status: Id): void => void take(orderId, status);

/** Whether a pushed change is this device's own. Each remembered change matches only one push. */
export function consumeLocalStatusChange(orderId: Id | null | undefined, status: Id, lineId?: Id): boolean {
  prune();
  return (orderId != null && take(orderId, status)) || (lineId !== undefined && take(`line ${lineId}`, status));
}
