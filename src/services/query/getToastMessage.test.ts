import { getToastMessage } from './getToastMessage';

test.each([
  [undefined, 'error', 'Lỗi hệ thống'],
  [null, 'success', 'Thao tác thành công'],
  [{ message: 'Hết món' }, 'error', 'Hết món'],
  [{ message: '' }, 'error', ''],
  [{ message: 7, response: { data: { message: 'unseen' } } }, 'error', 'Lỗi hệ thống'],
  [{ message: null, response: { data: { error: null, message: 'body' } } }, 'error', 'body'],
  [{ data: { error: { message: 'first' }, data: { message: 'second' } } }, 'success', 'first'],
  [{ data: { data: { message: 'inner' }, message: 'outer' } }, 'success', 'inner'],
  [{ data: { data: 'Đã lưu' } }, 'success', 'Đã lưu'],
  [{ data: { data: [1] } }, 'success', 'Thao tác thành công'],
] as const)('%j', (value, kind, text) => expect(getToastMessage(value, kind)).toBe(text));
