import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

type Id = number | string;
type LocalStatusChange = { orderId: string; status: number; at: number };

const REMEMBERED_MS = 8000;
let changes: LocalStatusChange[] = [];

const prune = () => {
  const now = Date.now();
  changes = changes.filter(({ at }) => now - at <= REMEMBERED_MS);
};

/** Takes the oldest entry of this change away; false when there is none. */
function take(orderId: Id, status: Id): boolean {
  const at = changes.findIndex((each) => each.orderId === String(orderId) && each.status === Number(status));
  if (at >= 0) changes.splice(at, 1);
  return at >= 0;
}

/** Notes a status change that this device sends, so that the push about it is known for its own echo. */
export function rememberLocalStatusChange(orderId: Id, status: Id): void {
  prune();
  changes.push({ orderId: String(orderId), status: Number(status), at: Date.now() });
}

/** Dishes finished the quick way are told to the service by themselves, and it may send a push for each. */
export const rememberFinishedLines = (lineIds: readonly Id[]): void =>
  lineIds.forEach((id) => rememberLocalStatusChange(`line ${id}`, PROCESS_PRODUCT_STATUS.processed.id));

/** The service refused the change, or never got it. */
export const forgetLocalStatusChange = (orderId: Id, status: Id): void => void take(orderId, status);

/** Whether a pushed change is this device's own; each remembered change answers for one push. */
export function consumeLocalStatusChange(orderId: Id | null | undefined, status: Id, lineId?: Id): boolean {
  prune();
  return (orderId != null && take(orderId, status)) || (lineId !== undefined && take(`line ${lineId}`, status));
}
