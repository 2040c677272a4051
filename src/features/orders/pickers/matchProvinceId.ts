import type { PlaceDetails, Province } from '@/services/apis/placeApi';
import { removeAccents } from '@/utils/text';

const fold = (text: string | null | undefined) => removeAccents((text ?? '').toLowerCase());

/**
 * The province of the service's own list that a place lies in. The list names Ho Chi Minh City as a whole, and
 * elsewhere the districts that are served; of several that fit, the last counts.
 */
export function matchProvinceId(place: PlaceDetails['compound'], provinces: readonly Province[]): number | undefined {
  const province = fold(place?.province);
  const key = province.includes('ho chi minh') ? province : fold(place?.district);
  return key.trim() ? provinces.findLast(({ name }) => fold(name).includes(key))?.id : undefined;
}
