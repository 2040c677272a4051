/*
 * Checks the permission rule together with the choice of home tiles that rests on it.
 */
import { pickVaskHomeTiles } from './vaskFeatures';
import { holdsVaskCodes, VASK_PERMISSIONS, type VaskCodes } from './vaskPermissions';

const everything = Object.values(VASK_PERMISSIONS);
/**
 * Plays a signed-in person with the given codes, and returns the count of visible features beside
 * the names of the tiles.
 */
const tilesOf = (held: readonly string[] | null) => {
  const { tiles, visibleCount } = pickVaskHomeTiles((asked) => holdsVaskCodes(held, true, asked));
  return [visibleCount, tiles.map(({ name }) => name).join(', ')];
};

test('the home screen shows the four most important store-task features that the person may open', () => {
  expect(tilesOf(everything)).toEqual([8, 'Ca của tôi, Điều phối ca, Kế hoạch việc cố định, Báo lên tới tôi']);
  // Being signed in is enough for the task right, so one tile remains without any held codes. The
  // task detail needs the same right, but is hidden.
  expect(tilesOf(null)).toEqual([1, 'Ca của tôi']);
  // Any one of five rights opens the dispatch.
  expect(tilesOf(['manager.vask.event'])).toEqual([3, 'Ca của tôi, Điều phối ca, Khởi tạo bộ sự kiện']);
});

// Asking for nothing passes even when signed out. The sixth case holds a code in its older form;
// the last holds one of the two codes asked for, which is not enough.
test.each<[string[] | null, boolean, VaskCodes | undefined, boolean]>([
  [null, false, undefined, true],
  [null, false, [], true],
  [null, false, '', true],
  [null, false, VASK_PERMISSIONS.TASK_DO, false],
  [null, true, VASK_PERMISSIONS.TASK_DO, true],
  [['manager.vask_advanced.bulkcancel.decide'], true, VASK_PERMISSIONS.BULK_CANCEL_APPROVE, true],
  [['staff.manager.vask.event'], true, ['staff.manager.vask.event', 'staff.manager.vask.cancel'], false],
])('holding %j, signed in: %s, asked for %j', (held, isAuthorized, asked, expected) =>
  expect(holdsVaskCodes(held, isAuthorized, asked)).toBe(expected),
);
