/*
 * Checks key lookup, the empty text for unknown keys and the filling of placeholders against the
 * real texts, so rewording one of these texts means changing its expectation here.
 */
import { createTranslator } from './translations';

test.each([
  ['a key with dots', 'login', 'alert.password_empty.message', 'Vui lòng nhập mật khẩu !'],
  ['a key whose placeholder the caller fills in', 'login', 'login_title', 'Chào anh {0},'],
  ['a key in another namespace', 'tab_order', 'common:loading', 'Đang tải'],
  ['a missing key', 'tab_order', 'error', ''],
  ['the name of a built-in property', 'common', 'constructor', ''],
] as const)('the translated text for %s', (_case, namespace, key, text) =>
  expect(createTranslator(namespace)(key)).toBe(text),
);

test('a placeholder is replaced by its value as it is, or by nothing if the value is missing', () => {
  const t = createTranslator('qr');
  expect(t('table.unavailable.message', { tableName: '<A&1>' })).toBe(
    'Bàn <A&1> hiện đang được sử dụng hoặc không khả dụng',
  );
  // Both spaces around the placeholder stay, hence the double space after "Bàn".
  expect(t('table.unavailable.message')).toBe('Bàn  hiện đang được sử dụng hoặc không khả dụng');
});
