import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** A loading or loaded sound. Call `release` when it is no longer needed; the other functions then do nothing. */
export type Sound = {
  play: () => void;
  stop: () => Promise<void>;
  /** In seconds. */
  position: () => number;
  release: () => void;
};

/** Each is called at most once, and never before `loadSound` has returned. Stopping a sound doesn't call `onEnd`. */
export type SoundReports = {
  onLoad: (failure?: Error) => void;
  onEnd: (isPlayedThrough: boolean) => void;
};

/** Loads a sound from an address or from the app's assets, to be played at full volume. */
export function loadSound(source: string | number, { onLoad, onEnd }: SoundReports): Sound {
  const player = createAudioPlayer(source);
  let state: 'loading' | 'loaded' | 'ended' | 'released' = 'loading';
  const loaded = (failure?: Error) => {
    if (state !== 'loading') return;
    state = failure ? 'ended' : 'loaded';
    onLoad(failure);
  };
  const ended = (isPlayedThrough: boolean) => {
    if (state !== 'loaded') return;
    state = 'ended';
    onEnd(isPlayedThrough);
  };

  player.volume = 1;
  player.addListener('playbackStatusUpdate', ({ isLoaded, didJustFinish, error }) => {
    if (error && state === 'loading') loaded(new Error(error));
    else if (error) ended(false);
    else if (isLoaded) loaded();
    if (didJustFinish) ended(true);
  });
  // A small file may have loaded before the listener was added.
  void Promise.resolve().then(() => state === 'loading' && player.isLoaded && loaded());

  return {
    play: () => state === 'loaded' && player.play(),
    stop: async () => {
      if (state !== 'released') player.pause();
    },
    position: () => (state === 'released' ? 0 : player.currentTime),
    release: () => {
      if (state === 'released') return;
      state = 'released';
      player.remove();
      player.release();
    },
  };
}

/** Lets sounds play even if the phone is set to silent. */
export const setPlaybackCategory = () => setAudioModeAsync({ playsInSilentMode: true });
