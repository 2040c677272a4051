/*
 * Checks which features reach the hub for given permission codes, and in which order.
 */
import { VASK_FEATURES } from '../vaskFeatures';
import { holdsVaskCodes, type VaskCodes, VASK_PERMISSIONS } from '../vaskPermissions';
import { hubGroups } from './hubGroups';

/**
 * Each group becomes one line of text, so a single comparison covers the titles, the members and
 * the order of both.
 */
const groupsOf = (held: string[], features = VASK_FEATURES) =>
  hubGroups((asked?: VaskCodes) => holdsVaskCodes(held, true, asked), features).map(
    ({ title, features }) => `${title}: ${features.map(({ name }) => name).join(', ')}`,
  );

test('the hub shows the features that the person may open, in groups', () => {
  expect(groupsOf([])).toEqual(['Trong ca: Ca của tôi']);
  expect(groupsOf(Object.values(VASK_PERMISSIONS))).toEqual([
    'Trong ca: Ca của tôi, Điều phối ca, Kế hoạch việc cố định, Sổ kết ca',
    'Duyệt & báo lên: Chờ tôi duyệt, Báo lên tới tôi',
    'Tạo việc: Tạo việc ngoài lịch, Khởi tạo bộ sự kiện',
  ]);
});

// The copy keeps the first feature's access rules and is visible without codes. It stands first in
// the input, yet its unknown id puts it last.
test('a feature without a group comes last, under “Khác”', () =>
  expect(groupsOf([], [{ ...VASK_FEATURES[0]!, id: 'new', name: 'Mới' }, ...VASK_FEATURES])).toEqual([
    'Trong ca: Ca của tôi',
    'Khác: Mới',
  ]));
