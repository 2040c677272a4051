import { list, type SentNumber } from './readers';

/** A switch as the service sends it: 1, "1" or true. */
type Switch = number | string | boolean | null;

export type RestaurantConfiguration = {
  code?: string | null;
  name?: string | null;
  address?: string | null;
  receipt_note?: string | null;
  enable_kitchen?: Switch;
  enable_staff_collect_money?: Switch;
  enable_transfer_reconciliation?: Switch;
  prepaid_mode_enabled?: Switch;
  export_vat_by_default?: Switch;
  enable_auto_print_bill?: Switch;
  enable_auto_print_receipt?: Switch;
  enable_sepay_payment?: Switch;
  include_amount_in_sepay_payment_qr_code?: Switch;
  bank_account_number?: string | null;
  bank_account_holder_name?: string | null;
  bank_name?: string | null;
  transfer_qr_code?: string | null;
  require_receipt_picture_when_complete_order_for_delivery_and_take_away_service?: Switch;
};

export type Restaurant = {
  id: number;
  name: string;
  address?: string | null;
  /** NaN if the service sends none. */
  location: { latitude: number; longitude: number };
  configuration?: RestaurantConfiguration | null;
};

/** A restaurant as a picker returns it: the other fields are only there if the picker knows them. */
export type PickedRestaurant = Pick<Restaurant, 'id' | 'name'> & Partial<Restaurant>;

export type RawRestaurant = {
  id?: number;
  name?: string;
  address?: string | null;
  latitude?: SentNumber;
  longitude?: SentNumber;
  configuration?: RestaurantConfiguration | null;
};

// One shared object: the query cache would take a new NaN for a change, and every list row would rerender.
const nowhere = { latitude: NaN, longitude: NaN };

export const transformRestaurant = (raw?: RawRestaurant | null): Restaurant | null => {
  if (!raw) return null;
  const [latitude, longitude] = [parseFloat(String(raw.latitude)), parseFloat(String(raw.longitude))];
  return {
    id: raw.id as number,
    name: raw.name as string,
    address: raw.address,
    location: Number.isNaN(latitude) && Number.isNaN(longitude) ? nowhere : { latitude, longitude },
    configuration: raw.configuration,
  };
};

export const transformRestaurantList = (raws: unknown): Restaurant[] =>
  list(raws, transformRestaurant).filter((restaurant) => restaurant !== null);
