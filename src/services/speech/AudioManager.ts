/** Surrounds every playback; the platform's player looks after the audio focus itself. */
export const AudioManager = {
  requestAudioFocus: async (): Promise<void> => {},
  abandonAudioFocus: async (): Promise<void> => {},
};
