/*
 * Mirrors the settings service in memory: the defaults show until `load` or `update` puts in what
 * the service returns.
 */
import { create } from 'zustand';
import {
  DEFAULT_PROCESS_ASSISTANT_SETTINGS,
  type ProcessAssistantSettings,
  ProcessAssistantSettingsService,
} from './processAssistantSettings';

type ProcessAssistantSettingsState = ProcessAssistantSettings & {
  isLoading: boolean;
  isInitialized: boolean;
  /** Loads the settings from the device, once. */
  load: () => Promise<void>;
  update: (fields: Partial<ProcessAssistantSettings>) => Promise<void>;
};

export const useProcessAssistantSettingsStore = create<ProcessAssistantSettingsState>()((set, get) => ({
  ...DEFAULT_PROCESS_ASSISTANT_SETTINGS,
  isLoading: false,
  isInitialized: false,
  load: async () => {
    // A call made during a load returns at once, without waiting for the settings to arrive.
    if (get().isLoading || get().isInitialized) return;
    set({ isLoading: true });
    set({ ...(await ProcessAssistantSettingsService.load()), isLoading: false, isInitialized: true });
  },
  // Also counts as initialized, so a later `load` does nothing.
  update: async (fields) =>
    set({ ...(await ProcessAssistantSettingsService.update(fields)), isLoading: false, isInitialized: true }),
}));
