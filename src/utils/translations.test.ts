import { createTranslator } from './translations';

test.each([
  ['a key with dots', 'login', 'alert.password_empty.message', 'Vui lòng nhập mật khẩu !'],
  ['a placeholder of the caller', 'login', 'login_title', 'Chào anh {0},'],
  ['another namespace', 'tab_order', 'common:loading', 'Đang tải'],
  ['a missing key', 'tab_order', 'error', ''],
  ['no key of ours', 'common', 'constructor', ''],
] as const)('%s', (_case, namespace, key, text) => expect(createTranslator(namespace)(key)).toBe(text));

test('a named value is put in as it is, and left out when it is missing', () => {
  const t = createTranslator('qr');
  expect(t('table.unavailable.message', { tableName: '<A&1>' })).toBe(
    'Bàn <A&1> hiện đang được sử dụng hoặc không khả dụng',
  );
  expect(t('table.unavailable.message')).toBe('Bàn  hiện đang được sử dụng hoặc không khả dụng');
});
