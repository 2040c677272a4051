import type { CustomerAddress } from '@/services/apis/customerApi';

/** The province of a restaurant, as the back end sends it. */
export type InProvince = { province_id?: number | string | null };

/** Without coordinates the distance is unknown: such an address can only be used in the restaurant's own province. */
export const isOutOfReach = (
  { latitude, longitude, province_id }: CustomerAddress,
  restaurant: InProvince | undefined,
): boolean => !(latitude && longitude) && String(province_id ?? '') !== String(restaurant?.province_id ?? '');
