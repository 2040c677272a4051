import type { Sound, SoundReports } from '@/platform/audioPlayer';

/** A sound of the fake player. The test decides when it has loaded and ended. */
type FakeSound = SoundReports & { source: string | number; log: string[]; at: number; sound: Sound };
export const sounds: FakeSound[] = [];

/** Stands in for `@/platform/audioPlayer`. */
export const audioPlayer = {
  /** Called for each sound; by default every sound loads and plays through at once. */
  onSound: undefined as ((sound: FakeSound) => void) | undefined,
  loadSound: (source: string | number, reports: SoundReports): Sound => {
    const log: string[] = [];
    const fake: FakeSound = {
      ...reports,
      source,
      log,
      at: 0,
      sound: {
        play: () => void log.push('play'),
        stop: async () => void log.push('stop'),
        position: () => fake.at,
        release: () => void log.push('release'),
      },
    };
    sounds.push(fake);
    void Promise.resolve().then(() => {
      if (audioPlayer.onSound) return audioPlayer.onSound(fake);
      fake.onLoad();
      fake.onEnd(true);
    });
    return fake.sound;
  },
  setPlaybackCategory: async () => {},
};
