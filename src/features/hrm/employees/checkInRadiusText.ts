import type { WorkLocation } from './employeesApi';

/** How near somebody must be to check in there; nothing where it doesn't matter. */
export const checkInRadiusText = (place?: WorkLocation | null): string | undefined =>
  place?.requiresGeolocation && place.radiusMeters != null ? `Trong ${place.radiusMeters}m từ địa điểm` : undefined;
