/*
 * Checks that values survive the route encoding and that foreign parameters give undefined.
 */
import { fromRouteParam, toRouteParam } from './routeParams';

test.each(['100% "phở"', { id: 0, name: 'Bàn 7/2', tags: ['%2F'] }, null, 0])(
  '%j survives a router that decodes twice',
  (value) => expect(fromRouteParam(decodeURIComponent(decodeURIComponent(toRouteParam(value))))).toEqual(value),
);

// 'ff' passes the hex check but decodes to invalid JSON, so it reaches the `catch`.
test.each([undefined, '', 'plain', 'abc', ['61'], 'ff'])(
  'a parameter %j that toRouteParam didn’t write is ignored',
  (param) => expect(fromRouteParam(param as string)).toBeUndefined(),
);
