import type { CreateOrderRequest } from '@/services/apis/orderApi';
import type { SureWriteMemory, UnansweredWrite } from '@/services/query/sureWrite';
import { goneWithPerson } from '@/stores/sessionData';
import { currentPerson } from '../payment/unansweredPayments';
import { isSameOrder, type SentOrder } from './createdOrder';

type Known = Omit<SentOrder, 'request'>;

/** By then the same order is another guest's. */
const KEPT_FOR = 30 * 60_000;

/** Of all screens, also of those that were left. */
let unanswered: readonly UnansweredWrite<CreateOrderRequest, Known>[] = [];
goneWithPerson(() => void (unanswered = []));

/** Where a screen keeps what it has sent. Whoever creates the same order again finds that of the screen before, too. */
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
    /** To be told before each press. */
    notePress: (request: CreateOrderRequest) => {
      own.add(request);
      pressed = request;
    },
  };
}
