import { getEnvGoogleTTSConfig } from '@/services/apis/environment';
import { storedRecord } from '@/stores/storedRecord';
import { requestAudioBase64, sleep } from './requestAudioBase64';
import { ensureCacheDir, pruneCache, safeUnlink, synthesizeToFile } from './speechCache';
import { playFile, safeRelease, stop } from './speechPlayback';
import {
  GOOGLE_TTS_VOICES,
  hashKey,
  normalizeVoice,
  splitIntoChunks,
  toSpeakingRate,
  utf8ByteLength,
} from './speechText';

export type GoogleTtsSettings = {
  /** If false, `speak` makes no sound. People don't set this one, but the switch of `TTSService`. */
  enabled: boolean;
  voice: string;
  /** -1 slow, 0 normal, 1 fast. */
  speed: number;
};

const defaultSettings: Readonly<GoogleTtsSettings> = { enabled: true, voice: 'vi-VN-Standard-A', speed: 0 };

const stored = storedRecord<GoogleTtsSettings>('google_tts_settings', defaultSettings, {
  // Drops all other fields: an older version stored its key here.
  tidy: ({ enabled, voice, speed }) => ({ enabled, voice: normalizeVoice(voice), speed }),
});

/** The device's settings with the build's key, which is never stored. */
const loadSettings = async () => ({ ...(await stored.load()), apiKey: getEnvGoogleTTSConfig() });

/** Replaces the device's settings. */
const saveSettings = async (settings: GoogleTtsSettings): Promise<void> => {
  await stored.save(settings);
};

const updateSettings = async (fields: Partial<GoogleTtsSettings>): Promise<void> => {
  await stored.update(fields);
};

/** Speaks a text in the stored voice and speed unless others are given. Resolves when all of it has been played. */
async function speak(text: string, options: { voice?: string; speed?: number } = {}): Promise<void> {
  const { enabled, apiKey, ...settings } = await loadSettings();
  if (!enabled) return;
  if (!apiKey) throw new Error('API key not configured');
  const voice = normalizeVoice(options.voice ?? settings.voice);
  const speed = options.speed ?? settings.speed;
  for (const chunk of splitIntoChunks(text)) {
    const request = { text: chunk, voice, speed, apiKey };
    const file = await synthesizeToFile(request);
    try {
      await playFile(file);
    } catch {
      await playFile(await synthesizeToFile(request, true));
    }
  }
}

/** Turns Vietnamese text into speech through the cloud speech service, and caches the audio on the device. */
export const GoogleTTS = {
  GOOGLE_TTS_VOICES,
  speak,
  stop,
  defaultSettings,
  getSettings: loadSettings,
  loadSettings,
  saveSettings,
  updateSettings,
  normalizeVoice,
  toSpeakingRate,
  utf8ByteLength,
  splitIntoChunks,
  hashKey,
  ensureCacheDir,
  safeUnlink,
  pruneCache,
  requestAudioBase64,
  synthesizeToFile,
  playFile,
  safeRelease,
  sleep,
};
