/*
 * Shows a searchable list in a bottom sheet and reports the id of the pressed row. The outer
 * component only tracks openings and turns them into a key; the inner list holds the typed text
 * and whether the further items are shown. A changed key remounts the inner list, which resets
 * both at once.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BottomSheet, EmptyState } from '@/components/design';
import { OpsChoiceRow } from './OpsChoiceRow';
import { OpsExpandRow } from './OpsExpandRow';
import { OpsGroupLabel } from './OpsGroupLabel';
import { OpsHint } from './OpsHint';
import { OpsInput } from './OpsInput';

export type OpsPickerItem = {
  /**
   * Has to be unique across `items` and `more.items`: it is all that `onSelect` receives, and
   * every row with the selected id is marked.
   */
  id: string;
  /** The text that the search looks through. */
  search: string;
  render: ReactNode;
};

type List = {
  subtitle?: string;
  searchPlaceholder: string;
  items: readonly OpsPickerItem[];
  /** Further items, which are shown only after a press on `label`. */
  more?: { label: string; groupLabel: string; items: readonly OpsPickerItem[] };
  selectedId?: string;
  onSelect: (id: string) => void;
  onClose: () => void;
  /**
   * Start of the test ids: "x" gives "x-search", "x-more" and "x-item-" plus the item's id.
   */
  testIDPrefix: string;
};

type Props = List & {
  visible: boolean;
  title: string;
  /** A new value clears the search, even while the sheet is open. */
  resetKey?: string | number;
};

/** Chooses one item of a list, which can be searched. The search is empty at each opening. */
export function OpsPickerSheet({ visible, title, resetKey, ...list }: Props) {
  // Starts equal to `visible`, so a sheet mounted open doesn't count as a new opening.
  const [wasVisible, setWasVisible] = useState(visible);
  const [openings, setOpenings] = useState(0);
  // State is set during render, which React allows if a condition ends it: the next pass finds
  // both values equal. Going from hidden to visible raises `openings` from 0 to 1, so the key's
  // first part changes and the list starts afresh. Closing leaves the count at 1.
  if (visible !== wasVisible) {
    setWasVisible(visible);
    // Reset when the sheet opens, not when it closes: its content must not change while it slides away.
    if (visible) setOpenings(openings + 1);
  }
  return (
    <BottomSheet visible={visible} onClose={list.onClose} title={title}>
      <PickerList key={`${openings}-${resetKey}`} {...list} />
    </BottomSheet>
  );
}

function PickerList({ subtitle, searchPlaceholder, items, more, selectedId, onSelect, onClose, testIDPrefix }: List) {
  const [typed, setTyped] = useState('');
  // Read only at mount. The further items start unfolded if the selected one is among them, as it
  // would otherwise be hidden.
  const [showsMore, setShowsMore] = useState(!!more?.items.some(({ id }) => id === selectedId));
  // An empty query matches every item, since each string includes the empty string.
  const query = typed.trim().toLowerCase();
  const matching = (among: readonly OpsPickerItem[]) =>
    among.filter(({ search }) => search.toLowerCase().includes(query));
  const found = matching(items);
  // Folded items aren't searched, so the empty state can appear while the row that unfolds them is
  // still offered below it.
  const foundMore = more && showsMore ? matching(more.items) : [];

  const row = ({ id, render }: OpsPickerItem) => (
    <OpsChoiceRow
      key={id}
      testID={`${testIDPrefix}-item-${id}`}
      selected={id === selectedId}
      onPress={() => {
        // The choice is reported before the sheet is asked to close.
        onSelect(id);
        onClose();
      }}
    >
      {render}
    </OpsChoiceRow>
  );

  return (
    <>
      {!!subtitle && <OpsHint style={styles.subtitle}>{subtitle}</OpsHint>}
      <OpsInput
        testID={`${testIDPrefix}-search`}
        accessibilityLabel={searchPlaceholder}
        placeholder={searchPlaceholder}
        value={typed}
        onChangeText={setTyped}
      />
      <View style={styles.list}>
        {found.length + foundMore.length === 0 ? (
          <EmptyState
            iconName="solar:magnifer-bold-duotone"
            title="Không tìm thấy mục nào khớp"
            description="Thử gõ ngắn hơn, hoặc xoá ô tìm để xem lại toàn bộ danh sách."
          />
        ) : (
          found.map(row)
        )}
        {more &&
          (showsMore ? (
            <>
              <OpsGroupLabel title={more.groupLabel} count={foundMore.length} padded={false} />
              {foundMore.map(row)}
            </>
          ) : (
            <OpsExpandRow label={more.label} testID={`${testIDPrefix}-more`} onPress={() => setShowsMore(true)} />
          ))}
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  subtitle: { marginBottom: 8 },
  list: { gap: 8, marginTop: 12 },
});
