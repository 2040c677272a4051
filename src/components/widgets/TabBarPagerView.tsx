import { memo, type ReactNode, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';

const { colors, values } = R;

type TabItem = { key: string; label: string; badge?: number };
type RenderPage<T> = (page: { item: T; index: number; isActive: boolean }) => ReactNode;

type Props<T extends TabItem> = {
  items: readonly T[];
  renderPage: RenderPage<T>;
  /** At the right end of the strip. */
  title?: string;
  titleComponent?: ReactNode;
  /** False: only the tabs change the page. */
  scrollEnabled?: boolean;
  /** Large enough to read and hit from a step away. */
  large?: boolean;
};

/** Tabs above pages. Renders the tabs first, then the active page, then the others. All pages stay mounted. */
export default function TabBarPagerView<T extends TabItem>({
  items,
  renderPage,
  title,
  titleComponent,
  scrollEnabled = true,
  large = false,
}: Props<T>) {
  const windowWidth = useWindowDimensions().width;
  const [measuredWidth, setMeasuredWidth] = useState(0);
  const [chosen, setChosen] = useState(0);
  const isAfterFrame = useAfterFirstPaint();
  const pages = useRef<ScrollView>(null);
  /** The page that the pager is scrolling to after a press on its tab. The pages in between don't become active. */
  const heading = useRef<number | null>(null);

  const width = measuredWidth || windowWidth;
  const focused = Math.max(0, Math.min(chosen, items.length - 1));

  const selectTab = (index: number) => {
    setChosen(index);
    heading.current = index;
    // Without swiping, show the page at once: while it slid in, its buttons would move under a hurried finger.
    pages.current?.scrollTo({ x: index * width, animated: scrollEnabled });
  };

  const followPages = (x: number) => {
    const index = Math.round(x / width);
    if (heading.current !== null && heading.current !== index) return;
    heading.current = null;
    if (index !== focused) setChosen(index);
  };

  // Keeps the active page in view after a rotation, and when pages first appear: a hurried tap may have chosen one.
  const place = useRef(focused);
  useEffect(() => {
    place.current = focused;
  }, [focused]);
  useEffect(() => {
    if (place.current) pages.current?.scrollTo({ x: place.current * width, animated: false });
  }, [width, isAfterFrame]);

  return (
    <View style={styles.fill}>
      <View style={[styles.strip, large && styles.largeStrip]}>
        <ScrollView
          horizontal
          bounces={false}
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          style={large ? styles.largeTabs : styles.fill}
          contentContainerStyle={styles.tabs}
        >
          {items.map(({ key, label, badge }, index) => (
            <TabBarItem
              key={key}
              index={index}
              label={label}
              badge={badge}
              isFocused={index === focused}
              large={large}
              onPressItem={selectTab}
            />
          ))}
        </ScrollView>
        {titleComponent ??
          (title ? (
            <CText type="medium" size="x-large" style={styles.title}>
              {title}
            </CText>
          ) : null)}
      </View>
      {isAfterFrame && (
        <ScrollView
          ref={pages}
          horizontal
          pagingEnabled
          nestedScrollEnabled
          bounces={false}
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          scrollEnabled={scrollEnabled}
          scrollEventThrottle={16}
          style={styles.fill}
          onLayout={({ nativeEvent }) => {
            if (nativeEvent.layout.width > 0) setMeasuredWidth(nativeEvent.layout.width);
          }}
          onScrollBeginDrag={() => {
            heading.current = null;
          }}
          onScroll={({ nativeEvent }) => {
            // A covered screen has no width in browsers, and its pager then reports the first page.
            if (nativeEvent.layoutMeasurement?.width !== 0) followPages(nativeEvent.contentOffset.x);
          }}
        >
          {items.map((item, index) => (
            <View key={item.key} style={[styles.page, { width }]}>
              <Page
                item={item}
                index={index}
                isActive={index === focused}
                renderPage={renderPage as RenderPage<TabItem>}
              />
            </View>
          ))}
        </ScrollView>
      )}
    </View>
  );
}

type PageProps = { item: TabItem; index: number; isActive: boolean; renderPage: RenderPage<TabItem> };

/** When the tab changes, only the old and the new page rerender. */
const Page = memo(({ item, index, isActive, renderPage }: PageProps) => {
  const isAfterFirst = useAfterFirstPaint();
  return (isActive || isAfterFirst) && renderPage({ item, index, isActive });
});
Page.displayName = 'Page';

type TabBarItemProps = {
  index: number;
  label: string;
  badge?: number;
  isFocused: boolean;
  large: boolean;
  onPressItem: (index: number) => void;
};

const TabBarItem = memo(({ index, label, badge = 0, isFocused, large, onPressItem }: TabBarItemProps) => (
  <CTouchable
    accessibilityRole="button"
    accessibilityState={{ selected: isFocused }}
    disabled={isFocused}
    onPress={() => onPressItem(index)}
    style={[styles.tabTouch, large && styles.largeTouch]}
  >
    <View style={[styles.tab, large && styles.largeTab, isFocused ? styles.focusedTab : styles.idleTab]}>
      <CText
        type={isFocused ? 'medium' : 'regular'}
        color={isFocused ? colors.slate950 : colors.slate700}
        size={large ? 'large' : 'medium'}
        style={!large && styles.label}
      >
        {label}
      </CText>
      {badge > 0 && (
        <View style={[styles.badge, large && styles.largeBadge]}>
          <CText size={large ? 'large' : 'tiny'} color={colors.primary50}>
            {badge}
          </CText>
        </View>
      )}
    </View>
  </CTouchable>
));
TabBarItem.displayName = 'TabBarItem';

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: { height: '100%' },
  strip: { height: 48, flexDirection: 'row', alignItems: 'center', backgroundColor: colors.slate200 },
  // If both don't fit in one row, what stands at the end moves below the tabs.
  largeStrip: { height: 'auto', flexWrap: 'wrap', justifyContent: 'flex-end' },
  largeTabs: { flexGrow: 1, flexShrink: 1, flexBasis: 480 },
  title: { paddingHorizontal: values.padding },
  tabs: { alignItems: 'flex-end' },
  // The whole height of the strip can be tapped; the visible tab is lower.
  tabTouch: { height: 48, justifyContent: 'flex-end', marginRight: 4 },
  largeTouch: { height: 52 },
  tab: {
    height: 36,
    flexDirection: 'row',
    alignItems: 'center',
    gap: values.paddingMicro * 2,
    paddingHorizontal: values.padding,
    borderTopLeftRadius: values.borderRadiusLarge,
    borderTopRightRadius: values.borderRadiusLarge,
  },
  largeTab: { height: 46, paddingHorizontal: 14, gap: 8 },
  focusedTab: { backgroundColor: colors.primary5 },
  // Paler than the active tab, but the badge keeps its full colour to draw attention.
  idleTab: { backgroundColor: `${colors.primary5}80` },
  label: { lineHeight: 20 },
  badge: {
    minWidth: 18,
    height: 18,
    borderRadius: 9,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.primary,
  },
  largeBadge: { minWidth: 30, height: 30, borderRadius: 15, paddingHorizontal: 6 },
});
