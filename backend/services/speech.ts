/*
 * Imitates a cloud speech service: it checks a request, remembers the text and answers with the
 * same recorded audio whatever the text was. Tests can read the remembered texts back in order.
 */
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Hono } from 'hono';
import { held } from '../held';

/** The key that the app's build settings hold by default. */
const speechKey = 'local-speech-key';
const voices = ['A', 'B', 'C', 'D'].map((letter) => `vi-VN-Standard-${letter}`);

type Synthesis = {
  input?: { text?: string };
  voice?: { languageCode?: string; name?: string };
  audioConfig?: { audioEncoding?: string; speakingRate?: number };
};

const whatIsWrong = ({ input, voice, audioConfig }: Synthesis) => {
  const rate = audioConfig?.speakingRate;
  if (!input?.text?.trim()) return 'Either `input.text` or `input.ssml` must be set.';
  // The limit is in bytes, not characters. A letter such as 'ế' takes three in UTF-8, so 2,000 of
  // them are already too long.
  if (Buffer.byteLength(input.text) > 5000) return '`input.text` is longer than the limit of 5000 bytes.';
  if (voice?.languageCode !== 'vi-VN' || !voices.includes(voice.name ?? ''))
    return `Voice '${voice?.name}' does not exist.`;
  if (audioConfig?.audioEncoding !== 'MP3') return 'Invalid audio encoding.';
  // The rate may be left out; 0.25 and 4 themselves are accepted.
  if (rate !== undefined && !(typeof rate === 'number' && rate >= 0.25 && rate <= 4)) return 'Invalid speaking rate.';
  return undefined;
};

/** What the cloud speech service was asked to speak since the last reset. */
const spoken = held<string[]>(() => []);

export default (app: Hono) => {
  const audioContent = readFileSync(join(__dirname, '../speech.mp3')).toString('base64');

  app.post('/v1/text:synthesize', async (c) => {
    const refuse = (code: 400 | 403, status: string, message: string) =>
      c.json({ error: { code, message, status } }, code);
    if (c.req.query('key') !== speechKey)
      return refuse(403, 'PERMISSION_DENIED', 'The caller does not have permission');
    // A body that isn't valid JSON becomes an empty request, which then gets the 400 for missing
    // text.
    const request = (await c.req.json().catch(() => ({}))) as Synthesis;
    const wrong = whatIsWrong(request);
    if (wrong) return refuse(400, 'INVALID_ARGUMENT', wrong);
    // Only requests that passed the checks are remembered, which is also why the text is sure to
    // exist here.
    spoken.value.push(request.input!.text!);
    return c.json({ audioContent });
  });

  app.get('/local/spoken', (c) => c.json(spoken.value));
};
