/*
 * Checks how the form's values become the body of a save request, and how the question about an
 * early result names the day.
 */
import { earlyQuestion, noteBodyOf, noteValuesOf } from './noteValues';

test('a note is sent with trimmed texts, and without a result if none was chosen', () => {
  const values = { ...noteValuesOf(undefined), comment: ' Nhanh nhẹn \n', content: '  ' };
  expect(noteBodyOf(values, true)).toEqual({
    draft: true,
    resultReason: '',
    comment: 'Nhanh nhẹn',
    content: '',
    nextStep: '',
  });
  expect(noteBodyOf({ ...values, result: 'pass' }, false)).toMatchObject({ draft: false, result: 'pass' });
});

test.each([
  ['2026-10-05T14:00:00+07:00', 'Buổi hẹn lúc 14:00 hôm nay, chưa tới giờ. Bạn đã gặp Linh rồi'],
  ['2026-10-12T09:30:00+07:00', 'Buổi hẹn lúc 09:30 T2 12/10, chưa tới giờ. Bạn đã gặp Linh rồi'],
])('the question about a result saved before the interview of %s begins "%s…"', (startAt, beginning) => {
  // Now is 08:00 on 5 October: the first start is on that same day and gives "hôm nay", the second
  // is a week later and gives weekday and date.
  const question = earlyQuestion(startAt, 'Linh', '2026-10-05T08:00:00+07:00');
  expect(question.startsWith(beginning)).toBe(true);
});
