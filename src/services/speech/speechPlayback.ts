/*
 * Plays one audio file at a time and settles the promise of `playFile` when the playback is over.
 * A sound becomes `currentSound` only once it has loaded; from then on `stop` or a later playback
 * can halt it. The load timer guards the time before that, and `watchProgress` the time after it.
 * The end of the sound, a failure and both guards all lead to `end`, which cleans up and settles
 * once.
 */
import { loadSound, type Sound } from '@/platform/audioPlayer';
import { AudioManager } from './AudioManager';
import { sleep } from './requestAudioBase64';

const LOAD_LIMIT = 15_000;
const STOP_LIMIT = 3000;
const LOOK_EVERY = 3000;
/** If two looks at the player are further apart than this, the timers were delayed: that doesn't count as a stall. */
const HELD_UP = 9000;
/**
 * The comparison is strict and looks are 3 s apart, so with punctual timers a stall is reported 15
 * s after the last progress seen.
 */
const STALLED = 12_000;

let currentSound: Sound | undefined;
const releasedSounds = new WeakSet<Sound>();

export function safeRelease(sound: Sound): void {
  if (releasedSounds.has(sound)) return;
  // Marked before the call, so a release that throws is not tried again.
  releasedSounds.add(sound);
  try {
    sound.release();
  } catch {}
}

async function halt(sound: Sound): Promise<void> {
  try {
    // A player that never confirms the stop delays the release by 3 seconds at most.
    await Promise.race([sound.stop(), sleep(STOP_LIMIT)]);
  } catch {}
  safeRelease(sound);
  // Another sound may have taken its place during the wait, and must stay current.
  if (currentSound === sound) currentSound = undefined;
}

/** Stops what is playing. Its `playFile` later rejects as stalled, and `speak` then plays the text again. */
export async function stop(): Promise<void> {
  if (currentSound) await halt(currentSound);
}

/** Plays a file to its end. */
export async function playFile(path: string): Promise<void> {
  await stop();
  await AudioManager.requestAudioFocus();
  const address = /^(file:\/\/|https?:|blob:)/.test(path) ? path : `file://${path}`;

  return new Promise<void>((resolve, reject) => {
    let sound: Sound | undefined;
    let isOver = false;
    let watch: ReturnType<typeof setInterval> | undefined;
    const end = (failure?: unknown) => {
      if (isOver) return;
      isOver = true;
      // `loadTimer` is declared further down, but nothing calls `end` before it is set.
      clearTimeout(loadTimer);
      clearInterval(watch);
      void AudioManager.abandonAudioFocus();
      if (sound) {
        if (currentSound === sound) currentSound = undefined;
        safeRelease(sound);
      }
      if (failure) reject(failure);
      else resolve();
    };

    const watchProgress = (playing: Sound) => {
      let lastLook = Date.now();
      let lastProgress = lastLook;
      // Below any real position, so the first look counts as progress even at position 0.
      let lastPosition = -1;
      watch = setInterval(() => {
        const now = Date.now();
        const isHeldUp = now - lastLook > HELD_UP;
        lastLook = now;
        if (isHeldUp) {
          // After a gap of, say, 60 s between looks, the stall is measured afresh from now.
          lastProgress = now;
        } else if (now - lastProgress > STALLED) {
          end(new Error('Google TTS playback stalled'));
        } else if (playing.position() > lastPosition + 0.05) {
          lastPosition = playing.position();
          lastProgress = now;
        }
      }, LOOK_EVERY);
    };

    const loadTimer = setTimeout(() => end(new Error('Google TTS load timeout')), LOAD_LIMIT);
    try {
      const loading = loadSound(address, {
        onLoad: (failure) => {
          // The load came after the time limit: the promise is already settled, so the sound must
          // not start.
          if (isOver) return safeRelease(loading);
          if (failure) return end(failure);
          // Another playback may have begun while this one was loading.
          if (currentSound) void halt(currentSound);
          currentSound = loading;
          clearTimeout(loadTimer);
          watchProgress(loading);
          loading.play();
        },
        onEnd: (isPlayedThrough) => end(isPlayedThrough ? undefined : new Error('Google TTS audio playback failed')),
      });
      sound = loading;
    } catch (failure) {
      end(failure);
    }
  });
}
