import { router } from 'expo-router';
import { CText } from '@/components/CText';
import { toRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import type { PickedTable } from '@/utils/transform/transformTable';
import { ButtonChange } from './ButtonChange';
import { InfoRow, InfoText } from './InfoRow';
import { tableLine } from './tableLine';

type Props = {
  tables?: readonly PickedTable[] | null;
  restaurant?: PickedRestaurant | null;
  /** Of an open order: its own tables aren't taken. */
  orderId?: number | string;
  editable?: boolean;
};

export function OrderTable({ tables, restaurant, orderId, editable = false }: Props) {
  const pick = () =>
    router.push({
      pathname: '/(screens)/table-picker',
      params: {
        ...(restaurant && { restaurant: toRouteParam(restaurant) }),
        ...(tables && { tables: toRouteParam(tables) }),
        ...(orderId !== undefined && { targetOrderId: String(orderId) }),
      },
    });
  const [first, ...others] = tables ?? [];
  if (!first)
    return (
      <InfoRow title="Bàn/Phòng">
        <ButtonChange title="Chọn bàn/phòng" disabled={!editable} onPress={pick} />
      </InfoRow>
    );
  const [kind, names] = tableLine([first, ...others]);
  return (
    <InfoRow
      title="Bàn/Phòng"
      control={editable && <ButtonChange accessibilityLabel="Thay đổi bàn/phòng" onPress={pick} />}
    >
      <InfoText>
        {`${kind} `}
        <CText type="medium" lineHeight="medium">
          {names}
        </CText>
      </InfoText>
    </InfoRow>
  );
}
