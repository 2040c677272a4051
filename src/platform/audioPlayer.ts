import { createAudioPlayer, setAudioModeAsync } from 'expo-audio';

/** A sound that is loading or loaded. Call `release` once when it is no longer needed; the rest does nothing then. */
export type Sound = {
  play: () => void;
  stop: () => Promise<void>;
  /** In seconds. */
  position: () => number;
  release: () => void;
};

/** Each is called once at most, and never before `loadSound` has returned. Stopping a sound is no end. */
export type SoundReports = {
  onLoad: (failure?: Error) => void;
  onEnd: (isPlayedThrough: boolean) => void;
};

/** Loads a file by its address, or a sound of the app, at full volume. */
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
  // A small file may be ready before anybody listens.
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

/** Sounds play although the phone is silenced. */
export const setPlaybackCategory = () => setAudioModeAsync({ playsInSilentMode: true });
