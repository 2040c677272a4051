import { memo, useDeferredValue, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmPalette } from '@/theme/hrmPalette';
import { R } from '@/theme/R';
import { foldMarks } from '@/utils/text';
import { HrmIcon } from './HrmIcon';
import { HrmScreenState, type HrmScreenStateProps } from './HrmScreenState';
import { HrmSheet } from './HrmSheet';
import { HrmPickerSkeleton } from './HrmSkeletons';
import { RowNotes } from './RowNotes';
import { Text } from './Text';
import { useSheetChoice } from './useSheetChoice';

export type HrmSelectItem = {
  id: string;
  title: string;
  subtitle?: string | null;
  /** A third line, which the search ignores. */
  meta?: string | null;
  /** Depth in a tree; the top rows have 0. */
  level?: number;
};

type Props = {
  visible: boolean;
  title?: string;
  items: readonly HrmSelectItem[];
  selectedId?: string | null;
  searchable?: boolean;
  searchPlaceholder?: string;
  emptyText?: string;
  /** The state of the query that the items come from. Until it succeeds, the sheet doesn't say that there are none. */
  state?: HrmScreenStateProps;
  /** Called once the sheet has closed, before `onClose`. */
  onSelect: (id: string) => void;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
};

/** A list from which one item is chosen. Mount it at the screen's root. */
export const HrmSelectSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

const matching = (items: readonly HrmSelectItem[], search: string) => {
  const wanted = foldMarks(search.trim());
  return items.filter(({ title, subtitle }) =>
    [title, subtitle].some((text) => foldMarks(text ?? '').includes(wanted)),
  );
};

const FIRST_ROWS = 20;

function OpenSheet({
  title,
  items,
  selectedId,
  searchable = false,
  searchPlaceholder = 'Tìm kiếm',
  emptyText = 'Không có mục nào',
  state,
  onSelect,
  onClose,
}: Omit<Props, 'visible'>) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  const [search, setSearch] = useState('');
  const matches = searchable ? matching(items, search) : items;
  // A long list doesn't delay the opening: its first rows are rendered with the sheet, the others afterwards.
  const rows = useDeferredValue(matches, matches.slice(0, FIRST_ROWS));
  const isUnknown = !items.length && (state?.isLoading || state?.isError || state?.hasFailed);
  const select = (id: string) => choose(() => onSelect(id));
  return (
    <HrmSheet ref={sheet} title={title} snapPoint={searchable ? 70 : 50} onClose={onClosed}>
      {searchable && (
        <SearchBar
          value={search}
          onChangeText={setSearch}
          placeholder={searchPlaceholder}
          accessibilityLabel={searchPlaceholder}
          showClearButton
          onClear={() => setSearch('')}
          containerStyle={styles.search}
        />
      )}
      {rows.map((item) => (
        <Row key={item.id} {...item} selected={item.id === selectedId} onChoose={select} />
      ))}
      {isUnknown && <HrmScreenState {...state} isEmpty skeleton={<HrmPickerSkeleton rows={3} />} />}
      {!isUnknown && !rows.length && (
        <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.empty}>
          {emptyText}
        </Text>
      )}
    </HrmSheet>
  );
}

type RowProps = HrmSelectItem & { selected: boolean; onChoose: (id: string) => void };

/** Memoised: while the person searches, rows that stay don't rerender. */
const Row = memo(function Row({ id, title, subtitle, meta, level = 0, selected, onChoose }: RowProps) {
  const isTop = level <= 0;
  return (
    <Pressable
      testID={`HrmSelectSheet#item-${id}`}
      accessibilityRole="radio"
      aria-checked={selected}
      onPress={() => onChoose(id)}
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
    >
      {!isTop && (
        <View style={[styles.indent, { width: level * 20 }]}>
          <HrmIcon name="return-down-forward" size={13} color="#637381" />
        </View>
      )}
      <View style={styles.texts}>
        <Text
          weight={isTop ? 'medium' : 'regular'}
          size={isTop ? 15 : 14}
          narrowSize={isTop ? 14 : 13}
          color={isTop ? 'on-surface' : 'on-surface-variant'}
        >
          {title}
        </Text>
        <RowNotes subtitle={subtitle} meta={meta} />
      </View>
      {selected && <HrmIcon name="checkmark-circle" size={22} color={R.colors.primary} />}
    </Pressable>
  );
});

const styles = StyleSheet.create({
  search: { marginHorizontal: 16, marginVertical: 8 },
  empty: { padding: 24, textAlign: 'center' },
  row: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: 16,
    paddingVertical: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: hrmPalette['surface-variant'],
  },
  pressed: { backgroundColor: hrmPalette['surface-container-low'] },
  indent: { alignItems: 'flex-end', paddingRight: 5 },
  texts: { flex: 1, gap: 2, paddingRight: 8 },
});
