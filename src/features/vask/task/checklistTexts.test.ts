/*
 * Compares the short task texts with exact Vietnamese strings. The cases change a few fields of a
 * fixture task or item, so the expected strings also rest on the fixture's defaults, such as the
 * deadline at 17:00.
 */
import { vaskItem, vaskTask } from '../../../../test/vaskTask';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { checklistResultLook, missingEvidenceChipLabel, remedyOriginLines, taskHeadline } from './checklistTexts';

/**
 * An id where a readable job title belongs. The last headline case expects it to be left out,
 * brackets included.
 */
const ID = '00000003-0000-0000-0000-000000000001';

// The columns are the changed fields, whether the viewer is the assignee, and the headline. 02:00
// UTC reads as 09:00, since Vietnam is seven hours ahead, and 18/12 is added because it isn't the
// reference day.
test.each<[Partial<VaskTask>, boolean, string]>([
  [{ approvalDueAt: '2026-12-18T02:00:00Z' }, false, 'Hạn 17:00 · Nguyễn Thị Lan · Hạn duyệt 09:00 18/12'],
  [{ assignee: { id: 'me', fullName: '' } }, true, 'Hạn 17:00 · việc của bạn'],
  [{ assignee: { id: 'x', fullName: ' ' } }, false, 'Hạn 17:00'],
  [{ assignee: null, dueAt: '' }, false, 'chưa ai nhận (Nhân viên bếp)'],
  [{ assignee: null, dueAt: '', eligibleJobTitles: [ID] }, false, 'chưa ai nhận'],
])('the headline of a task with %j, case %#', (changed, isMine, headline) => {
  expect(taskHeadline(vaskTask(changed), { isMine, referenceDay: '2026-06-15' })).toBe(headline);
});

// A plain truth test would drop the 0. The first case also shows that a measured value is
// preferred to the outcome.
test('a remediation task names the item that it puts right, and its value, even if that is 0', () => {
  const origin = { taskName: 'Kho lạnh', checklistItemName: 'Tủ đông', measuredValue: 0, unit: '°C' };
  expect(remedyOriginLines({ ...origin, outcome: 'fail' })).toEqual({
    title: 'Khắc phục cho đầu việc «Tủ đông» của «Kho lạnh»',
    result: 'Số đo đã ghi: 0 °C',
  });
  expect(remedyOriginLines({ taskName: 'Kho lạnh', outcome: 'fail' }).result).toBe('Không đạt');
  expect(remedyOriginLines({ taskName: 'Kho lạnh' })).toEqual({ title: 'Khắc phục cho việc «Kho lạnh»' });
});

// The passed flag is set by hand, as the look reads it and doesn't compare 12 with the limit of 4.
// The second item keeps the number but isn't a measurement, so the number must not show.
test('a measurement shows its number, the tone says whether it passed', () => {
  const outcome = { ...vaskItem().outcome!, passed: false, measuredValue: 12 };
  const measured = vaskItem({ type: 'measurement', outcome, acceptableRange: { max: 4, unit: '°C' } });
  expect(checklistResultLook(measured)).toEqual({ result: 'failed', label: '12 °C' });
  expect(checklistResultLook(vaskItem({ outcome }))).toEqual({ result: 'failed', label: 'Không đạt' });
  expect(checklistResultLook(vaskItem({ outcome: null })).label).toBe('Chưa ghi kết quả');
  expect(missingEvidenceChipLabel(['photo', 'video'])).toBe('Thiếu ảnh, video');
});
