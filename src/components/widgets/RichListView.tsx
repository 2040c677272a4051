import type { FlashListProps } from '@shopify/flash-list';
import { RichList, type RichProps } from './RichList';

type Props<T> = RichProps<T> & {
  canRefresh?: boolean;
  refreshing?: boolean;
} & Omit<Partial<FlashListProps<T>>, keyof RichProps<T> | 'refreshing' | 'onEndReached' | 'keyExtractor' | 'extraData'>;

/** The vertical list of most screens: placeholders, empty view, pull to refresh, next pages. */
export default function RichListView<T>({ canRefresh = true, ...rest }: Props<T>) {
  const key = `_${rest.name}`;
  return <RichList {...rest} key={key} rowKey={key} canRefresh={canRefresh} />;
}
