/*
 * Shows the reason card as a route and answers by a device event, since a screen has no callback
 * to its opener. The dish comes from the route parameters.
 */
import { router, useLocalSearchParams } from 'expo-router';
import { DeviceEventEmitter } from 'react-native';
import { CANCEL_EVENTS } from '@/features/orders/cancel/cancelReasons';
import { showToast } from '@/platform/toast';
import { fromRouteParam } from '@/utils/routeParams';
import { CancelReasonCard } from './CancelReasonCard';
import { useCancelReason } from '@/features/orders/cancel/useCancelReason';

type Line = { id?: number | string; statusId?: number; type?: string; name?: string | null };
type Params = { processProduct?: string; processProductId?: string; currentStatusId?: string; type?: string };

const back = () => {
  if (router.canGoBack()) router.back();
};

/** Asks why a dish is cancelled, as a screen of its own. Emits the answer as an event. */
export function ProcessProductCancelReasonPopup() {
  const params = useLocalSearchParams<Params>();
  // Without a readable dish the line is empty, and the separate parameters below fill the answer.
  const line = fromRouteParam<Line>(params.processProduct) ?? {};
  const choice = useCancelReason();

  const confirm = () => {
    const { reason } = choice;
    if (reason === null) return showToast({ type: 'danger', message: 'Vui lòng chọn lí do' });
    back();
    // An id or status of 0 also falls back to the route parameter, which is text: 12 may arrive as
    // '12'.
    const answer = {
      processProductId: line.id || params.processProductId,
      currentStatusId: line.statusId || params.currentStatusId,
      reasonCancel: reason,
      type: line.type || params.type,
    };
    // Going back starts first. The timer isn't tied to the screen, so the event is still sent
    // after it has closed.
    setTimeout(() => DeviceEventEmitter.emit(CANCEL_EVENTS.PROCESS_PRODUCT_CANCEL, answer), 100);
  };
  return <CancelReasonCard productName={line.name ?? ''} choice={choice} onBack={back} onConfirm={confirm} />;
}
