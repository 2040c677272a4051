/*
 * Checks the two breadcrumb filters with tables of given and expected values: one cuts the whole
 * query off recruitment requests, the other masks single values in an address.
 */
import { maskSecrets, stripRecruitQuery } from './breadcrumbs';

/**
 * Used as a fetch and as a navigation, so that only the category decides whether the query goes.
 */
const recruit = 'https://api.example/hrm-recruitment/v1/candidates?phone=0900000001';
const crumb = (category: string, url?: string) => ({ category, data: url ? { url, method: 'GET' } : {} });

test.each([
  ['removes the query of a recruitment request', crumb('fetch', recruit), crumb('fetch', recruit.split('?')[0])],
  ['keeps the same query in a navigation breadcrumb', crumb('navigation', recruit), crumb('navigation', recruit)],
  [
    'keeps the query of any other request',
    crumb('xhr', 'https://api.example/fnb/v1?a=1'),
    crumb('xhr', 'https://api.example/fnb/v1?a=1'),
  ],
  ['accepts a request without an address', crumb('xhr'), crumb('xhr')],
])('stripRecruitQuery %s', (_case, given, kept) => expect(stripRecruitQuery(given)).toEqual(kept));

// A parameter's name must match in full after ? or &, so monkey=1 stays although it ends in "key".
// A value ends at & or #, so page=2 and the fragment #a survive.
test.each([
  ['https://speech.example/v1/text:synthesize?key=abc', 'https://speech.example/v1/text:synthesize?key=***'],
  [
    'https://maps.example/Place/Detail?place_id=7&api_key=abc',
    'https://maps.example/Place/Detail?place_id=7&api_key=***',
  ],
  [
    'https://s3.example/a.jpg?X-Amz-Date=1&X-Amz-Signature=abc#x',
    'https://s3.example/a.jpg?X-Amz-Date=1&X-Amz-Signature=***#x',
  ],
  ['https://api.example/x?keyword=0911&phone=0911#a', 'https://api.example/x?keyword=***&phone=***#a'],
  ['https://api.example/x?q=Mai&page=2&input=12+Ph%E1%BB%91', 'https://api.example/x?q=***&page=2&input=***'],
  ['https://api.example/list?monkey=1', 'https://api.example/list?monkey=1'],
])('only secrets are masked in %s', (url, masked) => expect(maskSecrets(crumb('xhr', url)).data.url).toBe(masked));
