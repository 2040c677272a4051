import { PROCESS_PRODUCT_GROUPBY } from '@/utils/orders/orderConstants';
import { storedRecord } from './storedRecord';

type GroupBy = (typeof PROCESS_PRODUCT_GROUPBY)[keyof typeof PROCESS_PRODUCT_GROUPBY]['id'];

/** The kitchen assistant's settings on this device. */
export type ProcessAssistantSettings = {
  /** Dishes in preparation are announced again automatically. */
  autoRemindEnabled: boolean;
  autoRemindIntervalMinutes: number;
  /** Waiting dishes move into preparation automatically, up to this many portions. */
  autoTransferEnabled: boolean;
  autoTransferThreshold: number;
  /** Main and sub kitchen are handled separately. */
  kitchenAreaModeEnabled: boolean;
  autoTransferThresholdMainKitchen: number;
  autoTransferThresholdSubKitchen: number;
  /** How the kitchen lists are grouped. */
  groupBy: GroupBy;
  /** How announcements are grouped. */
  ttsMode: GroupBy;
  /** Slow, normal, fast. */
  ttsSpeed: '-1' | '0' | '1';
  ttsVoice: string;
  /** A finished dish disappears at once and is reported to the server later. */
  quickCompleteEnabled: boolean;
  /** A new dish makes a sound. */
  notifyNewDishEnabled: boolean;
};

export const MAX_TRANSFER_THRESHOLD = 15;
export const MAX_TRANSFER_THRESHOLD_MAIN_KITCHEN = 15;
export const MAX_TRANSFER_THRESHOLD_SUB_KITCHEN = 10;

export const DEFAULT_PROCESS_ASSISTANT_SETTINGS: Readonly<ProcessAssistantSettings> = {
  autoRemindEnabled: false,
  autoRemindIntervalMinutes: 2,
  autoTransferEnabled: false,
  autoTransferThreshold: 10,
  kitchenAreaModeEnabled: false,
  autoTransferThresholdMainKitchen: 10,
  autoTransferThresholdSubKitchen: 10,
  groupBy: PROCESS_PRODUCT_GROUPBY.byOrder.id,
  ttsMode: PROCESS_PRODUCT_GROUPBY.byOrder.id,
  ttsSpeed: '0',
  ttsVoice: 'vi-VN-Standard-A',
  quickCompleteEnabled: false,
  notifyNewDishEnabled: true,
};

// Settings read within this many milliseconds are used again: every push about a new dish asks for them.
const FRESH_FOR = 3000;

export const ProcessAssistantSettingsService = storedRecord<ProcessAssistantSettings>(
  'process_assistant_settings_v1',
  DEFAULT_PROCESS_ASSISTANT_SETTINGS,
  { freshFor: FRESH_FOR },
);
