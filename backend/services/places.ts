/*
 * Answers the province list and a place search over three fixed places. A search returns
 * predictions with a `place_id`, which the detail route then exchanges for coordinates and the
 * full address. Both search routes refuse a request without an `api_key`.
 */
import type { Hono } from 'hono';
import { ok } from '../answers';
import { provinces } from '../data/places';

const places = [
  {
    place_id: 'pho-di-bo',
    name: 'Phố đi bộ Nguyễn Huệ',
    street: 'Nguyễn Huệ, Bến Nghé',
    location: { lat: 10.7743, lng: 106.7038 },
    compound: { province: 'Hồ Chí Minh', district: 'Quận 1' },
  },
  {
    place_id: 'hem-nguyen-trai',
    name: '125/8 Nguyễn Trãi',
    street: 'Phường Bến Thành',
    location: { lat: 10.7689, lng: 106.6891 },
    compound: { province: 'Hồ Chí Minh', district: 'Quận 1' },
  },
  {
    place_id: 'van-mieu-tran-bien',
    name: 'Văn miếu Trấn Biên',
    street: 'Nguyễn Trãi, Bửu Long',
    location: { lat: 10.9574, lng: 106.8098 },
    compound: { province: 'Đồng Nai', district: 'Biên Hòa' },
  },
];
const addressOf = ({ name, street, compound }: (typeof places)[number]) =>
  [name, street, compound.district, compound.province].join(', ');
/**
 * The extra 2 skips the comma and space after the name, so 'Văn miếu Trấn Biên' leaves 'Nguyễn
 * Trãi, Bửu Long, Biên Hòa, Đồng Nai'.
 */
const secondary = (place: (typeof places)[number]) => addressOf(place).slice(place.name.length + 2);
/**
 * NFD splits an accented letter into its base and combining marks, which are then dropped. The
 * letter đ has no such split and needs its own replacement, after lowercasing so that Đ is covered
 * too. 'Phố đi bộ' becomes 'pho di bo'.
 */
const fold = (text: string) =>
  text
    .toLowerCase()
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .replace(/đ/g, 'd');

/** The provinces that the chain delivers to, and a stand-in for the outside place search. */
export default function placesService(app: Hono) {
  app.get('/fnb/v1/staff/master-data/getProvinceList', (c) => ok(c, provinces));

  const denied = { status: 'REQUEST_DENIED', error_message: 'Khoá tìm địa điểm không hợp lệ' };
  app.get('/Place/AutoComplete', (c) => {
    if (!c.req.query('api_key')) return c.json(denied, 403);
    const input = fold(c.req.query('input') ?? '');
    // The input must occur as one unbroken piece of the address: 'nguyen trai' finds two places,
    // one by its name and one by its street.
    const found = places.filter((place) => fold(addressOf(place)).includes(input));
    return c.json({
      status: 'OK',
      predictions: found.map((place) => ({
        place_id: place.place_id,
        description: addressOf(place),
        structured_formatting: { main_text: place.name, secondary_text: secondary(place) },
      })),
    });
  });
  app.get('/Place/Detail', (c) => {
    if (!c.req.query('api_key')) return c.json(denied, 403);
    const place = places.find(({ place_id }) => place_id === c.req.query('place_id'));
    if (!place) return c.json({ status: 'NOT_FOUND' }, 404);
    const { name, compound, location } = place;
    return c.json({
      status: 'OK',
      result: { name, formatted_address: addressOf(place), geometry: { location }, compound },
    });
  });
}
