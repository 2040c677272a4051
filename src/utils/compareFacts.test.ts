import { compareFacts } from './compareFacts';

type Facts = Partial<Record<'note' | 'guests' | 'time' | 'tables', string>>;
const seen: Facts = { note: 'Ghế cao', guests: '4', time: '', tables: '01' };

test.each<[string, Facts, Facts, ReturnType<typeof compareFacts>]>([
  ['only they changed it', {}, { note: 'Dị ứng' }, { unchanged: [], conflicts: [] }],
  ['only we did', { note: 'Thêm khăn' }, {}, { unchanged: [], conflicts: [] }],
  ['we took ours back', { guests: '4' }, { guests: '6' }, { unchanged: ['guests'], conflicts: [] }],
  ['both mean the same', { guests: '6' }, { guests: '6' }, { unchanged: [], conflicts: [] }],
  ['ours holds theirs', { note: 'Thêm khăn, dị ứng' }, { note: 'dị ứng' }, { unchanged: [], conflicts: [] }],
  [
    'both mean something else',
    { note: '', guests: '5' },
    { note: 'Dị ứng' },
    { unchanged: [], conflicts: [{ fact: 'note', theirs: 'Dị ứng', mine: '' }] },
  ],
])('changes by colleagues and our own: %s', (_, mine, theirs, result) =>
  expect(compareFacts(seen, mine, { ...seen, ...theirs }, ['note'])).toEqual(result),
);
