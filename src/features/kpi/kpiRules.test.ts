/*
 * Checks the pure rules behind the KPI pages with tables of cases: the month choice, the progress
 * bar, the target levels, the daily average with its projection, and the messages. No component is
 * rendered and no request is sent; plain values go in and the results are compared.
 */
import { monthFigures, monthOptions, progressOf, stateLines, targetsOf } from './kpiRules';

const billion = 1e9;
/**
 * Out of order and written as text, so the cases below also prove the sorting by threshold and the
 * conversion to numbers.
 */
const target_levels = [
  { level: 2, threshold: `${3 * billion}` },
  { level: 1, threshold: `${billion}` },
  { level: 3, threshold: `${5 * billion}` },
];

// January must lead back into the previous year. From 31 May, a step back that kept the day would
// ask for 31 April, which is 1 May again.
test.each([
  [new Date(2027, 0, 15), ['01/2027', '12/2026', '11/2026']],
  [new Date(2026, 4, 31), ['05/2026', '04/2026', '03/2026']],
])('on %s the months are %j', (now, labels) => expect(monthOptions(now).map(({ label }) => label)).toEqual(labels));

// The tone follows the unrounded value: 99.96 reads "100.0%" but isn't green yet. The fill is held
// between 0 and 100, while the text keeps 134.2 and -5.
test.each([
  [null, 0, 'red', '0.0%'],
  [134.2, 100, 'green', '134.2%'],
  [79.9, 79.9, 'primary300', '79.9%'],
  ['80', 80, 'primary', '80.0%'],
  [99.96, 99.96, 'primary', '100.0%'],
  [-5, 0, 'red', '-5.0%'],
])('a progress of %s', (percentage, fill, tone, text) => expect(progressOf(percentage)).toEqual({ fill, tone, text }));

// After the figures come the expected target, the gap, the other levels and those of them that are
// reached. With a null next level the lowest level is the target and the gap of 7 is dropped. A
// next level of 4 matches nothing, so there is no target and all three levels are listed.
test.each([
  ['no level reached', { achieved_level: null, next_level: 1, gap_to_next_level: 7 }, 1, 7, [2, 3], []],
  ['the first level reached', { achieved_level: 1, next_level: 2, gap_to_next_level: '7' }, 2, 7, [1, 3], [1]],
  ['all levels reached', { achieved_level: 3, next_level: null, gap_to_next_level: 7 }, 1, undefined, [2, 3], [2, 3]],
  [
    'an unknown next level',
    { achieved_level: 3, next_level: 4, gap_to_next_level: null },
    undefined,
    undefined,
    [1, 2, 3],
    [1, 2, 3],
  ],
])('target levels with %s', (_, figures, target, gap, others, reached) => {
  const targets = targetsOf({ target_levels, ...figures });
  expect([targets.target?.level, targets.gap]).toEqual([target, gap]);
  expect(targets.others.map(({ level }) => level)).toEqual(others);
  expect(targets.others.filter(({ isReached }) => isReached).map(({ level }) => level)).toEqual(reached);
});

test('a single level is not listed again below the target, and without levels there is no target', () => {
  const one = [{ level: 1, threshold: 5 }];
  expect(targetsOf({ target_levels: one })).toMatchObject({ target: { threshold: 5 }, others: [] });
  expect(targetsOf({ target_levels: null })).toMatchObject({ target: undefined, others: [] });
});

// In March 2026 with 21 days remaining, 10 have passed: 250e6 / 10 = 25e6 a day, times 31 is
// 775e6. In the second case 100 / 3 * 31 rounds to 1033, whereas a first rounding to 33 would give
// 1023. February 2028 has 29 days.
test.each([
  ['in the middle of a month', 250e6, 21, 2026, 3, { average: 25e6, projection: 775e6 }],
  ['where rounding the average first would change the projection', 100, 28, 2026, 3, { average: 33, projection: 1033 }],
  ['after the month', 29e6, 0, 2028, 2, { average: 1e6, projection: undefined }],
  ['before the first day of the month is over', 5, 31, 2026, 3, {}],
])('average and projection %s', (_, revenue, remaining, year, month, figures) =>
  expect(monthFigures(revenue, remaining, year, month)).toEqual(figures),
);

const idle = { isLoading: false, isError: false };
// Each row gives the query, the restaurants, whether one is chosen, and the expected texts. The
// empty text needs a chosen restaurant and no error, so it never joins the other messages.
test.each([
  ['first load', { isLoading: true, isError: false }, [{}], true, []],
  ['figures', { ...idle, data: {} }, [{}], true, []],
  [
    'failed refresh',
    { ...idle, isError: true, data: {} },
    [{}],
    true,
    ['Có lỗi xảy ra khi tải dữ liệu KPI', 'Vui lòng thử lại sau'],
  ],
  ['no restaurant', idle, null, false, ['Không tìm thấy thông tin nhà hàng']],
  ['no restaurant chosen', idle, [{}], false, ['Vui lòng chọn nhà hàng để xem chỉ số KPI']],
  ['no record', { ...idle, data: null }, [{}], true, ['Chưa có dữ liệu']],
  ['an empty list', { ...idle, data: [] }, [{}], true, ['Chưa có dữ liệu']],
])('messages on a KPI page: %s', (_, query, restaurants, hasRestaurant, lines) =>
  expect(stateLines(query, restaurants, hasRestaurant, 'Chưa có dữ liệu').map(({ text }) => text)).toEqual(lines),
);
