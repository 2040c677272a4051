/*
 * Contrasts two kinds of initials: the first and last word give "NÁ" where the last two words give
 * "TÁ", and a single word gives up to two letters or just one.
 */
import { initialsOf, lastInitialsOf } from '@/utils/initials';

test.each([
  ['Nguyễn Thị Ánh', 'NÁ'],
  ['  đỗ   đức ', 'ĐĐ'],
  ['admin', 'AD'],
  ['a', 'A'],
  ['   ', ''],
  [undefined, ''],
  [null, ''],
])('%p has the initials %p', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});

test.each([
  ['Nguyễn Thị Ánh', 'TÁ'],
  [' lan ', 'L'],
])('%p has the initials %p in a task’s row', (name, initials) => expect(lastInitialsOf(name)).toBe(initials));
