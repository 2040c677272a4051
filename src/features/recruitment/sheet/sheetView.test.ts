/*
 * Checks what the sheet says and offers for an interview, by changing single fields of one
 * scheduled sample. The first test covers the record button and how being out of scope removes
 * every action; the second covers the sentence and the detail rows.
 */
import type { Interview } from '../recruitmentApi';
import { sheetView } from './sheetView';

const interview: Interview = {
  id: '1',
  applicationId: 'a',
  status: 'scheduled',
  startAt: '2026-10-05T02:00:00.000Z',
  endAt: '2026-10-05T02:30:00.000Z',
  durationMinutes: 30,
  format: 'store',
  participantCount: 2,
  recordedCount: 0,
  myNote: 'none',
};
/**
 * The clock stands at 05:00 UTC, two and a half hours after the sample ends.
 */
const view = (more: Partial<Interview> = {}, isOutOfScope = false) =>
  sheetView({ ...interview, ...more }, { isOutOfScope, nowMs: Date.parse('2026-10-05T05:00:00.000Z') });

test.each<[Partial<Interview>, string | undefined]>([
  [{}, 'Ghi kết quả'],
  [{ myNote: 'draft' }, 'Viết tiếp bản nháp'],
  [{ myNote: 'recorded' }, 'Sửa nhận xét đã ghi'],
  [{ myNote: null }, undefined],
  [{ status: 'cancelled', myNote: 'draft' }, undefined],
  [{ status: 'no_show', myNote: 'recorded' }, 'Xem nhận xét đã ghi'],
])('an interview with %j has the button "%s"', (more, label) => {
  expect(view(more).recordLabel).toBe(label);
  expect(view(more, true)).toMatchObject({ recordLabel: undefined, canMarkNoShow: false, showsCv: false });
});

test('a cancelled walk-in is described as cancelled, and a place that is a web address becomes a link', () => {
  // The status must win over `walkIn`, which has a sentence of its own.
  expect(view({ walkIn: true, status: 'cancelled', statusReason: 'Bận' })).toMatchObject({
    bucket: 'da-huy',
    sentence: 'Buổi này đã bị huỷ.',
  });
  const rows = view({ location: 'www.velm.example', status: 'no_show', statusReason: 'Bận' }).rows;
  // The sample has no participants' names and no note, so those two rows are left out and the
  // place is at index 4.
  expect(rows.map(({ key }) => key)).toEqual(['when', 'day', 'duration', 'format', 'location', 'recorded', 'reason']);
  expect(rows[4]).toMatchObject({ label: 'Nơi gặp', link: 'https://www.velm.example' });
  expect(rows.at(-1)!.label).toBe('Lý do không đến');
});
