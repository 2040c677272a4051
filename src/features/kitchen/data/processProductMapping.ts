import { PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';

const { newOrder, waitingForProcessing, processing, processed, canceled, tinged } = PROCESS_PRODUCT_STATUS;

type Status = (typeof PROCESS_PRODUCT_STATUS)[keyof typeof PROCESS_PRODUCT_STATUS];
type Mapping = {
  current: Status;
  /** Where the line may go; the first moves it on. */
  nexts: readonly Status[];
  /** A button's label for each. */
  actions: readonly string[];
};

const steps: Readonly<Record<number, Pick<Mapping, 'nexts' | 'actions'>>> = {
  [waitingForProcessing.id]: { nexts: [processing, canceled], actions: ['Chế biến', 'Huỷ'] },
  [processing.id]: { nexts: [processed, canceled], actions: ['Đã xong', 'Huỷ'] },
  [tinged.id]: { nexts: [processed, canceled], actions: ['Đã xong', 'Huỷ'] },
};

/** What may come next for a kitchen line. */
export const processProductMapping = ({ statusId }: { statusId?: number }): Mapping => ({
  current: Object.values(PROCESS_PRODUCT_STATUS).find(({ id }) => id === statusId) ?? newOrder,
  ...(steps[statusId ?? newOrder.id] ?? { nexts: [], actions: [] }),
});
