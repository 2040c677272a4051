/*
 * Connects the menu search, the lines being edited and the one open row. The typed text gives
 * `products`: while undefined, placeholders are shown, and an empty array shows a message or, if
 * the menu is missing, a retry button. Choosing a dish adds a line to the picker's store, and then
 * `turnTo` opens its row and scrolls there. Because rows grow and move in the process, the taps on
 * them are checked by several guards, which rely on the order of the rows and the time of the last
 * opening or scrolling.
 */
import { useLocalSearchParams } from 'expo-router';
import { useEffect, useRef, useState } from 'react';
import { FlatList, ScrollView, StyleSheet, type TextInput, View } from 'react-native';
import { useStore } from 'zustand';
import { useShallow } from 'zustand/react/shallow';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Header } from '@/components/layout/Header';
import { Page } from '@/components/layout/Page';
import { useSteadyTaps } from '@/components/steadyTaps';
import { TouchGuard } from '@/components/TouchGuard';
import ItemSeparatorComponent from '@/components/widgets/ItemSeparatorComponent';
import { LoadFailure } from '@/components/widgets/LoadFailure';
import SearchBar from '@/components/widgets/SearchBar';
import { DarkStatusBar } from '@/components/widgets/StatusBars';
import { focusedInput } from '@/platform/keyboard';
import { R } from '@/theme/R';
import { useAfterFirstPaint } from '@/hooks/useAfterFirstPaint';
import type { PickerProduct } from '../data/localProducts';
import { useProductFilterListQuery } from '../data/useProductQueries';
import { useControlsInSight } from '../lines/useControlsInSight';
import { syncMenu } from '../menu/menuSync';
import { hasMoreToChoose, rowPlaces } from './pickerLines';
import { PickerRow } from './PickerRow';
import { ProductItemSkeleton } from './ProductItemSkeleton';
import { useChooseProduct } from './useChooseProduct';
import { useMenuSearch } from './useMenuSearch';
import { useOpenRow } from './useOpenRow';
import { usePickerLines } from './usePickerLines';

const { colors, values } = R;

/**
 * Milliseconds from mounting until the search field takes the focus.
 */
const FOCUS_AFTER = 500;
/**
 * Used both for the list's first batch and for the number of placeholders.
 */
const ROWS_AT_ONCE = 8;
/** Rendered first, the others right after: as many as stay visible above the keyboard, which opens by itself. */
const FIRST_ROWS = 4;
/**
 * The chips' `hitSlop` adds 6 above and below, which makes a touch height of 48.
 */
const KEYWORD_HEIGHT = 36;

/** The menu from which dishes are added to a new or an open order. Works offline. */
export function ProductPickerScreen() {
  const { previousRoute = 'create-order', restaurantId } = useLocalSearchParams<{
    previousRoute?: string;
    restaurantId?: string;
  }>();
  // Without the route parameter the order counts as new, because `previousRoute` then defaults to
  // "create-order".
  const isNewOrder = previousRoute.includes('create-order');
  // The first render is kept small: four rows, and an empty strip in place of the keywords if the
  // dishes are there already. The strip has a fixed height, so the list doesn't jump when the
  // keywords appear.
  const isAfterFrame = useAfterFirstPaint();
  const picker = usePickerLines(isNewOrder);
  // A missing or unreadable id becomes NaN and then null, and so does 0; "12" becomes 12.
  const { text, setText, searched, isSearching, isMenuMissing, products } = useMenuSearch(
    Number.parseInt(restaurantId ?? '', 10) || null,
  );
  const keywords = useProductFilterListQuery().data?.data?.data ?? [];
  const { field, selection, selectText, dropSelection } = useSearchField();

  const { openRow, toggleRow, list, measure, onScroll, isWhileOpening, isWhileScrolling } = useOpenRow();
  const { onFocus, onLayout } = useControlsInSight(list, openRow);
  // Selects the text that is in the field now, so typing after a tap on a row starts a new search.
  // Called with the open row's index, it closes that row.
  const turnTo = (index: number) => {
    selectText(text);
    toggleRow(index);
  };
  // `turnTo` runs after the line has been added. If a combo is refused or the person goes back,
  // the open row stays as it is.
  const choose = useChooseProduct(picker, isNewOrder, turnTo);

  // `rowPlaces` builds a new array on each call, so it has to be compared item by item. A changed
  // quantity gives the same names and causes no render here, while an added line or another open
  // row gives different ones. While the dishes load, the list of places is empty.
  const places = useStore(
    picker.store,
    useShallow(({ orderProductMap }) => rowPlaces(products ?? [], orderProductMap, openRow)),
  );
  const isMisplacedTap = useSteadyTaps(searched, places);

  return (
    <Page edges={[]}>
      <DarkStatusBar />
      <Header title="Thực đơn" centerTitle={false} />
      <KeyboardArea>
        <SearchBar
          ref={field}
          value={text}
          onChangeText={(typed) => {
            // The selection belongs to the old text. If it stayed set, it would be applied to the
            // new text while the person types.
            dropSelection();
            setText(typed);
          }}
          selection={selection}
          onSelectionChange={dropSelection}
          selectTextOnFocus
          placeholder="Nhập tên để tìm món..."
          showClearButton
          onClear={() => setText('')}
          containerStyle={styles.search}
        />
        {keywords.length > 0 && (
          <View style={styles.strip}>
            {(isAfterFrame || !products) && (
              <ScrollView
                horizontal
                showsHorizontalScrollIndicator={false}
                keyboardShouldPersistTaps="handled"
                contentContainerStyle={styles.keywords}
              >
                {keywords.map((keyword) => (
                  <CTouchable
                    key={keyword}
                    accessibilityRole="button"
                    onPress={() => setText(keyword)}
                    hitSlop={{ top: 6, bottom: 6 }}
                    style={styles.keyword}
                  >
                    <CText size="small">{keyword}</CText>
                  </CTouchable>
                ))}
              </ScrollView>
            )}
          </View>
        )}
        <View style={styles.fill} onLayout={measure}>
          {products ? (
            // Not a RichListView, which measures itself before it renders rows: these appear with the screen.
            <FlatList
              ref={list}
              onFocus={onFocus}
              onLayout={onLayout}
              onScroll={onScroll}
              data={isAfterFrame ? products : products.slice(0, FIRST_ROWS)}
              keyExtractor={keyOf}
              initialNumToRender={ROWS_AT_ONCE}
              windowSize={5}
              keyboardShouldPersistTaps="handled"
              // Otherwise Android closes the keyboard when the quantity being typed is briefly out of sight.
              removeClippedSubviews={false}
              ListHeaderComponent={isSearching || !products.length ? null : BestSellers}
              ItemSeparatorComponent={ItemSeparatorComponent}
              ListEmptyComponent={
                isMenuMissing ? (
                  <LoadFailure
                    title="Chưa tải được thực đơn"
                    onRetry={() => void syncMenu({ force: true }).catch(() => {})}
                  />
                ) : (
                  <CText lineHeight="medium" style={styles.empty}>
                    {isSearching ? 'Không tìm thấy món ăn phù hợp với từ khóa tìm kiếm.' : 'Chưa có món ăn nào.'}
                  </CText>
                )
              }
              renderItem={({ item, index }) => (
                <TouchGuard
                  isMisplaced={(event) => (index !== openRow || hasMoreToChoose(item)) && isWhileScrolling(event)}
                >
                  <PickerRow
                    picker={picker}
                    product={item}
                    index={index}
                    isOpen={index === openRow}
                    isMisplacedTap={isMisplacedTap}
                    isWhileOpening={isWhileOpening}
                    onChoose={choose}
                    onToggle={turnTo}
                  />
                </TouchGuard>
              )}
              contentContainerStyle={styles.list}
            />
          ) : (
            Array.from({ length: ROWS_AT_ONCE }, (_, index) => <ProductItemSkeleton key={index} index={index} />)
          )}
        </View>
      </KeyboardArea>
    </Page>
  );
}

/**
 * The list wants keys as strings. A key follows the dish, whereas `openRow` follows the position.
 */
const keyOf = ({ id }: PickerProduct) => String(id);

/**
 * Kept outside the screen, since a component created during render would be a new type each time
 * and be mounted again.
 */
const BestSellers = () => (
  <CText type="medium" size="small" color={colors.darkBlue64} style={styles.heading}>
    Món bán chạy
  </CText>
);

/**
 * Character positions in the text, with `end` just after the last selected one.
 */
type Selection = { start: number; end: number };

/**
 * Focuses the search field soon after the screen has opened. When a row is tapped, `selectText` selects the field's
 * text, so that the next search replaces it.
 */
function useSearchField() {
  const field = useRef<TextInput>(null);
  // Undefined leaves the cursor to the field itself.
  const [selection, setSelection] = useState<Selection>();
  useEffect(() => {
    const timer = setTimeout(() => {
      // The person may already be typing a quantity.
      if (!focusedInput()) field.current?.focus();
    }, FOCUS_AFTER);
    // If the screen closes within the half second, nothing is focused any more.
    return () => clearTimeout(timer);
  }, []);
  return {
    field,
    selection,
    // For "cua" this is 0 to 3. An empty text has nothing to select, so the selection is left to
    // the field.
    selectText: ({ length }: string) => setSelection(length ? { start: 0, end: length } : undefined),
    // Also called when the field reports a selection change, so a selection set by `selectText` is
    // let go once it has taken effect and the person can move the cursor.
    dropSelection: () => setSelection(undefined),
  };
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { padding: values.paddingSmall },
  strip: { height: KEYWORD_HEIGHT + values.paddingSmall },
  keywords: { gap: values.paddingSmall, paddingHorizontal: values.paddingSmall },
  keyword: {
    height: KEYWORD_HEIGHT,
    justifyContent: 'center',
    paddingHorizontal: values.padding,
    borderRadius: 18,
    backgroundColor: colors.darkBlue08,
  },
  heading: { paddingVertical: values.paddingSmall, paddingHorizontal: values.padding },
  empty: { padding: values.paddingBig, textAlign: 'center' },
  // Lets the last dishes be scrolled up above the keyboard.
  list: { paddingBottom: 300 },
});
