/*
 * Checks the wording rules for weekly patterns: what a single weekday says, how working days and
 * days off are counted, and how often a pattern was applied. The cases share one working Monday
 * and one template, which a case overrides where it needs to differ.
 */
import type { ShiftTemplate, WeeklyPatternDay } from '../../shifts/rostersApi';
import { appliedText, patternDayTexts, patternSummary } from './patternRules';

const part = (start: string, end: string) => ({ start, end });
/**
 * The overrides replace whole properties, so `locations: []` removes both places instead of
 * merging with them.
 */
const template = (more: Partial<ShiftTemplate> = {}): ShiftTemplate => ({
  id: 't',
  code: 'PV-G',
  name: 'Ca gãy',
  type: 'regular',
  timeMarkers: part('08:00:00', '17:00:00'),
  locations: [
    { id: '1', name: 'Lê Lợi' },
    { id: '2', name: 'Thủ Đức' },
  ],
  ...more,
});
const work: WeeklyPatternDay = { day: 'mon', shiftTemplateId: 't' };

test.each<[string, WeeklyPatternDay | undefined, ShiftTemplate[] | undefined, boolean, object]>([
  ['a working day', work, [template()], false, { text: 'Ca gãy · 08:00 – 17:00', places: 'Lê Lợi, Thủ Đức' }],
  ['a template without a location', work, [template({ locations: [] })], false, { places: null }],
  ['a template without hours', work, [template({ timeMarkers: null })], false, { text: 'Ca gãy · Giờ đang cập nhật' }],
  [
    'a split shift',
    work,
    [template({ type: 'split', splitParts: [part('08:00:00', '12:00:00'), part('17:00:00', '21:00:00')] })],
    false,
    { text: 'Ca gãy · 08:00 – 12:00 · 17:00 – 21:00' },
  ],
  ['a day off that still has a template', { ...work, isOff: true }, [template()], false, { isOff: true, text: 'Nghỉ' }],
  ['a day whose template is still loading', work, undefined, true, { text: 'Đang tải ca mẫu…' }],
  [
    'a day whose template no longer exists',
    work,
    [template({ id: 'u' })],
    false,
    { isOff: false, text: 'Ca mẫu không xác định' },
  ],
  [
    'a weekday that is missing in the pattern',
    undefined,
    [template()],
    false,
    { isOff: false, text: 'Ca mẫu không xác định' },
  ],
])('what the detail screen says about %s', (_, day, templates, isLoading, texts) => {
  // toMatchObject compares only the listed keys, so a row without `places` makes no claim about
  // it, while `places: null` wouldn't accept undefined.
  expect(patternDayTexts(day, templates, isLoading)).toMatchObject(texts);
});

test('weekdays that are missing in a pattern count as days off', () => {
  // Only Monday is work, so 7 - 1 = 6 days are off: Tuesday and the five missing weekdays.
  expect(patternSummary({ days: [work, { day: 'tue', isOff: true }] })).toBe('1 ngày làm · 6 ngày nghỉ');
  // The cast gets undefined past the type, to cover a pattern that arrives without its days.
  expect(patternSummary({ days: undefined as never })).toBe('0 ngày làm · 7 ngày nghỉ');
});

// 0 and -1 fail the check for a positive count; undefined and the string '3' already fail the
// check for a number.
test.each([[3, 'Đã áp dụng 3 lần'], ...[0, -1, undefined, '3'].map((count) => [count, 'Chưa áp dụng lần nào'])])(
  'the text for a pattern that was applied %j times',
  (count, text) => expect(appliedText(count)).toBe(text),
);
