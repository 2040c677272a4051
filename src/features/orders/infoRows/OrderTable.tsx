/*
 * Shows the tables of an order on one line and opens the table picker to change them. The
 * restaurant, the chosen tables and the order id go along as route parameters, each only if known.
 */
import { router } from 'expo-router';
import { CText } from '@/components/CText';
import { toRouteParam } from '@/utils/routeParams';
import type { PickedRestaurant } from '@/utils/transform/transformRestaurant';
import type { PickedTable } from '@/utils/transform/transformTable';
import { EmptyInfoRow, InfoRow, InfoText } from './InfoRow';
import { tableLine } from './tableLine';

type Props = {
  tables?: readonly PickedTable[] | null;
  restaurant?: PickedRestaurant | null;
  /** Only for an open order: its own tables can be chosen although they are occupied. */
  orderId?: number | string;
  editable?: boolean;
};

export function OrderTable({ tables, restaurant, orderId, editable = false }: Props) {
  // The id is compared with undefined rather than tested for truth, so an id of 0 is sent too.
  const pick = () =>
    router.push({
      pathname: '/(screens)/table-picker',
      params: {
        ...(restaurant && { restaurant: toRouteParam(restaurant) }),
        ...(tables && { tables: toRouteParam(tables) }),
        ...(orderId !== undefined && { targetOrderId: String(orderId) }),
      },
    });
  // Missing and empty lists both leave `first` undefined. Building the list again from its parts
  // shows the type checker that `tableLine` gets at least one table.
  const [first, ...others] = tables ?? [];
  if (!first) return <EmptyInfoRow title="Bàn/Phòng" disabled={!editable} onPress={pick} />;
  const [kind, names] = tableLine([first, ...others]);
  return (
    <InfoRow title="Bàn/Phòng" onChange={editable && pick}>
      <InfoText>
        {`${kind} `}
        <CText type="medium" lineHeight="medium">
          {names}
        </CText>
      </InfoText>
    </InfoRow>
  );
}
