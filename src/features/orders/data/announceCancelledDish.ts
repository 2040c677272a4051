import { TTSService } from '@/services/speech/TTSService';
import type { FoundKitchenLine } from './kitchenGroups';

/** The names that the app's own groups have for the same fields. */
type Regrouped = { detail: { name?: string; unit?: string }; group?: { orderType?: number } | null };

/** Starts to read a cancelled dish aloud, without waiting for the end. */
export function announceCancelledDish(
  found: (Partial<FoundKitchenLine> & Partial<Regrouped>) | null | undefined,
): boolean {
  if (!found?.detail) return false;
  const { detail, group } = found;
  void TTSService.speakCancelDish({
    name: detail.product_name || detail.name,
    kitchenName: detail.kitchen_name,
    quantity: detail.quantity,
    unit: detail.product_unit_name || detail.unit,
    tables: group?.tables,
    order_type: group?.order_type,
    orderType: group?.orderType,
  });
  return true;
}
