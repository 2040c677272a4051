/*
 * Checks how list answers become pages, where the next page begins, and how failed bulk items and
 * pictures are recognised.
 */
import { dropNulls } from '../dropNulls';
import { hasFailedItem, isImageEvidence, nextHrmOffsetPageParam, toHrmPage, unwrapHrmList } from './hrmEnvelope';

/**
 * The entries are all undefined, as only their number matters here. A total of null stays in the
 * body, while an undefined one leaves out the pagination.
 */
const body = (count: number, total?: number | null) => ({
  data: Array.from({ length: count }),
  pagination: total === undefined ? undefined : { total },
});

// Columns: records received, total, offset, expected next offset, with a page size of 20. In the
// second row 20 + 5 = 25 is below 45, so another page follows.
test.each([
  ['a full page below the total is followed by another', 20, 45, 0, 20],
  ['a short page below the total is followed by another', 5, 45, 20, 25],
  ['a short page that reaches the total is the last', 5, 45, 40, undefined],
  ['a full page that reaches the total is the last', 20, 40, 20, undefined],
  ['an empty page is the last, even below the total', 0, 45, 40, undefined],
  ['without a total, a full page is followed by another', 20, undefined, 20, 40],
  ['with the total null, a full page is followed by another', 20, null, 20, 40],
  ['without a total, a short page is the last', 19, undefined, 20, undefined],
  ['without a total, an empty page is the last', 0, undefined, 40, undefined],
])('%s', (_, count, total, offset, next) =>
  expect(nextHrmOffsetPageParam(toHrmPage(body(count, total), offset), 20)).toBe(next),
);

// `dropNulls` shortens the list in place and remembers its old length by the list itself, so
// `toHrmPage` must get that same list, not a copy. Two items remain, but three were received: a
// full page, and the next begins at 3.
test('a null among the records is left out, but counts for where the next page begins', () => {
  const answer = { data: [{ id: 1 }, null, { id: 3 }] as { id: number }[] };
  dropNulls(answer);
  const page = toHrmPage(answer, 0);
  expect(page.items).toEqual([{ id: 1 }, { id: 3 }]);
  expect(nextHrmOffsetPageParam(page, 3)).toBe(3);
});

test.each([[undefined], [{}], [{ data: null }], [{ data: { items: [] } }], ['<html>']])(
  'an answer %j gives an empty list',
  (answer) => expect(unwrapHrmList(answer)).toEqual([]),
);

// Either a `failed` count above 0 or one item with `success: false` is enough.
test.each([
  [{ failed: 0, items: [{ success: true }] }, false],
  [{ failed: 1 }, true],
  [{ results: [{ success: true }, { success: false }] }, true],
  [null, false],
])('a bulk answer %j has a failed item: %s', (data, failed) => expect(hasFailedItem({ data })).toBe(failed));

// The name decides only if the type is null or undefined; an empty type still counts as a type, so
// "a.jpg" is then no picture.
test.each([
  ['application/pdf', 'A.JPG', false],
  [undefined, 'A.JPG', true],
  [null, 'a.heif', true],
  ['', 'a.jpg', false],
  ['image/heic', 'a', true],
  [undefined, 'jpg', false],
  [undefined, undefined, false],
])('a file with the type %j and the name %j is a picture: %j', (contentType, filename, isImage) =>
  expect(isImageEvidence({ contentType, filename })).toBe(isImage),
);
