/*
 * Checks the names given to picked pictures and the written file sizes.
 */
import { formatFileSize, withPicked } from './attachmentDrafts';

// Three drafts exist, so numbering starts at 4. The limit of 6 drops the last picture, and ".app"
// in a folder name isn't taken for an extension.
test('nameless pictures continue the numbering and keep their extension', () => {
  const draft = { uri: 'file:///a.png', name: 'a.png' };
  const picked = ['file:///x.JPG', 'file:///my.app/y.jpeg?v=1', 'file:///z', 'file:///cut.png'].map((uri) => ({ uri }));
  const names = withPicked([draft, draft, draft], picked, 6).map(({ name }) => name);
  expect(names).toEqual(['a.png', 'a.png', 'a.png', 'chung-tu-4.jpg', 'chung-tu-5.jpeg', 'chung-tu-6']);
});

// One byte below 1 MB still counts as KB and rounds up to 1024.
test.each([
  [undefined, ''],
  [0, ''],
  [500 * 1024, '500 KB'],
  [1024 * 1024 - 1, '1024 KB'],
  [1.5 * 1024 * 1024, '1.5 MB'],
])('%s bytes are written "%s"', (bytes, text) => expect(formatFileSize(bytes)).toBe(text));
