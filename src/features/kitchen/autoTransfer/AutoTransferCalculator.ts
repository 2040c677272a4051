/*
 * Decides which waiting lines should start so that the kitchen has enough work in preparation.
 * Control runs one way through `calculate`: count the units in preparation, subtract them from the
 * threshold to get the need, then walk the waiting lines until that need is covered. The count and
 * the need travel along in the plan's metadata, next to the chosen lines. With kitchen areas on,
 * each area has its own count, threshold and need; with them off, one threshold covers everything.
 * No state is kept between calls, so a plan depends on the lists and settings passed in.
 */
import type { ProcessAssistantSettings } from '@/stores/processAssistantSettings';
import { type OrderTypeId, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import type { GroupedProcessProduct, ProcessProduct } from '../data/processProducts';
import { addUnits, getGroupUnitCount, getProductUnitCount, sumUnits } from '../lines/productUnits';

type Id = number | string;

/** A waiting line chosen to move into preparation. */
export type AutoTransferItem = {
  orderId: Id;
  orderDetailId: Id;
  productId?: Id;
  /**
   * Units this line takes off the need. This can differ from `productQuantity`, which is copied
   * from the line as it stands.
   */
  unitContribution: number;
  kitchenArea?: number;
  productName: string;
  productQuantity: number | string;
  productUnit: string;
  productNote: string;
  orderType?: OrderTypeId;
  orderKey: string;
};

/** Numbers or lines of each kitchen. With kitchen areas turned off, everything to move is under `mainKitchen`. */
type PerKitchen<T> = { mainKitchen: T; subKitchen: T };
type ProcessingCount = PerKitchen<number> & { total: number };

export type AutoTransferPlan = PerKitchen<AutoTransferItem[]> & {
  shouldTransfer: boolean;
  metadata: { processingCount: ProcessingCount; needed: PerKitchen<number> };
};

export type AutoTransferSettings = {
  enabled: boolean;
  threshold: number;
  kitchenAreaModeEnabled: boolean;
  thresholdMainKitchen: number;
  thresholdSubKitchen: number;
};

/** The device's settings for automatic transfer, under their stored names. */
export type ChosenAutoTransfer = Pick<
  ProcessAssistantSettings,
  | 'autoTransferEnabled'
  | 'autoTransferThreshold'
  | 'kitchenAreaModeEnabled'
  | 'autoTransferThresholdMainKitchen'
  | 'autoTransferThresholdSubKitchen'
>;

export const toAutoTransferSettings = (settings: ChosenAutoTransfer): AutoTransferSettings => ({
  enabled: settings.autoTransferEnabled,
  threshold: settings.autoTransferThreshold,
  kitchenAreaModeEnabled: settings.kitchenAreaModeEnabled,
  thresholdMainKitchen: settings.autoTransferThresholdMainKitchen,
  thresholdSubKitchen: settings.autoTransferThresholdSubKitchen,
});

const MAIN = 1;
const SUB = 2;

const emptyPlan = (): AutoTransferPlan => ({
  shouldTransfer: false,
  mainKitchen: [],
  subKitchen: [],
  metadata: {
    processingCount: { total: 0, mainKitchen: 0, subKitchen: 0 },
    needed: { mainKitchen: 0, subKitchen: 0 },
  },
});

/**
 * `total` is summed per group whether or not areas are on, while the area counts stay 0 unless
 * they are on. A line with another area or none adds to `total` but to neither area.
 */
function calculateProcessingCounts(groups: GroupedProcessProduct[], kitchenAreaModeEnabled: boolean): ProcessingCount {
  const lines = groups.flatMap(({ products }) => products ?? []);
  const ofArea = (area: number) =>
    kitchenAreaModeEnabled ? sumUnits(lines.filter(({ kitchenArea }) => kitchenArea === area)) : 0;
  return {
    total: groups.reduce((total, group) => addUnits(total, getGroupUnitCount(group)), 0),
    mainKitchen: ofArea(MAIN),
    subKitchen: ofArea(SUB),
  };
}

/**
 * The threshold is raised to at least 1, so 0 or NaN still asks for one unit when nothing is in
 * preparation. The difference is rounded up to whole units: a threshold of 10 with 7.5 in
 * preparation leaves 2.5, which becomes 3. A kitchen over its threshold gives 0, not a negative
 * need.
 */
const missing = (threshold: number, count: number) =>
  Math.max(0, Math.ceil(addUnits(Math.max(1, threshold || 1), -count)));

const calculateNeeded = (count: ProcessingCount, settings: AutoTransferSettings): PerKitchen<number> =>
  settings.kitchenAreaModeEnabled
    ? {
        mainKitchen: missing(settings.thresholdMainKitchen, count.mainKitchen),
        subKitchen: missing(settings.thresholdSubKitchen, count.subKitchen),
      }
    : { mainKitchen: missing(settings.threshold, count.total), subKitchen: 0 };

/**
 * The assertion on `order_id` relies on `selectItemsFromWaiting` having skipped groups without
 * one. A blank kitchen name falls back to the line's own name.
 */
const toItem = (group: GroupedProcessProduct, line: ProcessProduct): AutoTransferItem => ({
  orderId: group.order_id!,
  orderDetailId: line.id,
  productId: line.productId,
  unitContribution: getProductUnitCount(line),
  kitchenArea: line.kitchenArea,
  productName: line.kitchenName?.trim() || line.name || '',
  productQuantity: line.quantity,
  productUnit: line.unit,
  productNote: line.note || '',
  orderType: group.order_type,
  orderKey: group.key || '',
});

/**
 * Takes waiting lines in the queue's order until there are enough units. The last line may exceed the need: no smaller
 * line behind it is taken instead.
 */
function selectItemsFromWaiting(
  groups: GroupedProcessProduct[],
  needed: PerKitchen<number>,
  kitchenAreaModeEnabled: boolean,
): PerKitchen<AutoTransferItem[]> {
  const chosen: PerKitchen<AutoTransferItem[]> = { mainKitchen: [], subKitchen: [] };
  // Counts down on a copy, because `calculate` reports the original `needed` in the metadata
  // afterwards.
  const left = { ...needed };
  // With areas on, a line that belongs to neither kitchen gives null and is never chosen, since no
  // need could be charged for it.
  const kitchenOf = ({ kitchenArea }: ProcessProduct) => {
    if (!kitchenAreaModeEnabled || kitchenArea === MAIN) return 'mainKitchen';
    return kitchenArea === SUB ? 'subKitchen' : null;
  };
  for (const group of groups) {
    if (group.order_id == null) continue;
    for (const line of group.products ?? []) {
      const kitchen = line.statusId === PROCESS_PRODUCT_STATUS.waitingForProcessing.id ? kitchenOf(line) : null;
      // Goes on instead of leaving the loop: when one kitchen has enough, a later line may still
      // be needed by the other.
      if (!kitchen || left[kitchen] <= 0) continue;
      const item = toItem(group, line);
      chosen[kitchen].push(item);
      // May go below zero when the last line is larger than the need: 1 missing and a line of 6
      // leaves -5, which closes this kitchen for the lines behind it.
      left[kitchen] = addUnits(left[kitchen], -item.unitContribution);
    }
  }
  return chosen;
}

function calculate({
  processingData,
  waitingData,
  settings,
}: {
  processingData?: GroupedProcessProduct[] | null;
  waitingData?: GroupedProcessProduct[] | null;
  settings: AutoTransferSettings;
}): AutoTransferPlan {
  // Nothing is counted in this case, so the metadata holds zeros even if lines are in preparation.
  // A missing processing list, by contrast, counts as an empty kitchen below.
  if (!settings.enabled || !waitingData?.length) return emptyPlan();
  const processingCount = calculateProcessingCounts(processingData ?? [], settings.kitchenAreaModeEnabled);
  const needed = calculateNeeded(processingCount, settings);
  const chosen = selectItemsFromWaiting(waitingData, needed, settings.kitchenAreaModeEnabled);
  return {
    ...chosen,
    shouldTransfer: chosen.mainKitchen.length + chosen.subKitchen.length > 0,
    metadata: { processingCount, needed },
  };
}

/** Plans which waiting lines fill the kitchen up to its target. Targets are units of work, not lines. */
export const AutoTransferCalculator = {
  calculate,
  emptyPlan,
  calculateProcessingCounts,
  calculateNeeded,
  selectItemsFromWaiting,
};
