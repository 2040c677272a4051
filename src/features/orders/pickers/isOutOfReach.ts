import type { CustomerAddress } from '@/services/apis/customerApi';

/** What the back end tells of a restaurant's place. */
export type InProvince = { province_id?: number | string | null };

/** Without coordinates nobody knows how far it is: such an address serves only in the restaurant's own province. */
export const isOutOfReach = (
  { latitude, longitude, province_id }: CustomerAddress,
  restaurant: InProvince | undefined,
): boolean => !(latitude && longitude) && String(province_id ?? '') !== String(restaurant?.province_id ?? '');
