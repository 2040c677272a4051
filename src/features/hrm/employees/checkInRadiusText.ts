import type { WorkLocation } from './employeesApi';

/** How close people must be to check in at this place; undefined if the distance isn't checked. */
export const checkInRadiusText = (place?: WorkLocation | null): string | undefined =>
  place?.requiresGeolocation && place.radiusMeters != null ? `Trong ${place.radiusMeters}m từ địa điểm` : undefined;
