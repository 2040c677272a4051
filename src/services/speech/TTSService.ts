import { storedRecord } from '@/stores/storedRecord';
import { useProcessPriorityStore } from '@/stores/useProcessPriorityStore';
import { useTTSStore } from '@/stores/useTTSStore';
import { withTimeout } from '@/utils/withTimeout';
import * as texts from './announcementTexts';
import type { CancelledDish, DishEntry, DishGroup, GroupBy, NewDishContext, SpokenGroup } from './announcementTexts';
import { GoogleTTS } from './GoogleTTS';
import { sleep } from './requestAudioBase64';
import { stopAllSoundEffects } from './soundEffects';

export type TtsSettings = {
  /** The master switch of spoken announcements. */
  enabled: boolean;
};

type SpeechTask = () => Promise<void>;

/** The same text is spoken again only after this many milliseconds. */
const REPEAT_AFTER = 2000;
/** After this many milliseconds the next task begins, even if the current one hasn't ended. */
const TASK_LIMIT = 600_000;

const stored = storedRecord<TtsSettings>('tts_settings', { enabled: true }, { tidy: ({ enabled }) => ({ enabled }) });

let lastTask: Promise<void> = Promise.resolve();
let activeTasks = 0;
let lastText = '';
let lastTextAt = 0;

function enqueue(task: SpeechTask): Promise<void> {
  activeTasks++;
  if (activeTasks === 1) {
    useTTSStore.getState().setIsSpeaking(true);
    stopAllSoundEffects();
  }
  lastTask = lastTask
    .then(() => withTimeout(TASK_LIMIT, task))
    .catch(() => {})
    .then(() => {
      activeTasks--;
      if (activeTasks === 0) useTTSStore.getState().setIsSpeaking(false);
    });
  return lastTask;
}

/** Queues a text behind all earlier ones. Resolves when it has been spoken; never rejects. */
async function speak(text: string): Promise<void> {
  if (!text.trim()) return;
  const since = Date.now() - lastTextAt;
  // The device's clock may have been set back.
  if (text === lastText && since >= 0 && since < REPEAT_AFTER) await sleep(REPEAT_AFTER - since);
  lastTextAt = Date.now();
  lastText = text;
  return enqueue(async () => {
    if (!(await stored.load()).enabled) return;
    await GoogleTTS.speak(text).catch(() => GoogleTTS.speak(text));
  });
}

const stars = () => useProcessPriorityStore.getState().priorityIds;

const formatNewDishes = (
  newDishes: readonly DishEntry[],
  context?: NewDishContext | null,
  waiting?: readonly DishEntry[] | null,
) => texts.formatNewDishes(newDishes, context, waiting, stars());

const formatRemindDishes = (
  groups: readonly SpokenGroup[],
  groupBy: GroupBy,
  currentGroupBy: GroupBy,
  kitchenAreaMode = false,
) => texts.formatRemindDishes(groups, groupBy, currentGroupBy, kitchenAreaMode, stars());

/** Says nothing if a record can't be put into words. */
async function speakText(build: () => string): Promise<void> {
  try {
    await speak(build());
  } catch {}
}

/** The kitchen's voice: speaks one text at a time, in the order of the calls. */
export const TTSService = {
  speak,
  isSpeaking: () => activeTasks > 0,
  getSettings: stored.load,
  updateSettings: async (fields: Partial<TtsSettings>): Promise<void> => {
    await stored.update(fields);
  },
  formatNewDishes,
  formatRemindDishes,
  formatCancelDish: texts.formatCancelDish,
  convertGroupsToDishGroups: texts.convertGroupsToDishGroups,
  regroupForTTS: texts.regroupForTTS,
  sortGroupsByPriority: <Group extends SpokenGroup | DishGroup>(groups: readonly Group[]) =>
    texts.sortGroupsByPriority(groups, stars()),
  formatDishGroupDishes: (dish: DishGroup, withWaiting?: number) =>
    texts.formatDishGroupDishes(dish, stars(), withWaiting),
  formatOrderGroup: (group: SpokenGroup) => texts.formatOrderGroup(group, stars()),
  formatRemindDishesLegacy: (groups: readonly SpokenGroup[], groupBy: GroupBy) =>
    texts.formatRemindDishesLegacy(groups, groupBy, stars()),
  speakRemindDishes: (...groups: Parameters<typeof formatRemindDishes>) =>
    speakText(() => formatRemindDishes(...groups)),
  speakCancelDish: (dish: CancelledDish) => speakText(() => texts.formatCancelDish(dish)),
};
