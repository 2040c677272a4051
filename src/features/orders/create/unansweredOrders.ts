import type { CreateOrderRequest } from '@/services/apis/orderApi';
import type { SureWriteMemory, UnansweredWrite } from '@/services/query/sureWrite';
import { goneWithPerson } from '@/stores/sessionData';
import { currentPerson } from '../payment/unansweredPayments';
import { isSameOrder, type SentOrder } from './createdOrder';

type Known = Omit<SentOrder, 'request'>;

/** After this time, an order with the same dishes is probably another guest's. */
const KEPT_FOR = 30 * 60_000;

/** Shared by all screens, and kept after they have closed. */
let unanswered: readonly UnansweredWrite<CreateOrderRequest, Known>[] = [];
goneWithPerson(() => void (unanswered = []));

/**
 * The `memory` of `useSureWrite` for one screen. It also contains the requests of earlier screens for the same order:
 * if a person leaves the form and enters the order again, the first one is looked up before another is created.
 */
export function unansweredOrders() {
  const by = currentPerson();
  const own = new WeakSet<CreateOrderRequest>();
  let pressed: CreateOrderRequest | undefined;
  const concerns = ({ request, at }: UnansweredWrite<CreateOrderRequest, Known>) =>
    own.has(request) || (!!pressed && at > Date.now() - KEPT_FOR && isSameOrder(request, pressed));
  const memory: SureWriteMemory<CreateOrderRequest, Known> = {
    get: () => unanswered.filter(concerns),
    set: (now) => {
      // A request may end after its sender has signed out.
      if (currentPerson() === by) unanswered = [...unanswered.filter((each) => !concerns(each)), ...now];
    },
  };
  return {
    memory,
    isOwn: (request: CreateOrderRequest) => own.has(request),
    /** Call it before each press. */
    notePress: (request: CreateOrderRequest) => {
      own.add(request);
      pressed = request;
    },
  };
}
