import { type CustomerAddress, getUserAddressList } from '@/services/apis/customerApi';
import { unwrapData } from '@/services/apis/httpClients';
import { getProvinceList, placeAutocomplete, type Province } from '@/services/apis/placeApi';
import { useAppQuery } from '@/services/query/useAppQuery';
import { onlyWithFields } from '@/utils/onlyWithFields';
import { withoutNulls } from '@/utils/withoutNulls';
import { orderQueryKeys } from './orderQueryKeys';

const listOf = <T>(content: T[] | undefined): T[] => (Array.isArray(content) ? content : []);

/** The addresses that are saved with a customer. */
export const useUserAddressListQuery = (customerId: number | null | undefined) =>
  useAppQuery(
    orderQueryKeys.userAddressList(customerId),
    async () => listOf(unwrapData<CustomerAddress[]>(await getUserAddressList({ customerId: customerId! }))),
    { enabled: !!customerId, refetchOnMount: 'always' },
  );

export const useProvinceListQuery = () =>
  useAppQuery(orderQueryKeys.provinceList(), async () => listOf(unwrapData<Province[]>(await getProvinceList())), {
    staleTime: 3_600_000,
  });

/** A place found by the search. Its details are fetched once it is chosen. */
export type PlacePrediction = { placeId: string; name?: string; address?: string };

/** The search's own error message; missing if no answer came. */
type PlaceSearchFailure = { message?: string };

/** Searches for places by the typed text, from three characters on. */
export const usePlaceSearchQuery = (text: string) =>
  useAppQuery<PlacePrediction[], PlacePrediction[], PlaceSearchFailure>(
    orderQueryKeys.placeSearch(text),
    async () => {
      const { status, predictions, error_message } = await placeAutocomplete(text).catch(() => {
        throw {} satisfies PlaceSearchFailure;
      });
      if (status !== 'OK' || !Array.isArray(predictions)) throw { message: error_message } satisfies PlaceSearchFailure;
      // The app's HTTP clients remove nulls from answers, but this answer hasn't passed through them.
      return onlyWithFields(withoutNulls(predictions), 'place_id').map(
        ({ place_id, description, structured_formatting }) => ({
          placeId: place_id,
          name: structured_formatting?.main_text,
          address: description,
        }),
      );
    },
    { enabled: text.length > 2, showLoading: true },
  );
