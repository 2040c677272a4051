import type { PlaceDetails, Province } from '@/services/apis/placeApi';
import { removeAccents } from '@/utils/text';

const fold = (text: string | null | undefined) => removeAccents((text ?? '').toLowerCase());

/**
 * Finds the entry of a place in the service's list of provinces. That list names Ho Chi Minh City as a whole, but
 * elsewhere the districts that are served. If several entries match, the last one counts.
 */
export function matchProvinceId(place: PlaceDetails['compound'], provinces: readonly Province[]): number | undefined {
  const province = fold(place?.province);
  const key = province.includes('ho chi minh') ? province : fold(place?.district);
  return key.trim() ? provinces.findLast(({ name }) => fold(name).includes(key))?.id : undefined;
}
