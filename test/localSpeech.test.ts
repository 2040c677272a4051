/*
 * Joins the app's speech request to the local back end without a network: the replaced `fetch`
 * cuts the speech host off the address and hands the rest to the back end in this process.
 */
import { buildSettings } from '@/platform/buildSettings';
import { createBackEnd } from '../backend/app';
import { getEnvGoogleTTSConfig } from '@/services/apis/environment';
import { requestAudioBase64 } from '@/services/speech/requestAudioBase64';

const backEnd = createBackEnd();
const request = { text: 'Món mới Bàn 5: 1 phần Phở bò.', voice: 'vi-VN-Standard-A', speed: 0 };

beforeEach(() => {
  globalThis.fetch = (async (url: string, init?: RequestInit) =>
    backEnd.request(url.replace(buildSettings.speechHost, ''), init)) as typeof fetch;
});

test('the local back end speaks a text, refuses a wrong key, and lists what it has spoken', async () => {
  const audio = await requestAudioBase64({ ...request, apiKey: getEnvGoogleTTSConfig() });
  expect(Buffer.from(audio, 'base64').length).toBeGreaterThan(256);
  await expect(requestAudioBase64({ ...request, apiKey: 'wrong' })).rejects.toThrow('API Error: 403');
  // The back end remembers across requests; the refused one must not appear, so the text is listed
  // once.
  expect(await (await backEnd.request('/local/spoken')).json()).toEqual([request.text]);
});
