/*
 * Converts the stored settings to an editable form and back. Numbers are texts in between, so that
 * a field may be empty or half typed while it is edited. Their defaults and limits are applied
 * only on the way back. Neither direction carries the grouping, so the result isn't a complete
 * settings object.
 */
import {
  DEFAULT_PROCESS_ASSISTANT_SETTINGS as defaults,
  MAX_TRANSFER_THRESHOLD,
  MAX_TRANSFER_THRESHOLD_MAIN_KITCHEN,
  MAX_TRANSFER_THRESHOLD_SUB_KITCHEN,
  type ProcessAssistantSettings,
} from '@/stores/processAssistantSettings';

type NumberField =
  | 'autoRemindIntervalMinutes'
  | 'autoTransferThreshold'
  | 'autoTransferThresholdMainKitchen'
  | 'autoTransferThresholdSubKitchen';

/** The settings as edited, with numbers as texts. `groupBy` is missing: it is chosen in the queue. */
export type KitchenSettingsForm = Omit<ProcessAssistantSettings, NumberField | 'groupBy'> & Record<NumberField, string>;

export const NUMBER_LIMITS: Readonly<Record<NumberField, { min: number; max: number }>> = {
  autoRemindIntervalMinutes: { min: 2, max: Infinity },
  autoTransferThreshold: { min: 1, max: MAX_TRANSFER_THRESHOLD },
  autoTransferThresholdMainKitchen: { min: 1, max: MAX_TRANSFER_THRESHOLD_MAIN_KITCHEN },
  autoTransferThresholdSubKitchen: { min: 1, max: MAX_TRANSFER_THRESHOLD_SUB_KITCHEN },
};

/**
 * `||` also replaces an empty speed or voice, while `??` keeps a stored false: notifications count
 * as on if unset, but stay off once switched off.
 */
export const toKitchenSettingsForm = (settings: ProcessAssistantSettings): KitchenSettingsForm => ({
  autoRemindEnabled: settings.autoRemindEnabled,
  autoRemindIntervalMinutes: String(settings.autoRemindIntervalMinutes),
  ttsMode: settings.ttsMode,
  ttsSpeed: settings.ttsSpeed || defaults.ttsSpeed,
  ttsVoice: settings.ttsVoice || defaults.ttsVoice,
  kitchenAreaModeEnabled: settings.kitchenAreaModeEnabled,
  quickCompleteEnabled: settings.quickCompleteEnabled ?? false,
  notifyNewDishEnabled: settings.notifyNewDishEnabled ?? true,
  // Quick completion and automatic transfer exclude each other.
  autoTransferEnabled: !!settings.autoTransferEnabled && !settings.quickCompleteEnabled,
  autoTransferThreshold: String(settings.autoTransferThreshold),
  autoTransferThresholdMainKitchen: String(settings.autoTransferThresholdMainKitchen),
  autoTransferThresholdSubKitchen: String(settings.autoTransferThresholdSubKitchen),
});

/** A text without a number, or with 0, stands for the default. */
function readNumber(field: NumberField, text: string): number {
  // The default is filled in before clamping, so the limits bind it too. parseInt stops at the
  // first character that isn't a digit: "12.9" becomes 12.
  const { min, max } = NUMBER_LIMITS[field];
  return Math.min(max, Math.max(min, parseInt(text, 10) || defaults[field]));
}

/**
 * The spread has to come first, as the numbers below replace its texts. The switches pass
 * unchanged, so their exclusion must already hold in the form.
 */
export const fromKitchenSettingsForm = (form: KitchenSettingsForm): Omit<ProcessAssistantSettings, 'groupBy'> => ({
  ...form,
  autoRemindIntervalMinutes: readNumber('autoRemindIntervalMinutes', form.autoRemindIntervalMinutes),
  autoTransferThreshold: readNumber('autoTransferThreshold', form.autoTransferThreshold),
  autoTransferThresholdMainKitchen: readNumber(
    'autoTransferThresholdMainKitchen',
    form.autoTransferThresholdMainKitchen,
  ),
  autoTransferThresholdSubKitchen: readNumber('autoTransferThresholdSubKitchen', form.autoTransferThresholdSubKitchen),
});
