/*
 * Checks which edits count as unchanged or as conflicts when a colleague has saved in the
 * meantime. Each row gives only the differences from `seen`.
 */
import { compareFacts } from './compareFacts';

type Facts = Partial<Record<'note' | 'guests' | 'time' | 'tables', string>>;
/**
 * The record as it was when this person began to edit.
 */
const seen: Facts = { note: 'Ghế cao', guests: '4', time: '', tables: '01' };

// Columns: this person's edits, the colleague's changes, the result. In the last row `guests` is
// no conflict, since the colleague left it at 4; the emptied note is one, because it doesn't
// contain "Dị ứng".
test.each<[string, Facts, Facts, ReturnType<typeof compareFacts>]>([
  ['a change by a colleague alone is no conflict', {}, { note: 'Dị ứng' }, { unchanged: [], conflicts: [] }],
  ['a change by this person alone is no conflict', { note: 'Thêm khăn' }, {}, { unchanged: [], conflicts: [] }],
  [
    'an edit taken back is unchanged, not a conflict',
    { guests: '4' },
    { guests: '6' },
    { unchanged: ['guests'], conflicts: [] },
  ],
  ['the same change by both is no conflict', { guests: '6' }, { guests: '6' }, { unchanged: [], conflicts: [] }],
  [
    'a note that contains the colleague’s note is no conflict',
    { note: 'Thêm khăn, dị ứng' },
    { note: 'dị ứng' },
    { unchanged: [], conflicts: [] },
  ],
  [
    'different changes to the same fact are a conflict',
    { note: '', guests: '5' },
    { note: 'Dị ứng' },
    { unchanged: [], conflicts: [{ fact: 'note', theirs: 'Dị ứng', mine: '' }] },
  ],
])('%s', (_, mine, theirs, result) =>
  expect(compareFacts(seen, mine, { ...seen, ...theirs }, ['note'])).toEqual(result),
);
