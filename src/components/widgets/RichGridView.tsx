import { RefreshControl } from '@/platform/RefreshControl';
import { RichList, type RichProps } from './RichList';

type Props<T> = RichProps<T> & { numColumns: number };

/** RichListView with columns; the pull indicator goes as soon as the refresh has begun. */
export default function RichGridView<T>({ onRefresh, ...rest }: Props<T>) {
  return (
    <RichList
      {...rest}
      rowKey={rest.name}
      asksWhenEmpty
      refreshControl={onRefresh && <RefreshControl refreshing={false} onRefresh={onRefresh} />}
    />
  );
}
