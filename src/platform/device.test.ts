/*
 * Checks how the system's locale and device id become plain texts, with every native module
 * replaced by a mock. The platform is fixed to Android, so `getDeviceId` reads `getAndroidId` and
 * the branch for iOS is not run.
 */
import * as Application from 'expo-application';
import { getLocales } from 'expo-localization';
import { getDeviceId, getLocale } from './device';

jest.mock('react-native', () => ({ Platform: { OS: 'android' } }));
jest.mock('expo-device', () => ({ deviceName: null }));
jest.mock('expo-application', () => ({ getAndroidId: jest.fn() }));
jest.mock('expo-localization', () => ({ getLocales: jest.fn() }));

test.each([
  ['en-US', 'en_US'],
  ['en-US-u-fw-mon-mu-celsius', 'en_US'],
  ['vi-VN', 'vi_VN'],
  [undefined, 'en'],
])('the system locale %s becomes %s', (languageTag, locale) => {
  // Without a tag the list is empty, so `getLocales()[0]` is undefined and the fallback "en" is
  // used.
  jest.mocked(getLocales).mockReturnValue(languageTag ? [{ languageTag } as never] : ([] as never));
  expect(getLocale()).toBe(locale);
});

test('the device id is a text even if the system returns a number, nothing or an error', async () => {
  const id = jest.mocked(Application.getAndroidId as () => unknown);
  // The number goes through `String`. The empty text isn't null, so it passes `??` and only `||`
  // turns it into "unknown".
  id.mockReturnValueOnce(123).mockReturnValueOnce('');
  expect(await getDeviceId()).toBe('123');
  expect(await getDeviceId()).toBe('unknown');
  id.mockImplementationOnce(() => {
    throw new Error('unavailable');
  });
  expect(await getDeviceId()).toBe('unknown');
});
