import { RichList, type RichProps } from './RichList';

type Props<T> = RichProps<T> & { numColumns: number };

/** `RichListView` with columns. The pull-to-refresh spinner disappears as soon as the refresh has begun. */
export default function RichGridView<T>(props: Props<T>) {
  return <RichList {...props} rowKey={props.name} canRefresh={!!props.onRefresh} asksWhenEmpty />;
}
