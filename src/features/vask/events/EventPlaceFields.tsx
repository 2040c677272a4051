/*
 * Lets a person choose between a store and a customer's address, and shows the field that fits
 * `value.type`. It keeps no state: each edit emits a complete new location, so the fields of one
 * type don't leak into the other. The store itself is picked elsewhere, since the field only calls
 * `onOpenStores` and shows the name it is given.
 */
import { View } from 'react-native';
import { FieldFrame, HrmChipGroup, HrmFormField, HrmSelectField, TextInput } from '@/components/hrm';
import type { VaskEventLocation } from '@/utils/vask/operationRecords';
import { EVENT_LOCATION_TYPE } from '@/utils/vask/taskCodes';
import { EVENT_LOCATION_TYPE_LABEL } from './eventSetRules';

type Props = {
  value: VaskEventLocation;
  /**
   * Without a name the field shows its placeholder, even if `value` holds a store's ID.
   */
  storeName?: string;
  /** The store that is preselected when "Cửa hàng" (store) is tapped. */
  firstStoreId: string;
  /**
   * False disables the store field only; the type chips keep working.
   */
  canPickStore: boolean;
  /**
   * Switching to the customer's address starts with an empty text, so an address typed before a
   * detour to the store is gone.
   */
  onChange: (location: VaskEventLocation) => void;
  onOpenStores: () => void;
  storeError?: string;
  addressError?: string;
};

const { STORE, CUSTOMER_ADDRESS } = EVENT_LOCATION_TYPE;
const TYPES = [STORE, CUSTOMER_ADDRESS] as const;

/** Where an event takes place: at a store, or at the customer's. */
export const EventPlaceFields = ({
  value,
  storeName,
  firstStoreId,
  canPickStore,
  onChange,
  onOpenStores,
  storeError,
  addressError,
}: Props) => (
  <View>
    <FieldFrame label="Địa điểm diễn ra">
      <HrmChipGroup
        testID="eventPlace#type"
        items={TYPES.map((type) => ({ value: type, label: EVENT_LOCATION_TYPE_LABEL[type] }))}
        value={value.type}
        onChange={(type) =>
          onChange(type === STORE ? { type, locationId: firstStoreId } : { type: CUSTOMER_ADDRESS, address: '' })
        }
      />
    </FieldFrame>
    {value.type === STORE ? (
      <HrmSelectField
        required
        testID="eventPlace#store"
        label="Cửa hàng"
        leadingIcon="storefront"
        value={storeName ? { title: storeName } : undefined}
        placeholder="Chọn cửa hàng"
        disabled={!canPickStore}
        error={storeError}
        onPress={onOpenStores}
      />
    ) : (
      <HrmFormField required label="Địa chỉ của khách" error={addressError}>
        <TextInput
          testID="eventPlace#address"
          placeholder="Nhập địa điểm của khách"
          value={value.address}
          onChangeText={(address) => onChange({ type: CUSTOMER_ADDRESS, address })}
        />
      </HrmFormField>
    )}
  </View>
);
