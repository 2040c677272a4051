/*
 * Offers two sources for a delivery address, and the search text decides which one is on screen:
 * the customer's saved addresses while it is empty, search results otherwise. A saved address is
 * handed back at once, because it already has its coordinates and province. A search result first
 * needs its details from the place service and a province id matched from the served list. Both
 * ways end in `handBack` with the same `pendingShippingAddress` shape, and only a saved address
 * carries an `addressId`.
 */
import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { ActivityIndicator, ScrollView, StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import SearchBar from '@/components/widgets/SearchBar';
import SimpleSelectableItem from '@/components/widgets/SimpleSelectableItem';
import { showToast } from '@/platform/toast';
import type { CustomerAddress } from '@/services/apis/customerApi';
import { getPlaceDetails } from '@/services/apis/placeApi';
import { R } from '@/theme/R';
import { fromRouteParam } from '@/utils/routeParams';
import type { Customer } from '@/utils/transform/transformCustomer';
import { useBusy } from '@/hooks/useBusy';
import { useDebounce } from '@/hooks/useDebounce';
import { useHandBack } from '../choices/useHandBack';
import {
  type PlacePrediction,
  usePlaceSearchQuery,
  useProvinceListQuery,
  useUserAddressListQuery,
} from '../data/useAddressQueries';
import { type InProvince, isOutOfReach } from './isOutOfReach';
import { matchProvinceId } from './matchProvinceId';

const { colors, values } = R;

/**
 * Milliseconds without typing before the text is searched, so that a request isn't sent for each
 * letter.
 */
const SETTLED_AFTER = 2000;

/** Sets an order's delivery address: one that the customer has saved, or a place that the search finds. */
export function SearchAddressScreen() {
  const params = useLocalSearchParams<{ serializedCustomer?: string; restaurant?: string }>();
  const customer = fromRouteParam<Customer>(params.serializedCustomer);
  const restaurant = fromRouteParam<InProvince>(params.restaurant);
  const [text, setText] = useState('');
  // Without a customer the id is undefined, and the list below isn't shown either.
  const saved = useUserAddressListQuery(customer?.id);
  // The query follows the delayed text, while the choice between saved addresses and results
  // follows `text` itself. Clearing the field therefore brings the saved addresses back without
  // the delay.
  const places = usePlaceSearchQuery(useDebounce(text, SETTLED_AFTER));
  const provinces = useProvinceListQuery();
  const { isBusy, run } = useBusy();
  const handBack = useHandBack();

  // Missing coordinates are passed on as null and a missing address as an empty string, so the
  // receiver finds these fields in either case.
  const chooseSaved = ({ id, name, address, latitude, longitude, province_id }: CustomerAddress) =>
    handBack({
      pendingShippingAddress: {
        addressId: id,
        shippingAddress: address ?? '',
        latitude: latitude ?? null,
        longitude: longitude ?? null,
        provinceId: province_id,
        addressName: name,
      },
    });

  // The provinces are requested before the details are awaited, so the two requests overlap.
  // `served` is either the loaded query result or a promise of one; the `await` further down
  // accepts both. If the list can't be had, an empty one is used and the address goes back without
  // a province id.
  async function choosePlace({ placeId }: PlacePrediction): Promise<void> {
    // Usually the provinces were loaded long ago. If not, this waits for the request in progress.
    const served = provinces.data ? provinces : provinces.refetch({ cancelRefetch: false });
    // A rejected request is turned into an undefined status, so a network error and an answer
    // other than OK both end in the toast below.
    const { status, result } = await getPlaceDetails(placeId).catch(() => ({ status: undefined, result: undefined }));
    // An address text is required as well. On this path nothing is handed back, so the user can
    // tap another result.
    if (status !== 'OK' || !result?.formatted_address)
      return showToast({ type: 'danger', message: 'Không thể lấy thông tin địa chỉ' });
    // A place without geometry still counts: both coordinates become null.
    const { lat, lng } = result.geometry?.location ?? {};
    handBack({
      pendingShippingAddress: {
        shippingAddress: result.formatted_address,
        latitude: lat ?? null,
        longitude: lng ?? null,
        provinceId: matchProvinceId(result.compound, (await served).data ?? []),
        addressName: result.name,
      },
    });
  }

  // While a place is being fetched, its details show a spinner and the result rows are disabled,
  // so a second tap can't start another choice. Saved rows are disabled by `isOutOfReach` instead:
  // an address without coordinates in province 2 can't be chosen for a restaurant in province 1,
  // but one with coordinates can.
  return (
    <Page>
      <Header title="Chọn địa chỉ giao hàng" centerTitle={false} isWhite />
      <SearchBar
        autoFocus
        selectTextOnFocus
        placeholder="Nhập địa chỉ..."
        value={text}
        onChangeText={setText}
        size={17}
        containerStyle={styles.search}
      />
      {isBusy && <ActivityIndicator color={colors.primary} accessibilityLabel="Đang lấy địa chỉ" />}
      <KeyboardArea>
        <ScrollView keyboardShouldPersistTaps="handled" style={styles.list} contentContainerStyle={styles.rows}>
          {text === '' ? (
            !!customer?.id && (
              <>
                <CText type="medium" numberOfLines={1} style={styles.title}>
                  Địa chỉ của {customer.name}
                </CText>
                {saved.data?.map((address, index) => (
                  <SimpleSelectableItem
                    key={address.id ?? index}
                    title={address.name ?? undefined}
                    subtitle={address.address ?? undefined}
                    odd={index % 2 === 1}
                    isDisabled={isOutOfReach(address, restaurant)}
                    onSelect={() => chooseSaved(address)}
                  />
                ))}
                {saved.data?.length === 0 && <Nothing text="Không có địa chỉ" />}
                {saved.isError && !saved.data && (
                  <LoadFailure
                    title="Chưa tải được địa chỉ của khách"
                    isRetrying={saved.isFetching}
                    onRetry={() => void saved.refetch()}
                  />
                )}
              </>
            )
          ) : places.isError ? (
            <LoadFailure
              title={places.error.message || 'Chưa tìm được địa chỉ'}
              isRetrying={places.isFetching}
              onRetry={() => void places.refetch()}
            />
          ) : (
            <>
              {places.data?.map((place, index) => (
                <SimpleSelectableItem
                  key={place.placeId}
                  title={place.name}
                  subtitle={place.address}
                  odd={index % 2 === 1}
                  isDisabled={isBusy}
                  onSelect={() => run(() => choosePlace(place))}
                />
              ))}
              {places.data?.length === 0 && <Nothing text="Không có kết quả" />}
            </>
          )}
        </ScrollView>
      </KeyboardArea>
    </Page>
  );
}

const Nothing = ({ text }: { text: string }) => (
  <View style={styles.nothing}>
    <CText color={colors.darkBlue64}>{text}</CText>
  </View>
);

const styles = StyleSheet.create({
  search: { padding: values.padding },
  list: { flex: 1, borderTopWidth: 1, borderTopColor: colors.darkBlue08 },
  rows: { flexGrow: 1 },
  title: { paddingHorizontal: values.padding, lineHeight: 44 },
  nothing: { alignItems: 'center', marginTop: 20 },
});
