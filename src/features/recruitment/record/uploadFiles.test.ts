/*
 * Checks which picked recordings and sheet photos are accepted, with which name and content type,
 * and how takes and file sizes are written.
 */
import { checkPickedRecording, checkPickedSheet, liveRecordingName, sizeText } from './uploadFiles';

jest.mock('@/platform/files', () => ({}));
const MEGABYTE = 1024 * 1024;

// A text in the last column is the content type of an accepted file, a pattern is the start of the
// refusal. "audio/mp3" isn't among the known types, so the extension decides, while "audio/x-m4a"
// is known and kept. Exactly 100 MB still passes. The empty "a.txt" is refused for its format,
// which is checked before the size.
test.each([
  ['phỏng vấn.MP3', 1, 'audio/mp3', 'audio/mpeg'],
  ['a.m4a', 100 * MEGABYTE, 'audio/x-m4a', 'audio/x-m4a'],
  ['a.b.webm', 1, undefined, 'audio/webm'],
  ['a.wav', 100 * MEGABYTE + 1, 'audio/wav', /^File lớn hơn 100 MB/],
  ['a.wav', undefined, 'audio/wav', /^Không đọc được dung lượng/],
  ['a', 1, 'audio/mpeg', /^File này không phải định dạng/],
  ['a.txt', 0, 'audio/mpeg', /^File này không phải định dạng/],
  ['a.constructor', 1, undefined, /^File này không phải định dạng/],
])('the recording %s of %s bytes and type %s: %s', (name, size, mimeType, expected) => {
  const checked = checkPickedRecording({ uri: 'file:///1', name, size, mimeType });
  if (typeof expected === 'string')
    expect(checked).toEqual({ ok: true, file: { uri: 'file:///1', name, contentType: expected, sizeBytes: size } });
  else expect(checked).toEqual({ ok: false, message: expect.stringMatching(expected) });
});

// The extension "heic" is unknown, so the reported type decides: "image/JPEG" is put in lower case
// and ".jpg" is added to the name. A known extension needs no reported type and leaves the name as
// it is.
test.each([
  ['scan.heic', 1, 'image/JPEG', 'scan.heic.jpg', 'image/jpeg'],
  ['IMG_0001.JPG', 10 * MEGABYTE, undefined, 'IMG_0001.JPG', 'image/jpeg'],
  ['phiếu', 1, 'image/png', 'phiếu.png', 'image/png'],
  ['scan.heic', 1, 'image/heic', /^Chỉ nhận ảnh phiếu dạng JPG hoặc PNG/, ''],
  ['a.png', undefined, 'image/png', /^Không đọc được dung lượng ảnh/, ''],
  ['a.png', 10 * MEGABYTE + 1, 'image/png', /^Ảnh lớn hơn 10 MB/, ''],
])('the sheet %s of %s bytes and type %s: %s', (name, sizeBytes, mimeType, expected, contentType) => {
  const checked = checkPickedSheet({ uri: 'file:///1', name, sizeBytes, mimeType });
  if (typeof expected === 'string')
    expect(checked).toEqual({ ok: true, file: { uri: 'file:///1', name: expected, contentType, sizeBytes } });
  else expect(checked).toEqual({ ok: false, message: expect.stringMatching(expected) });
});

test('a take is named after its date and time, and file sizes are shown in KB or MB', () => {
  // Months count from 0 in `Date`, so 8 is September.
  expect(liveRecordingName(new Date(2026, 8, 5, 14, 5))).toBe('ghi-am-20260905-1405.m4a');
  // One byte below a megabyte is still written in KB and rounds up to 1024, and an empty file is
  // shown as 1 KB.
  expect([0, 1536, MEGABYTE - 1, MEGABYTE, 1.5 * MEGABYTE, 100 * MEGABYTE].map(sizeText)).toEqual([
    '1 KB',
    '2 KB',
    '1024 KB',
    '1,0 MB',
    '1,5 MB',
    '100,0 MB',
  ]);
});
