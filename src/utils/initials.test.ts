import { initialsOf } from '@/utils/initials';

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
