/*
 * Turns pushes into changes on the device: lists are fetched again, cancelled dishes removed,
 * toasts shown, sounds played and screens opened. For a push that arrives while the app is open,
 * foregroundReaction only decides what should happen, and the code here carries it out. A tapped
 * push goes through openedByPush to open, which the toast about a transfer mismatch uses too. The
 * token is read anew at each push and tap, since the callbacks outlive a sign-in.
 */
import type { QueryClient } from '@tanstack/react-query';
import { router, type Href } from 'expo-router';
import { getIsKitchenEnabled } from '@/features/kitchen/data/kitchenMode';
import { consumeLocalStatusChange } from '@/features/kitchen/data/localStatusChanges';
import { announceCancelledDish } from '@/features/orders/data/announceCancelledDish';
import { findCookedLinesInCache, removeIdsFromProcessProductCache } from '@/features/orders/data/kitchenListCache';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { takeVanishedLines } from '@/features/orders/data/vanishedLines';
import { reportError } from '@/platform/crashReporter';
import { showToast } from '@/platform/toast';
import type { PushListeners } from '@/services/push/oneSignalService';
import type { NotificationData, PushNotification } from '@/services/push/pushNotification';
import { refetchSilently } from '@/services/query/silentRefetch';
import { playSoundEffect, SOUND_EFFECTS } from '@/services/speech/soundEffects';
import { TTSService } from '@/services/speech/TTSService';
import { ProcessAssistantSettingsService } from '@/stores/processAssistantSettings';
import { foregroundReaction } from './foregroundReaction';
import { openedByPush, transferMismatch, type PushOpening } from './openedByPush';
import { keysForHrmPush } from './keysForHrmPush';
import { refetchHandovers } from './refetchHandovers';
import { scheduleRefetch } from './scheduleRefetch';

export type PushCallbackContext = {
  queryClient: QueryClient;
  /** The token at the time of the call; null if nobody is signed in. */
  getAccessToken: () => string | null;
  getNotificationData: (notification: PushNotification) => NotificationData;
};

/** Plays the sound that a push names, unless the kitchen's voice is speaking. */
async function playPushSound(sound: string): Promise<void> {
  if (TTSService.isSpeaking()) return;
  if (sound.replace('.mp3', '') === SOUND_EFFECTS.newRequestProcess) {
    const { notifyNewDishEnabled } = await ProcessAssistantSettingsService.load();
    // Speech may have begun while the settings were loading, so this is asked a second time.
    if (!notifyNewDishEnabled || TTSService.isSpeaking()) return;
  }
  playSoundEffect(sound);
}

/** Handles pushes that arrive while the app is open, and pushes that were tapped. */
export function createDefaultOneSignalCallbacks({
  queryClient,
  getAccessToken,
  getNotificationData,
}: PushCallbackContext): Required<PushListeners> {
  function open({ invalidate, routes }: PushOpening): void {
    // The queries are marked as outdated before any screen opens, so that the new screens don't
    // rely on old data. Several routes are pushed in order, which leaves the last one on top.
    for (const queryKey of invalidate) void queryClient.invalidateQueries({ queryKey });
    for (const route of routes) router.push(route as Href);
  }

  async function onForegroundNotification(notification: PushNotification): Promise<void> {
    if (!getAccessToken()) return;
    // Ask only once per push: a change made on this device is used up by the first question about
    // it.
    const reaction = foregroundReaction(notification, getNotificationData(notification), {
      isKitchenMode: getIsKitchenEnabled(),
      takeOwnChange: consumeLocalStatusChange,
      findLines: (lineId, status) => findCookedLinesInCache(lineId, status, queryClient),
      takeVanishedLines,
    });
    if (!reaction) return;
    const { handoverConfirmed, orderId, refetch, cancelled = [], message, description, sound } = reaction;
    if (handoverConfirmed) refetchHandovers(queryClient);
    for (const queryKey of keysForHrmPush(notification.additionalData?.velm))
      void refetchSilently(queryClient, queryKey);
    for (const { status, found, isSpoken } of cancelled) {
      if (isSpoken) announceCancelledDish(found);
      removeIdsFromProcessProductCache([found.detail.id], status, queryClient);
    }
    // Compared with undefined, so that an id of 0 would still count.
    if (orderId !== undefined) void refetchSilently(queryClient, orderQueryKeys.orderDetail(orderId));
    for (const status of refetch) scheduleRefetch(queryClient, orderQueryKeys.processProductList(status));
    // Only a mismatch makes the toast pressable. The press checks the token again, because the
    // person may sign out during the five seconds it is shown.
    const mismatch = transferMismatch(notification);
    showToast({
      type: 'success',
      message,
      description,
      duration: 5000,
      isNews: true,
      onPress: mismatch ? () => void (getAccessToken() && open(mismatch)) : undefined,
    });
    // This comes last, so that loading the settings delays neither the toast nor the lists.
    if (sound) await playPushSound(sound);
  }

  return {
    // Nobody awaits the listener, so a rejection has to be caught here.
    onForegroundNotification: (notification) => void onForegroundNotification(notification).catch(reportError),
    onNotificationClick: (notification) => open(openedByPush(notification, !!getAccessToken())),
  };
}
