/*
 * Checks that the JSON stores fall back to the default instead of failing, and that `storedToken`
 * moves a token between them. The tests share one store, so what an earlier one leaves behind
 * matters to the next.
 */
import { keyValueStore } from '@/platform/keyValueStore';
import { storageAsync, storageSecure } from './storage';
import { storedToken } from './storedToken';

test.each([
  ['null', null],
  ['false', false],
  ['0', 0],
  ['"dev"', 'dev'],
  ['not JSON', 'default'],
  ['', 'default'],
  [undefined, 'default'],
])('the stored text %s reads as %j', async (text, value) => {
  keyValueStore.clear();
  if (text !== undefined) keyValueStore.setItem('key', text);
  expect(await storageAsync.get('key', 'default')).toBe(value);
});

// Relies on the last row above, which leaves `key` absent; an older value would be returned
// instead of the default.
test('if the store fails, a write is lost and a read returns the default', async () => {
  const full = jest.spyOn(localStorage, 'setItem').mockImplementation(() => {
    throw new Error('full');
  });
  await storageAsync.set('key', 1);
  full.mockRestore();
  expect(await storageAsync.get('key', 'default')).toBe('default');
});

test('an access token in the plain store moves to the encrypted one, once', async () => {
  await storageAsync.set('ACCESS_TOKEN', 'old');
  expect(await storedToken.read()).toBe('old');
  expect(await storageAsync.get('ACCESS_TOKEN')).toBeNull();
  expect(await storageSecure.get('ACCESS_TOKEN')).toBe('old');
  // Had the plain copy stayed, the next read would return `old` and write it over `new`.
  await storedToken.write('new');
  expect(await storedToken.read()).toBe('new');
});
