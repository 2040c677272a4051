import { earlyQuestion, noteBodyOf, noteValuesOf } from './noteValues';

test('what is sent is trimmed, and lacks a result that was not chosen', () => {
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
])('a result before the interview of %s: "%s…"', (startAt, beginning) => {
  const question = earlyQuestion(startAt, 'Linh', '2026-10-05T08:00:00+07:00');
  expect(question.startsWith(beginning)).toBe(true);
});
