/*
 * Checks when a sound effect is started, refused or replaced, using a fake player whose `sounds`
 * log what was done to them. The tested module keeps its current effect and the times of accepted
 * effects from one test to the next, so `beforeEach` has to neutralise both.
 */
import { audioPlayer, sounds } from '../../../test/fakeSounds';
import { playSoundEffect, stopAllSoundEffects } from './soundEffects';

jest.mock('@/platform/audioPlayer', () => jest.requireActual('../../../test/fakeSounds').audioPlayer);

const settle = () => jest.advanceTimersByTimeAsync(0);
beforeEach(async () => {
  // A minute later than the previous test's clock, so that its effects no longer count as recent.
  jest.useFakeTimers({ now: Date.now() + 60_000 });
  stopAllSoundEffects();
  await settle();
  sounds.length = 0;
  audioPlayer.onSound = (sound) => sound.onLoad();
});

test('the same effect is not repeated within 1200 ms, with or without “.mp3”', async () => {
  playSoundEffect('new_request_process');
  jest.advanceTimersByTime(1199);
  playSoundEffect('new_request_process.mp3');
  expect(sounds).toHaveLength(1);
  // The refused call at 1199 ms didn't restart the interval: 1200 ms after the accepted one is
  // enough.
  jest.advanceTimersByTime(1);
  playSoundEffect('new_request_process.mp3');
  expect(sounds).toHaveLength(2);
});

test('a new effect stops the one that is playing', async () => {
  playSoundEffect('shotgun');
  await settle();
  playSoundEffect('default_sound');
  await settle();
  stopAllSoundEffects();
  stopAllSoundEffects();
  await settle();
  expect(sounds.map(({ log }) => log)).toEqual(Array(2).fill(['play', 'stop', 'release']));
});

test('an effect stopped while it loads is never played', async () => {
  playSoundEffect('shotgun');
  stopAllSoundEffects();
  await settle();
  expect(sounds[0]!.log).not.toContain('play');
});

test('an unknown name plays nothing', () => {
  // Only the first “.mp3” is cut off, and a `Map` has no inherited entry for `constructor`.
  for (const name of ['constructor', 'shotgun.mp3.mp3', '', undefined, null]) playSoundEffect(name);
  expect(sounds).toHaveLength(0);
});
