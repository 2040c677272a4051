/*
 * Checks that `toggleQuickNote` adds and removes quick notes, trims outer spaces and keeps longer
 * phrases that contain one.
 */
import { toggleQuickNote } from './quickNotes';

test.each([
  ['', 'Không cay', 'Không cay'],
  ['Không cay', 'Ít cay', 'Không cay, Ít cay'],
  ['Không cay, Ít cay', 'Không cay', 'Ít cay'],
  [' Cho thêm muỗng ', 'Thêm đá', 'Cho thêm muỗng, Thêm đá'],
  ['Rất ít, Không đá xay ', 'Không đá', 'Rất ít, Không đá xay'],
])('"%s" with a tap on %s becomes "%s"', (note, quickNote, expected) => {
  expect(toggleQuickNote(note, quickNote)).toBe(expected);
});
