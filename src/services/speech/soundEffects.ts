import { loadSound, setPlaybackCategory, type Sound } from '@/platform/audioPlayer';

/** The sounds that a notification can name. */
export const SOUND_EFFECTS = {
  default: 'default_sound',
  shotgun: 'shotgun',
  newRequestProcess: 'new_request_process',
} as const;

const files = new Map<string, number>([
  [SOUND_EFFECTS.default, require('../../../assets/sounds/default_sound.mp3')],
  [SOUND_EFFECTS.shotgun, require('../../../assets/sounds/shotgun.mp3')],
  [SOUND_EFFECTS.newRequestProcess, require('../../../assets/sounds/new_request_process.mp3')],
]);

/** The same effect is played again only after this many milliseconds. */
const REPEAT_AFTER = 1200;

let currentEffect: Sound | undefined;
const lastAccepted = new Map<string, number>();

function release(sound: Sound | undefined): void {
  if (sound && sound === currentEffect) currentEffect = undefined;
  try {
    sound?.release();
  } catch {}
}

export function stopAllSoundEffects(): void {
  const sound = currentEffect;
  currentEffect = undefined;
  if (!sound) return;
  const done = () => release(sound);
  try {
    sound.stop().then(done, done);
  } catch {
    done();
  }
}

function play(file: number): void {
  stopAllSoundEffects();
  setPlaybackCategory().catch(() => {});
  const sound: Sound = loadSound(file, {
    onLoad: (failure) => {
      if (failure || sound !== currentEffect) return release(sound);
      try {
        sound.play();
      } catch {
        release(sound);
      }
    },
    onEnd: () => release(sound),
  });
  currentEffect = sound;
}

/** Plays an effect by its name, with or without ".mp3", in place of the one that is playing. */
export function playSoundEffect(name?: string | null): void {
  if (!name) return;
  const effect = name.replace('.mp3', '');
  const now = Date.now();
  const since = now - (lastAccepted.get(effect) ?? 0);
  // The device's clock may have been set back.
  if (since >= 0 && since < REPEAT_AFTER) return;
  lastAccepted.set(effect, now);
  const file = files.get(effect);
  if (file === undefined) return;
  try {
    play(file);
  } catch {}
}
