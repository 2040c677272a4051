/*
 * Pins how an id becomes one path segment: reserved characters are percent-encoded, and ids that
 * would change the path are refused.
 */
import { pathSegment } from './pathSegment';

test.each([
  ['00000000-0000-0000-0000-000000000001', '00000000-0000-0000-0000-000000000001'],
  [12, '12'],
  ['a/../b?c', 'a%2F..%2Fb%3Fc'],
])('%s becomes one segment of a path', (id, segment) => expect(pathSegment(id)).toBe(segment));

test.each(['', '.', '..'])('"%s" is refused as an id', (id) => expect(() => pathSegment(id)).toThrow());
