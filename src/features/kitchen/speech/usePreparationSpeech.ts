/*
 * Speaks the kitchen's dishes in two ways: new ones shortly after the list changes, and the
 * unfinished list as a reminder. A tap and the countdown both start a reminder through
 * `handleManualRemind`, which notes the time and refetches; an effect then waits for a list at
 * least as new as that time before `remind` reads it out. The `announced` record is shared, so
 * that lines read in a reminder are marked for the announcements too. Ending a reminder, by
 * reading or by giving up, restarts the countdown.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { orderQueryKeys } from '@/features/orders/data/orderQueryKeys';
import { showToast } from '@/platform/toast';
import { queryClient } from '@/services/query/queryClient';
import { TTSService } from '@/services/speech/TTSService';
import { useLocalDoneItemsStore } from '@/stores/useLocalDoneItemsStore';
import { useProcessAssistantSettingsStore } from '@/stores/useProcessAssistantSettingsStore';
import { useProcessSelectionStore } from '@/stores/useProcessSelectionStore';
import { PROCESS_PRODUCT_GROUPBY, PROCESS_PRODUCT_STATUS } from '@/utils/orders/orderConstants';
import { twoDigits } from '@/utils/twoDigits';
import { createAnnouncedLines } from './announcedLines';
import { getIsKitchenEnabled, useIsKitchenEnabled } from '../data/kitchenMode';
import { groupProcessProducts } from '../data/processProducts';
import { composeNewDishes } from './newDishText';
import { sumUnits } from '../lines/productUnits';
import type { ProcessProductQuery } from '../data/useProcessProductQueries';

/**
 * In milliseconds. A list that changes again within this time restarts the wait, so quick
 * successive changes lead to one announcement.
 */
const ANNOUNCED_AFTER = 500;
/**
 * In milliseconds, counted from the last change that the reminder effect depends on, not strictly
 * from the request.
 */
const REMINDER_LIMIT = 30_000;
/**
 * In minutes. A stored setting of 0 or 1 therefore still gives a countdown of two minutes.
 */
const SHORTEST_INTERVAL = 2;

/**
 * Taken once when the module loads, so the store must not replace this function later.
 */
const { isItemPicked } = useProcessSelectionStore.getState();
/**
 * Only used to look into the query cache, which neither fetches the waiting list nor rerenders
 * when it changes.
 */
const waitingList = orderQueryKeys.processProductList(PROCESS_PRODUCT_STATUS.waitingForProcessing.id);
const noCountdown = { interval: 0, remaining: 0 };

/**
 * Rounds to whole seconds before splitting: 89,600 ms become 90 s and give 1:30. An overdue,
 * negative rest counts as zero.
 */
function countdownText(remaining: number): string {
  const seconds = Math.max(0, Math.round(remaining / 1000));
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`;
}

/** Announces dishes that enter preparation, and reads out all that are in preparation, on request or at intervals. */
export function usePreparationSpeech(
  query: Pick<ProcessProductQuery, 'data' | 'dataUpdatedAt' | 'error' | 'isFetching' | 'isLoading' | 'refetch'>,
) {
  const { data, dataUpdatedAt, error, isFetching, isLoading, refetch } = query;
  const ttsMode = useProcessAssistantSettingsStore((state) => state.ttsMode);
  const kitchenAreaModeEnabled = useProcessAssistantSettingsStore((state) => state.kitchenAreaModeEnabled);
  const autoRemindEnabled = useProcessAssistantSettingsStore((state) => state.autoRemindEnabled);
  // Needed only to restart the countdown effect when it changes; the interval itself is computed
  // from the store's current state.
  const autoRemindIntervalMinutes = useProcessAssistantSettingsStore((state) => state.autoRemindIntervalMinutes);
  const isKitchenEnabled = useIsKitchenEnabled();
  const pickedIds = useProcessSelectionStore((state) => state.listPickIds);

  // One mutable record for as long as the hook is mounted. Changes inside it don't cause a
  // rerender.
  const [announced] = useState(createAnnouncedLines);
  /** When the pending reminder was requested. The ref changes at once and blocks a second tap; the state rerenders. */
  const pending = useRef<number | null>(null);
  const [requestedAt, setRequestedAt] = useState<number | null>(null);
  // The time in epoch milliseconds at which the next reminder is due; 0 means that no countdown is
  // running.
  const deadline = useRef(0);
  const [countdown, setCountdown] = useState(noCountdown);
  const isReminding = requestedAt !== null;

  const resetAutoRemindCountdown = () => {
    const settings = useProcessAssistantSettingsStore.getState();
    // `|| 0` catches a missing or NaN setting, which would otherwise make the maximum NaN. With 5
    // minutes the interval becomes 300,000 ms.
    const minutes = Math.max(SHORTEST_INTERVAL, settings.autoRemindIntervalMinutes || 0);
    const interval = settings.autoRemindEnabled ? minutes * 60_000 : 0;
    // With reminders turned off the interval is 0, and `&&` passes that 0 on as the "not running"
    // mark.
    deadline.current = interval && Date.now() + interval;
    setCountdown({ interval, remaining: interval });
  };

  const handleManualRemind = () => {
    if (getIsKitchenEnabled() || pending.current !== null) return;
    // Noted before the refetch starts, because the answer's `dataUpdatedAt` is compared with it.
    pending.current = Date.now();
    setRequestedAt(pending.current);
    void refetch();
    resetAutoRemindCountdown();
  };

  const endReminder = () => {
    pending.current = null;
    setRequestedAt(null);
    resetAutoRemindCountdown();
  };

  // New dishes

  const announce = useEffectEvent(() => {
    const groups = data ?? [];
    const newLines = announced.takeNew(
      groups.flatMap(({ products }) => products),
      {
        isPicked: isItemPicked,
        doneIds: useLocalDoneItemsStore.getState().pendingIds,
        waiting: groupProcessProducts(queryClient.getQueryData(waitingList), PROCESS_PRODUCT_GROUPBY.byOrder).flatMap(
          ({ products }) => products,
        ),
        isReminding: pending.current !== null,
      },
    );
    // Checked only after `takeNew`, so the record gets to see each list even while kitchen mode
    // keeps this hook silent.
    if (!newLines.length || isKitchenEnabled) return;
    const text = composeNewDishes(groups, newLines, isItemPicked, ttsMode);
    if (text) void TTSService.speak(text);
  });
  const hasList = !!data && !isLoading;
  useEffect(() => {
    if (!hasList) return;
    // Take in the first list without delay: dishes that follow right after it are already new.
    const timer = setTimeout(() => announce(), announced.isPrimed() ? ANNOUNCED_AFTER : 0);
    return () => clearTimeout(timer);
    // `isReminding`: dishes that came during a reminder that was given up still have to be announced.
  }, [data, hasList, ttsMode, isKitchenEnabled, isReminding, announced]);

  // Reminders

  const remind = useEffectEvent(() => {
    if (error) {
      showToast({ type: 'danger', message: 'Không thể tải danh sách món' });
      return endReminder();
    }
    // Compared as strings, because a Set treats 5 and "5" as different ids.
    const done = new Set(useLocalDoneItemsStore.getState().pendingIds.map(String));
    const groups = (data ?? [])
      .map((group) => {
        const products = group.products.filter(({ id }) => !isItemPicked(id) && !done.has(String(id)));
        // Both properties get the filtered list, so neither still holds picked or finished dishes.
        return { ...group, products, order_details: products };
      })
      .filter(({ products }) => products.length > 0);
    if (groups.length) {
      void TTSService.speakRemindDishes(groups, ttsMode, ttsMode, kitchenAreaModeEnabled);
      // With kitchen areas turned on, lines without an area aren't read out.
      const isSpoken = (area?: number) => !kitchenAreaModeEnabled || area === 1 || area === 2;
      const lines = groups.flatMap(({ products }) => products);
      announced.mark(lines.filter(({ kitchenArea }) => isSpoken(kitchenArea)).map(({ id }) => id));
    } else showToast({ type: 'info', message: 'Không còn món nào để nhắc' });
    // The speech isn't awaited: the button is free again and the countdown restarts while the
    // reading may still go on.
    endReminder();
  });
  const giveUp = useEffectEvent(endReminder);
  useEffect(() => {
    if (requestedAt === null) return;
    // Read out only a list that was fetched after the request.
    const isReady = !isFetching && !isLoading && dataUpdatedAt >= requestedAt;
    // For a request at 10,000, a list from 9,000 keeps waiting, while one from 10,400 is read at
    // once when no fetch is running.
    const timer = setTimeout(() => (isReady ? remind() : giveUp()), isReady ? 0 : REMINDER_LIMIT);
    return () => clearTimeout(timer);
  }, [requestedAt, data, dataUpdatedAt, isFetching, isLoading, ttsMode, kitchenAreaModeEnabled]);

  // The countdown to the next reminder

  const restart = useEffectEvent(resetAutoRemindCountdown);
  const tick = useEffectEvent(() => {
    if (!deadline.current) return;
    const remaining = deadline.current - Date.now();
    // While speech is running the deadline stays in the past, so each tick tries again until the
    // voice is free.
    if (remaining > 0) setCountdown(({ interval }) => ({ interval, remaining }));
    // On a busy evening a reminder takes longer than the interval: further ones would queue up, and read out dishes
    // that have long been served.
    else if (!TTSService.isSpeaking()) handleManualRemind();
  });
  const isCounting = autoRemindEnabled && !isKitchenEnabled;
  useEffect(() => {
    if (!isCounting) return;
    const beginning = setTimeout(() => restart(), 0);
    const timer = setInterval(() => tick(), 1000);
    // Clearing the deadline also makes `tick` do nothing, and the display drops the old countdown.
    return () => {
      clearTimeout(beginning);
      clearInterval(timer);
      deadline.current = 0;
      setCountdown(noCountdown);
    };
  }, [isCounting, autoRemindIntervalMinutes]);

  // With an interval of 300,000 and 75,000 remaining, the elapsed ratio is 0.75 and the label
  // 1:15.
  const { interval, remaining } = countdown;
  const lines = (data ?? []).flatMap(({ products }) => products);
  const displayProcessingCount = Math.round(sumUnits(lines.filter(({ id }) => !pickedIds[id])));
  return {
    pendingRemindSource: isReminding ? ('manual' as const) : null,
    handleManualRemind,
    resetAutoRemindCountdown,
    elapsedRatio: autoRemindEnabled && interval ? Math.min(1, Math.max(0, 1 - remaining / interval)) : 0,
    countdownLabel: autoRemindEnabled && remaining > 0 ? countdownText(remaining) : null,
    remindButtonLabel: isReminding
      ? 'Đang chuẩn bị...'
      : `Nhắc món${displayProcessingCount > 0 ? ` (${displayProcessingCount})` : ''}`,
    displayProcessingCount,
  };
}
