// Makes the sound effects from the notes below: node script/makeSounds.mjs (needs ffmpeg). The MP3 files are committed.
import { execFileSync } from 'node:child_process';
import { dirname, join } from 'node:path';
import { fileURLToPath } from 'node:url';

const folder = join(dirname(fileURLToPath(import.meta.url)), '../assets/sounds');
const rate = 44100;

/** A struck bar: its overtones fade faster than its fundamental tone. */
const bar = (frequency, fade) => (t) =>
  [
    [1, 1],
    [2, 0.35],
    [3.93, 0.3],
    [9.2, 0.06],
  ].reduce(
    (sum, [overtone, strength]) =>
      sum + strength * Math.exp((-t * fade * (1 + overtone)) / 2) * Math.sin(2 * Math.PI * frequency * overtone * t),
    0,
  );

/** A dull knock with a sharp beginning. */
const stroke = () => {
  let seed = 7;
  let last = 0;
  return (t) => {
    seed = (seed * 16807) % 2147483647;
    last += 0.45 * ((seed / 2147483647) * 2 - 1 - last);
    return (
      1.6 * last * Math.exp(-t * 28) +
      Math.exp(-t * 16) * Math.sin(2 * Math.PI * (70 * t + 4 * (1 - Math.exp(-t * 30))))
    );
  };
};

/** For each effect its length in seconds, then its sounds: the second at which each begins, its volume, its wave. */
const effects = {
  default_sound: [0.9, [0, 0.8, bar(783.99, 5)], [0.13, 0.9, bar(1174.66, 5)]],
  new_request_process: [
    1.5,
    [0, 0.9, bar(659.26, 5)],
    [0.14, 0.9, bar(830.61, 5)],
    [0.28, 1, bar(987.77, 4)],
    [0.56, 1, bar(1318.51, 4)],
  ],
  shotgun: [1, [0, 1, stroke()], [0.2, 1, stroke()], [0.4, 0.7, bar(1046.5, 6)]],
};

for (const [name, [seconds, ...sounds]] of Object.entries(effects)) {
  const wave = new Float32Array(seconds * rate);
  for (const [start, volume, sound] of sounds)
    for (let i = Math.round(start * rate), t = 0; i < wave.length; i++, t += 1 / rate)
      wave[i] += volume * sound(t) * Math.min(1, t * 500);
  const loudest = wave.reduce((most, value) => Math.max(most, Math.abs(value)), 0);
  // Bring the effect to full volume, and fade it out at its very end.
  wave.forEach((value, i) => (wave[i] = (0.89 * value * Math.min(1, (wave.length - i) / (0.05 * rate))) / loudest));
  const input = ['-f', 'f32le', '-ar', `${rate}`, '-ac', '1', '-i', 'pipe:0'];
  const output = ['-codec:a', 'libmp3lame', '-b:a', '80k', '-map_metadata', '-1', join(folder, `${name}.mp3`)];
  execFileSync('ffmpeg', ['-v', 'error', '-y', ...input, ...output], { input: new Uint8Array(wave.buffer) });
}
