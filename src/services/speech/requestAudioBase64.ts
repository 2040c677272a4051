/*
 * Sends a text to the speech service and repeats the request when the failure may pass. `attempt`
 * makes one HTTP exchange and sorts its failures: a `Refusal` ends the loop in
 * `requestAudioBase64` at once, while another failure leads to a pause and a new attempt until
 * `ATTEMPTS` is reached. An error from an attempt goes through `withoutKey` before the caller sees
 * it.
 */
import { buildSettings } from '@/platform/buildSettings';
import { toSpeakingRate } from './speechText';

const ATTEMPTS = 3;
/**
 * Covers one attempt including the reading of its body, since the timer is cleared only in
 * `finally`.
 */
const TIME_LIMIT = 15_000;
const PAUSE = 400;

export type SpeechRequest = { text: string; voice: string; speed: number; apiKey: string };

export const sleep = (milliseconds: number) => new Promise<void>((resolve) => setTimeout(resolve, milliseconds));

/** Wraps a failure that another attempt cannot cure. */
class Refusal {
  constructor(readonly failure: unknown) {}
}

async function attempt({ text, voice, speed, apiKey }: SpeechRequest): Promise<string> {
  const controller = new AbortController();
  const timer = setTimeout(() => controller.abort(), TIME_LIMIT);
  try {
    const response = await fetch(`${buildSettings.speechHost}/v1/text:synthesize?key=${encodeURIComponent(apiKey)}`, {
      method: 'POST',
      headers: { 'Content-Type': 'application/json' },
      body: JSON.stringify({
        input: { text },
        voice: { languageCode: 'vi-VN', name: voice },
        audioConfig: { audioEncoding: 'MP3', speakingRate: toSpeakingRate(speed) },
      }),
      signal: controller.signal,
    });
    if (!response.ok) {
      const { status } = response;
      const failure = new Error(`API Error: ${status} - ${await response.text()}`);
      // A 503 or 429 is thrown as it is and so repeated; a 403 is wrapped and ends the request.
      throw status >= 500 || status === 429 ? failure : new Refusal(failure);
    }
    const answer = (await response.json()) as { audioContent?: string } | null;
    if (!answer?.audioContent) throw new Refusal(new Error('No audioContent returned from Google TTS'));
    return answer.audioContent;
  } catch (failure) {
    // Running out of time is final, whereas a network error or a body that isn't JSON stays
    // unwrapped and is tried again.
    throw controller.signal.aborted ? new Refusal(failure) : failure;
  } finally {
    clearTimeout(timer);
  }
}

/** Removes the key from an error message: it is part of the address, which some platforms and answers repeat. */
function withoutKey(failure: unknown, apiKey: string): unknown {
  if (!(failure instanceof Error)) return failure;
  const message = [apiKey, encodeURIComponent(apiKey)].reduce(
    (text, key) => text.replaceAll(key, '***'),
    failure.message,
  );
  return message === failure.message ? failure : Object.assign(new Error(message), { name: failure.name });
}

/** Asks the cloud speech service to speak a text. Resolves to MP3 audio as base64. */
export async function requestAudioBase64(request: SpeechRequest): Promise<string> {
  for (let number = 1; ; number++) {
    try {
      return await attempt(request);
    } catch (failure) {
      if (failure instanceof Refusal) throw withoutKey(failure.failure, request.apiKey);
      // Checked before the pause, so the last failure is reported without delay.
      if (number === ATTEMPTS)
        throw failure instanceof Error ? withoutKey(failure, request.apiKey) : new Error('Google TTS POST failed');
      await sleep(PAUSE * number);
    }
  }
}
