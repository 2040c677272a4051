/*
 * Lays out a screen of notices: a fixed header with the unread line and the filter chips, and
 * below it a scrolling list split by day. It holds no state and doesn't filter by tab: a press on
 * a chip goes out through `onTab`, and the caller answers with a new `tab` and its `notices`. The
 * grouping by day happens here, while `children` draws each notice.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EmptyState } from '@/components/design';
import { PT } from '@/theme/PT';
import { useProtoNav } from '../protoNavigation';
import { QuietButton } from './ActionButton';
import { Caption } from './Caption';
import { type FilterChip, FilterChips } from './FilterChips';
import { ProtoFrame } from './ProtoFrame';
import { ProtoHeader } from './ProtoHeader';

/**
 * Captions and values of `Notice.group` at once, in the order in which the sections appear.
 */
const DAY_GROUPS = ['Hôm nay', 'Hôm qua', 'Trước đó'] as const;

export type Notice = { id: number; group: (typeof DAY_GROUPS)[number]; read: boolean };

type Props<Item extends Notice, Key extends string> = {
  title: string;
  /**
   * Comes from the caller because `notices` covers just the active tab. With 3, the header says "3
   * chưa đọc" and offers the button that reads all; with 0, that button is left out.
   */
  unread: number;
  unreadColor: string;
  onReadAll: () => void;
  tabs: readonly FilterChip<Key>[];
  tab: Key;
  onTab: (key: Key) => void;
  countBg: string;
  /** Those of the active tab. */
  notices: readonly Item[];
  emptyTitle: string;
  emptyText: string;
  /** The rows reach the edges of the screen. */
  wide?: boolean;
  /**
   * Called by `map`, so the element it returns needs a React key of its own, such as the notice's
   * `id`.
   */
  children: (notice: Item) => ReactNode;
};

/** A manager's screen of notices, grouped by day, below tabs that count the unread ones. */
export const NoticeFrame = <Item extends Notice, Key extends string>({
  title,
  unread,
  unreadColor,
  onReadAll,
  tabs,
  tab,
  onTab,
  countBg,
  notices,
  emptyTitle,
  emptyText,
  wide,
  children,
}: Props<Item, Key>) => {
  const goProto = useProtoNav();
  return (
    <ProtoFrame
      wide={wide}
      gap={wide ? 0 : 10}
      header={
        <>
          <ProtoHeader
            boxed
            onBack={() => goProto('MANAGER-HOME')}
            title={title}
            text={unread > 0 ? `${unread} chưa đọc` : 'Tất cả đã đọc'}
            textColor={unread > 0 ? unreadColor : undefined}
            right={unread > 0 && <QuietButton small label="Đọc tất cả" onPress={onReadAll} />}
          />
          <FilterChips chips={tabs} active={tab} onChange={onTab} countBg={countBg} />
        </>
      }
    >
      {notices.length === 0 && (
        <EmptyState iconName="solar:bell-bing-bold-duotone" title={emptyTitle} description={emptyText} />
      )}
      {DAY_GROUPS.map((group) => {
        // Keeps the caller's order within a day, so sorting is up to the caller. A day without
        // notices loses its caption as well.
        const ofGroup = notices.filter((notice) => notice.group === group);
        // With `wide`, `ProtoFrame` adds no padding and the gaps are 0, so the caption brings its
        // own.
        return (
          ofGroup.length > 0 && (
            <View key={group} style={!wide && styles.cards}>
              <View style={wide && styles.caption}>
                <Caption color={PT.color.grey.g500}>{group}</Caption>
              </View>
              {ofGroup.map(children)}
            </View>
          )
        );
      })}
    </ProtoFrame>
  );
};

const styles = StyleSheet.create({
  cards: { gap: 10 },
  caption: { paddingHorizontal: 16, paddingTop: 16, paddingBottom: 8 },
});
