import type { ReactNode } from 'react';
import { Header } from '@/components/layout/Header';
import { RestaurantSwitch } from '@/components/layout/RestaurantSwitch';
import { R } from '@/theme/R';

const { colors } = R;

type RestaurantProps = Parameters<typeof RestaurantSwitch>[0];
type Props = Omit<RestaurantProps, 'restaurant'> & {
  left: ReactNode;
  /** Missing for people without a restaurant. */
  restaurant?: RestaurantProps['restaurant'];
};

/** Shared by the orders and the table map, so that nothing moves when the person switches between them. */
export const OrdersTabHeader = ({ left, restaurant, ...rest }: Props) => (
  <Header
    canGoBack={false}
    backgroundColor={colors.slate200}
    tintColor={colors.slate950}
    leftComponent={left}
    centerComponent={restaurant && <RestaurantSwitch {...rest} restaurant={restaurant} />}
  />
);
