import { formatTransferTime, hhmm } from './transferTimes';

test.each([
  ['2024-05-01 14:30:00', '2024-05-01', '14:30'],
  ['2024-05-01 14:30:00', '2024-05-02', '01/05 14:30'],
  // One of the services writes UTC: the time is still shown as it was written.
  ['2024-05-01T23:05:00.000Z', '2024-05-01', '23:05'],
  ['', '2024-05-01', ''],
  [null, '2024-05-01', ''],
])('%s, seen on %s, reads "%s"', (time, today, text) => expect(formatTransferTime(time, today)).toBe(text));

test('a text without hours gives an empty time', () => expect([hhmm('2024-05-01'), hhmm(undefined)]).toEqual(['', '']));
