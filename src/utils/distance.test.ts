/*
 * Checks distances in kilometres, to within 0.05; one degree of latitude is about 111.19.
 */
import { getDistanceFromLatLonInKm } from './distance';

test.each([
  [10.77, 106.7, 10.77, 106.7, 0],
  [0, 0, 1, 0, 111.19],
  [21.0285, 105.8542, 10.7769, 106.7009, 1143.5],
])('from %s, %s to %s, %s it is %s km', (lat1, lon1, lat2, lon2, km) =>
  expect(getDistanceFromLatLonInKm(lat1, lon1, lat2, lon2)).toBeCloseTo(km, 1),
);
