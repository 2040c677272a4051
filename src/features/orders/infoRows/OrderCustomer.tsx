/*
 * Shows the customer of an order with buttons to change, call or remove them. Changing opens the
 * search screen, which gets the current path and customer as route parameters; no result comes
 * back through this component. Without a customer the row only offers to choose one.
 */
import { router, usePathname } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { openPhoneCall } from '@/platform/phoneCall';
import { R } from '@/theme/R';
import { toRouteParam } from '@/utils/routeParams';
import type { Customer } from '@/utils/transform/transformCustomer';
import { ButtonChange } from './ButtonChange';
import { EmptyInfoRow, InfoRow, InfoText } from './InfoRow';
import { RemoveButton } from './RemoveButton';

const { colors, images, values } = R;

type Props = {
  /** Without an id: the walk-in customer. */
  customer?: Partial<Customer> | null;
  editable?: boolean;
  removable?: boolean;
  /** Must ask for confirmation: the row doesn't. */
  onRemove?: () => void;
};

export function OrderCustomer({ customer, editable = false, removable = false, onRemove }: Props) {
  const pathname = usePathname();
  // The path tells the search screen where it was opened from. The customer is added only if there
  // is one, since spreading null adds no parameter.
  const search = () =>
    router.push({
      pathname: '/(screens)/search-customer',
      params: { previousRoute: pathname, ...(customer && { customer: toRouteParam(customer) }) },
    });
  // Only a missing customer counts as empty. A walk-in customer is an object without an id and
  // gets the full row below. `editable` isn't looked at here.
  if (!customer) return <EmptyInfoRow title="Khách hàng" onPress={search} />;

  const { name, phone } = customer;
  // `removable` alone isn't enough: without a handler the button would do nothing, so it is left
  // out.
  const canRemove = removable && !!onRemove;
  // A row that can be changed but not removed has no call button, even with a phone number. A
  // read-only row has one whenever there is a number.
  const canCall = !!phone && (canRemove || !editable);
  return (
    <InfoRow
      title="Khách hàng"
      control={
        <View style={styles.controls}>
          {editable && <ButtonChange accessibilityLabel="Thay đổi khách hàng" onPress={search} />}
          {canCall && (
            <CTouchable
              accessibilityRole="button"
              accessibilityLabel="Gọi khách hàng"
              hitSlop={6}
              onPress={() => openPhoneCall(phone)}
              style={styles.call}
            >
              <CIcon source={images.icCall} size={20} />
            </CTouchable>
          )}
          {canRemove && <RemoveButton accessibilityLabel="Bỏ khách hàng khỏi đơn" onPress={onRemove} />}
        </View>
      }
    >
      <InfoText>{name}</InfoText>
      {!!phone && (
        <CText size="small" color={colors.darkBlue64}>
          {phone}
        </CText>
      )}
    </InfoRow>
  );
}

const styles = StyleSheet.create({
  controls: { flexDirection: 'row', alignItems: 'center', gap: values.padding },
  call: { width: 36, height: 36, alignItems: 'center', justifyContent: 'center' },
});
