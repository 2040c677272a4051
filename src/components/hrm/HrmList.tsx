import type { ReactElement, ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { RichProps } from '@/components/widgets/RichList';
import RichListView from '@/components/widgets/RichListView';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HrmOutdatedRow } from './HrmOutdatedRow';
import { HrmScreenState, type HrmScreenStateProps } from './HrmScreenState';
import { PressableView } from './PressableView';
import { Text } from './Text';
import { type HrmListState, knownCount } from './useHrmList';

type Name = string | number;

type Props<T> = Pick<
  HrmScreenStateProps,
  'skeleton' | 'errorText' | 'emptyTitle' | 'emptyHint' | 'emptyIcon' | 'emptyAction'
> &
  Pick<RichProps<T>, 'ref' | 'view' | 'above' | 'onScroll' | 'scrollEventThrottle'> & {
    name: string;
    list: HrmListState<T>;
    /** The records that the person has chosen to see, in the order to show them. By default all. */
    shown?: readonly T[];
    /** Shown instead of rows if there are records, but `shown` is empty: a text or an element. */
    noneShown?: ReactNode;
    /** While `shown` is empty, fetches further pages: they may have records for it. */
    asksWhenEmpty?: boolean;
    /** Identifies the record of a row, unless its `id` does. */
    keyOf?: (record: T) => Name;
    renderRow: (record: T) => ReactElement | null;
    /** Stays above the list while that scrolls, such as tabs. Hidden while there are no records. */
    header?: ReactNode;
    /** Scrolls with the rows, before the first. */
    intro?: ReactElement | null;
    /**
     * The records that `intro` shows. If they change, the rows move. While there are any, the list shows neither an
     * error nor "none": the intro says what is missing.
     */
    introKeys?: readonly Name[];
    /** Keeps the intro above a failed list, so that the person can change the filter there. */
    introStays?: boolean;
    /** Scrolls with the rows, after the last. */
    outro?: ReactElement | null;
    /** The free space below the last row. */
    bottomSpace?: number;
  };

const NONE: readonly Name[] = [];
/** Stands for the `HrmOutdatedRow`, which moves the rows below it. */
const OLD = ['old'];
const idOf = (record: unknown) => (record as { id: Name }).id;

/** The list of a screen: its states and pages. It can be pulled to refresh also while it is empty or has failed. */
export function HrmList<T>({
  ref,
  name,
  list,
  shown = list.records,
  view,
  above = NONE,
  noneShown,
  asksWhenEmpty = false,
  keyOf = idOf,
  renderRow,
  header,
  intro,
  introKeys = NONE,
  introStays = false,
  outro,
  bottomSpace,
  onScroll,
  scrollEventThrottle,
  skeleton,
  errorText,
  ...empty
}: Props<T>) {
  if (list.isLoading) return <HrmScreenState isLoading skeleton={skeleton} />;

  const { records, error, onRetry, nextPages } = list;
  const isWaiting = list.isPlaceholderData && !records.length;
  const isError = !isWaiting && knownCount(list) === undefined && !introKeys.length;
  const hasRecords = !isError && records.length > 0;
  const noRows = () => {
    if (hasRecords && asksWhenEmpty && nextPages.hasMore)
      return nextPages.hasFailed ? <MoreFailed onRetry={nextPages.onRetry} /> : <Searching />;
    if (hasRecords && noneShown) return <NoneShown>{noneShown}</NoneShown>;
    if (introKeys.length) return null;
    if (isWaiting) return <HrmScreenState isLoading skeleton={skeleton} />;
    return <HrmScreenState {...{ isError, error, errorText, onRetry, isEmpty: true, ...empty }} />;
  };
  return (
    <View style={hrmLayout.fill}>
      {hasRecords && !!header && <View style={styles.header}>{header}</View>}
      {hasRecords && <HrmOutdatedRow list={list} />}
      <RichListView
        ref={ref}
        name={name}
        data={isError ? [] : shown}
        dataUpdatedAt={list.updatedAt}
        keyOf={keyOf}
        view={view}
        above={[...(list.hasFailed ? OLD : NONE), ...above, ...introKeys]}
        renderItem={({ item }) => renderRow(item)}
        refreshing={list.isRefreshing}
        onRefresh={list.onPull}
        canLoadMore={nextPages.hasMore}
        asksWhenEmpty={asksWhenEmpty}
        onLoadMore={nextPages.onLoadMore}
        renderLoadingMore={nextPages.hasFailed ? () => <MoreFailed onRetry={nextPages.onRetry} /> : undefined}
        ListHeaderComponent={isError && !introStays ? null : intro}
        ListFooterComponent={outro}
        ListEmptyComponent={noRows()}
        onScroll={onScroll}
        scrollEventThrottle={scrollEventThrottle}
        contentContainerStyle={[
          (hasRecords || introKeys.length > 0 || introStays) && hrmLayout.content,
          bottomSpace !== undefined && { paddingBottom: bottomSpace },
        ]}
      />
    </View>
  );
}

const NoneShown = ({ children }: { children: ReactNode }) =>
  typeof children === 'string' ? (
    <Text size={14} narrowSize={13} color="on-surface-variant" style={styles.none}>
      {children}
    </Text>
  ) : (
    children
  );

const Searching = () => (
  <View style={styles.more}>
    <ActivityIndicator accessibilityLabel="Đang tải thêm" size="small" color={hrmPalette.primary} />
  </View>
);

const MoreFailed = ({ onRetry }: { onRetry: () => void }) => (
  <PressableView onPress={onRetry} accessibilityRole="button" style={styles.more}>
    <Text size={14} color="on-surface-variant">
      Không tải được phần tiếp theo.{' '}
      <Text weight="medium" color="primary">
        Thử lại
      </Text>
    </Text>
  </PressableView>
);

const styles = StyleSheet.create({
  header: { paddingTop: 12 },
  none: { paddingHorizontal: 32, paddingVertical: 40, textAlign: 'center' },
  more: { minHeight: 60, alignItems: 'center', justifyContent: 'center', paddingHorizontal: 16 },
});
