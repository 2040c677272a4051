import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const { newOrder, waitingForProcessing, processing, processed, canceled, tinged } = PROCESS_PRODUCT_STATUS;

type Status = (typeof PROCESS_PRODUCT_STATUS)[keyof typeof PROCESS_PRODUCT_STATUS];
type Mapping = {
  current: Status;
  /** The statuses that the line can move to; the first is the normal next step. */
  nexts: readonly Status[];
  /** A button's label for each. */
  actions: readonly string[];
};

const steps: Readonly<Record<number, Pick<Mapping, 'nexts' | 'actions'>>> = {
  [waitingForProcessing.id]: { nexts: [processing, canceled], actions: ['Chế biến', 'Huỷ'] },
  [processing.id]: { nexts: [processed, canceled], actions: ['Đã xong', 'Huỷ'] },
  [tinged.id]: { nexts: [processed, canceled], actions: ['Đã xong', 'Huỷ'] },
};

/** The current status of a kitchen line, and its possible next ones. */
export const processProductMapping = ({ statusId }: { statusId?: number }): Mapping => ({
  current: Object.values(PROCESS_PRODUCT_STATUS).find(({ id }) => id === statusId) ?? newOrder,
  ...(steps[statusId ?? newOrder.id] ?? { nexts: [], actions: [] }),
});
