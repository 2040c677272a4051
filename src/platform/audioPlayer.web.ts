/*
 * Plays through the browser's audio element, whose handlers double as the state: `onloadeddata` is
 * set while the sound loads, `onended` until it has ended, failed or been released.
 */
import { Asset } from 'expo-asset';
import type { Sound, SoundReports } from './audioPlayer';

// Plays without expo-audio, which doesn't handle the promise of a browser's play(): it rejects whenever a sound is
// stopped early.
export function loadSound(source: string | number, { onLoad, onEnd }: SoundReports): Sound {
  const audio = new Audio(typeof source === 'string' ? source : Asset.fromModule(source).uri);
  const fail = () => {
    // Must be read before `silence` clears the handler.
    const isLoading = audio.onloadeddata !== null;
    silence();
    if (isLoading) onLoad(new Error(`Playback error (code ${audio.error?.code})`));
    else onEnd(false);
  };
  const silence = () => {
    audio.onloadeddata = audio.onended = audio.onerror = null;
  };
  audio.preload = 'auto';
  audio.onerror = fail;
  audio.onended = () => (silence(), onEnd(true));
  audio.onloadeddata = () => {
    audio.onloadeddata = null;
    onLoad();
  };
  return {
    play: () => {
      audio.play().catch((failure: Error) => {
        // Pausing early rejects with `AbortError`, which is no failure. Without `onended` the end
        // was already reported or the sound released, so nothing more is said.
        if (failure.name !== 'AbortError' && audio.onended) fail();
      });
    },
    stop: async () => audio.pause(),
    position: () => audio.currentTime,
    release: () => {
      silence();
      audio.pause();
      audio.removeAttribute('src');
    },
  };
}

export const setPlaybackCategory = async () => {};
