/** Called before and after every playback. Does nothing: the platform's player handles the audio focus itself. */
export const AudioManager = {
  requestAudioFocus: async (): Promise<void> => {},
  abandonAudioFocus: async (): Promise<void> => {},
};
