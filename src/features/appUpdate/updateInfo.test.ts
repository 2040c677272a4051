/*
 * Checks the pure helpers for update details: where a channel is found, how a build is named and
 * what a failed check says.
 */
import { buildTypeOf, channelOfManifest, checkFailureText } from './updateInfo';

// The rows add one place at a time to show which wins: expoClient over eas, and eas over the top
// level. A null expoClient must fall through without throwing.
test.each([
  [undefined, undefined],
  [{}, undefined],
  [{ channel: 'own' }, 'own'],
  [{ channel: 'own', extra: { eas: { channel: 'service' } } }, 'service'],
  [{ channel: 'own', extra: { eas: { channel: 'service' }, expoClient: { channel: 'app' } } }, 'app'],
  [{ channel: 'own', extra: { expoClient: null } }, 'own'],
])('the update channel in the manifest %j', (manifest, channel) => expect(channelOfManifest(manifest)).toBe(channel));

// 'bare' covers the fallback, and the last row shows that an update launch wins over the
// environment.
test.each([
  [true, 'standalone', 'Production Build (EAS Build)'],
  [true, 'storeClient', 'Store Build (App Store/Play Store)'],
  [true, 'bare', 'Development Client (expo-dev-client)'],
  [false, 'standalone', 'OTA Update'],
])('build type: embedded %s, %s', (embedded, environment, text) =>
  expect(buildTypeOf(embedded, environment)).toBe(text),
);

test('the text for a check without a channel gives the reason and ends with the error', () => {
  const text = checkFailureText('"channel-name": Required', { isEmbeddedLaunch: true });
  expect(text).toContain('- Channel: N/A (chưa có)\n- Runtime Version: N/A\n');
  expect(text.endsWith('không thể set runtime."channel-name": Required')).toBe(true);
  // An error without the channel words gets the short text, with the error's name included by
  // String.
  expect(checkFailureText(new Error('offline'), {})).toBe('Không thể kiểm tra update: Error: offline');
});
