/*
 * Checks how scanned text becomes a table's data, for encoded and plain codes, and which texts are
 * refused.
 */
import { parseTableQr, qrFields } from './parseTableQr';

/**
 * Latin-1 writes one byte per character, the counterpart of what atob returns.
 */
const encode = (text: string) => Buffer.from(text, 'latin1').toString('base64');
/**
 * The 17 characters encode to 24 with one "=", and the four at the end make 28, enough to be
 * recognised as a random end.
 */
const padded = `${encode('12%3%A1%170000000')}ab1z`;

test('a printed code is read, and kept as it was scanned', () => {
  expect(padded).toContain('=');
  expect(parseTableQr(padded)).toEqual({
    tableId: 12,
    restaurantId: 3,
    tableName: 'A1',
    timestamp: 170000000,
    rawData: '12%3%A1%170000000',
    originalQRData: padded,
  });
});

// 18 characters encode without "=", so nothing is cut off. "1%2%A%1700" has padding but is only 16
// long.
test.each([
  ['as plain text', '12%3%A1%5', { tableId: 12, timestamp: 5, originalQRData: null }],
  ['encoded without padding', encode('12%3%A1%1700000000'), { rawData: '12%3%A1%1700000000', originalQRData: null }],
  [
    'encoded in up to 20 characters, all of which count',
    encode('1%2%A%1700'),
    { rawData: '1%2%A%1700', originalQRData: null },
  ],
  ['with one character for each byte', encode('7%1%PhÃ²ng%1'), { tableName: 'PhÃ²ng' }],
  ['with letters after the digits', '12b%3%A1%', { tableId: 12, timestamp: NaN }],
])('reads a table’s code %s', (_, text, data) => expect(parseTableQr(text)).toMatchObject(data));

// Covers a missing or zero table number, empty fields, and three or five fields instead of four.
test.each(['%3%A1%5', '0%3%A1%5', 'b%3%A1%5', '12%%A1%5', '12%3%%5', '12%3%A1', '12%3%A1%5%6', 'HANDOVER%X%1', ''])(
  '"%s" names no table',
  (text) => expect(parseTableQr(text)).toBeUndefined(),
);

test('a handover code is plain text and isn’t decoded', () => {
  expect(qrFields('HANDOVER%PH-12%1700000000000')).toEqual(['HANDOVER', 'PH-12', '1700000000000']);
});
