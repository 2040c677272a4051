import { create } from 'zustand';

/** What the screens show of the spoken announcements. */
type TtsState = {
  /** The master switch as the settings screen shows it. */
  enabled: boolean;
  isSpeaking: boolean;
  loading: boolean;
  error: string | null;
  setEnabled: (enabled: boolean) => void;
  setIsSpeaking: (isSpeaking: boolean) => void;
  setLoading: (loading: boolean) => void;
  setError: (error: string | null) => void;
};

export const useTTSStore = create<TtsState>()((set) => ({
  enabled: true,
  isSpeaking: false,
  loading: false,
  error: null,
  setEnabled: (enabled) => set({ enabled }),
  setIsSpeaking: (isSpeaking) => set({ isSpeaking }),
  setLoading: (loading) => set({ loading }),
  setError: (error) => set({ error }),
}));
