/*
 * Checks how a place is matched by province or district, regardless of case and accents, and when
 * no id results.
 */
import { matchProvinceId } from './matchProvinceId';

/**
 * Entries 2 and 4 both contain "Biên Hòa", so the order matters: 4 is expected. The null name must
 * not break the search.
 */
const provinces = [
  { id: 1, name: 'Thành phố Hồ Chí Minh' },
  { id: 2, name: 'Thành phố Biên Hòa' },
  { id: 3, name: null },
  { id: 4, name: 'Biên Hòa, Đồng Nai' },
];

test.each([
  ['Ho Chi Minh City, found by its province', { province: 'Hồ Chí Minh', district: 'Biên Hòa' }, 1],
  ['elsewhere, the last entry that matches the district', { province: 'Đồng Nai', district: 'BIÊN HÒA' }, 4],
  ['a district that is not served', { province: 'Lâm Đồng', district: 'Đà Lạt' }, undefined],
  ['an empty district', { province: 'Đồng Nai', district: '' }, undefined],
  ['no district', { province: 'Đồng Nai' }, undefined],
  ['neither a province nor a district', undefined, undefined],
])('the province of a place: %s', (_, place, id) => expect(matchProvinceId(place, provinces)).toBe(id));
