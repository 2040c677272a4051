import { Header } from '@/components/layout/Header';
import { HeaderRestaurant } from '@/components/layout/HeaderRestaurant';
import TabBarPagerView from '@/components/widgets/TabBarPagerView';
import { useOrderBadgeQuery } from '../data/useOrderQueries';
import { OrdersTabHeader } from '../tables/OrdersTabHeader';
import { OrderViewSwitch } from '../tables/OrderViewSwitch';
import { ORDER_CATEGORIES } from './orderFilters';
import { OrderPagerView } from './OrderPagerView';
import { OrdersScreen } from './OrdersScreen';

/** A module runs when it is first named. Named here, the tab's first picture doesn't wait for its own. */
export const loadOrdersTab = () => [
  OrdersScreen,
  OrdersTabHeader,
  Header,
  HeaderRestaurant,
  OrderViewSwitch,
  TabBarPagerView,
  ORDER_CATEGORIES,
  useOrderBadgeQuery,
  OrderPagerView,
];
