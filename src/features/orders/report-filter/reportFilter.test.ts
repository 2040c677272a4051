/*
 * Checks the date presets and the filter value built on them. Times are passed in as fixed UTC
 * moments, so the results don't depend on the day of the run. The later tests share a small set of
 * sections, one of them hidden, and go from defaults to tags to removing a condition.
 */
import {
  type DateFilter,
  dateFilterLabel,
  DEFAULT_DATE_FILTER,
  localDateToYmd,
  resolveDateRange,
  vnToday,
  withPreset,
  ymdToLocalDate,
} from './reportDates';
import { activeFilterTags, clearFilterKey, defaultFilterValue, type ReportFilterSection } from './reportFilter';

const range = (from: string | null, to: string | null): DateFilter => ({ preset: 'range', from, to });

// Vietnam is seven hours ahead of UTC, so 16:59:59 is the last second of its day and 17:00 starts
// the next. Date.UTC counts months from 0: 2 is March.
test('today is the day in Vietnam, even while UTC is still a day behind', () => {
  expect(vnToday(Date.UTC(2025, 2, 1, 16, 59, 59))).toBe('2025-03-01');
  expect(vnToday(Date.UTC(2025, 2, 1, 17))).toBe('2025-03-02');
  expect(localDateToYmd(ymdToLocalDate('2025-03-02'))).toBe('2025-03-02');
});

/**
 * The default end is "today" in the cases below: 18:30 UTC on 1 March is 01:30 on 2 March in
 * Vietnam.
 */
const until = (date_from: string, date_to = '2025-03-02') => ({ date_from, date_to });

// "d7" includes today, so it starts six days back, on 24 February. "month" ignores the stored days
// of 2024, reversed days are swapped, and half a range sets no limits.
test.each<[DateFilter, object]>([
  [DEFAULT_DATE_FILTER, {}],
  [{ ...DEFAULT_DATE_FILTER, preset: 'today' }, until('2025-03-02')],
  [{ ...DEFAULT_DATE_FILTER, preset: 'yesterday' }, until('2025-03-01', '2025-03-01')],
  [{ ...DEFAULT_DATE_FILTER, preset: 'd7' }, until('2025-02-24')],
  [{ ...range('2024-01-01', '2024-01-02'), preset: 'month' }, until('2025-03-01')],
  [range('2025-05-10', '2025-05-01'), until('2025-05-01', '2025-05-10')],
  [range('2025-05-10', null), {}],
])('%j asks for %j', (filter, days) => expect(resolveDateRange(filter, Date.UTC(2025, 2, 1, 18, 30))).toEqual(days));

test('a range shows its days in the label, and comes back after another preset', () => {
  expect(dateFilterLabel(range('2025-01-03', '2024-12-28'))).toBe('28/12 – 03/01/2025');
  expect(dateFilterLabel(range(null, '2025-01-03'))).toBe('Khoảng ngày');
  const now = Date.UTC(2025, 2, 1, 18, 30);
  const first = withPreset(DEFAULT_DATE_FILTER, 'range', now);
  expect(first).toEqual(range('2025-03-01', '2025-03-02'));
  // The days come back unchanged although the clock has moved to 2026, because "d7" kept them.
  expect(withPreset(withPreset(first, 'd7', now), 'range', Date.UTC(2026, 0, 1))).toEqual(first);
});

const sections: ReportFilterSection[] = [
  {
    key: 'restaurant',
    type: 'single',
    label: 'Nhà hàng',
    defaultValue: 'all',
    options: [
      { value: 'all', label: 'Tất cả' },
      { value: '1', label: 'Velm Nguyễn Huệ' },
    ],
  },
  { key: 'date', type: 'date', label: 'Ngày thu' },
  { key: 'secret', type: 'date', label: 'x', hidden: true },
];

test('each active condition has a tag, and removing a tag removes only its condition', () => {
  const none = defaultFilterValue(sections);
  expect(none).toEqual({ restaurant: 'all', date: DEFAULT_DATE_FILTER });
  expect(activeFilterTags(sections, none)).toEqual([]);
  // No option has the value "7", so there is no label to show and no tag.
  expect(activeFilterTags(sections, { ...none, restaurant: '7' })).toEqual([]);

  // A range without days counts as active, since its preset isn't "all"; its tag falls back to the
  // preset's label.
  const both = { restaurant: '1', date: range(null, null) };
  expect(activeFilterTags(sections, both).map(({ label }) => label)).toEqual(['Velm Nguyễn Huệ', 'Khoảng ngày']);
  expect(clearFilterKey(sections, both, 'restaurant')).toEqual({ ...both, restaurant: 'all' });
  // An unknown key returns the very same object, hence toBe.
  expect(clearFilterKey(sections, both, 'other')).toBe(both);
});
