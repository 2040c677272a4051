/*
 * Shows a card over the screen in which one organisational unit or one location is picked. The
 * outer component holds the search text and mounts the inner one just while `visible` is true, so
 * the back handler and the fade belong to a single opening. The search text narrows both lists,
 * and a pick reports the id, empties the search and asks to be closed. Visibility itself belongs
 * to the caller, so nothing closes unless the caller acts on `onClose`.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HrmIcon, type HrmSelectItem, HrmSheetOverlay, Text } from '@/components/hrm';
import { useBackButton } from '@/hooks/useBackButton';
import SearchBar from '@/components/widgets/SearchBar';
import { accents } from '@/theme/accents';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD_EMPHASIS } from '@/theme/hrmTones';
import type { WorkLocation } from '../../employees/employeesApi';
import type { ScopeMode } from '../useRosterScope';

type Props = {
  visible: boolean;
  /**
   * False removes the units' heading and entries, and also keeps the units out of the count that
   * decides whether there is a search field.
   */
  showOrgUnits: boolean;
  orgUnits: readonly HrmSelectItem[];
  locations: readonly WorkLocation[];
  mode: ScopeMode;
  /**
   * Marked only while `mode` is 'orgUnit', just as `activeLocationId` needs 'location'. An id left
   * over from the other mode therefore doesn't get a second checkmark.
   */
  activeOrgUnitId?: string;
  activeLocationId?: string;
  onPickOrgUnit: (id: string) => void;
  onPickLocation: (id: string) => void;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
};

/**
 * The number of entries from which the search field is shown, counted before filtering so that the
 * field doesn't vanish while somebody types. 5 visible units and 4 locations make 9 and show it; 8
 * entries don't.
 */
const SEARCH_FROM = 9;

/** The choice of location or unit on a wide window. Keep it mounted, so that a search survives closing it. */
export function RosterScopePopover({ visible, ...popover }: Props) {
  // `OpenPopover` is unmounted on closing, so a state kept in there would start empty at each
  // opening.
  const [search, setSearch] = useState('');
  return visible && <OpenPopover {...popover} search={search} onSearch={setSearch} />;
}

type OpenProps = Omit<Props, 'visible'> & { search: string; onSearch: (text: string) => void };

function OpenPopover({
  showOrgUnits,
  orgUnits,
  locations,
  mode,
  activeOrgUnitId,
  activeLocationId,
  onPickOrgUnit,
  onPickLocation,
  onClose,
  search,
  onSearch,
}: OpenProps) {
  const { top } = useSafeAreaInsets();
  // The back button closes the card. Returning true follows the convention of React Native's
  // `BackHandler`, where it marks the press as handled.
  useBackButton(() => {
    onClose();
    return true;
  });
  // Ignores case and outer spaces, but not accents: "ha noi" doesn't find "Hà Nội". An empty
  // search is contained in every text, so it keeps all the entries.
  const wanted = search.trim().toLowerCase();
  const matches = (text: string) => text.toLowerCase().includes(wanted);
  // Only the title is compared. A match keeps its `level`, so a unit can appear indented without
  // the parent above it.
  const units = showOrgUnits ? orgUnits.filter(({ title }) => matches(title)) : [];
  const places = locations.filter(({ name }) => matches(name));
  // Wraps a callback for use by the entries. Emptying the search here means that the next opening
  // starts with the full lists, whereas closing by the backdrop or the back button leaves the text
  // in place.
  const pick = (choose: (id: string) => void) => (id: string) => {
    choose(id);
    onSearch('');
    onClose();
  };
  // The backdrop's button comes before the card, so the card lies on top and takes its own
  // presses, while a press beside it closes. `keyboardShouldPersistTaps` lets the first tap on an
  // entry count while the keyboard is open; otherwise that tap would just dismiss the keyboard.
  return (
    <HrmSheetOverlay>
      <Animated.View entering={FadeIn.duration(150)} style={[StyleSheet.absoluteFill, styles.backdrop]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Đóng chọn phạm vi"
          style={StyleSheet.absoluteFill}
          onPress={onClose}
        />
        <View style={[styles.card, { top: top + 60 }]}>
          {locations.length + (showOrgUnits ? orgUnits.length : 0) >= SEARCH_FROM && (
            <SearchBar
              value={search}
              onChangeText={onSearch}
              placeholder="Tìm đơn vị hoặc địa điểm"
              accessibilityLabel="Tìm đơn vị hoặc địa điểm"
              containerStyle={styles.search}
            />
          )}
          <ScrollView keyboardShouldPersistTaps="handled" style={hrmLayout.shrink}>
            {showOrgUnits && <Heading>THEO ĐƠN VỊ</Heading>}
            {units.map((unit) => (
              <Entry
                key={unit.id}
                {...unit}
                selected={mode === 'orgUnit' && unit.id === activeOrgUnitId}
                onPick={pick(onPickOrgUnit)}
              />
            ))}
            <Heading>THEO ĐỊA ĐIỂM</Heading>
            {places.map(({ id, name, address }) => (
              <Entry
                key={id}
                id={id}
                title={name}
                subtitle={address}
                selected={mode === 'location' && id === activeLocationId}
                onPick={pick(onPickLocation)}
              />
            ))}
            {!units.length && !places.length && (
              <Text size={13} color="on-surface-variant" style={styles.nothing}>
                Không tìm thấy
              </Text>
            )}
          </ScrollView>
        </View>
      </Animated.View>
    </HrmSheetOverlay>
  );
}

const Heading = ({ children }: { children: string }) => (
  <Text accessibilityRole="header" weight="semibold" size={11} color="on-surface-variant" style={styles.heading}>
    {children}
  </Text>
);

type EntryProps = HrmSelectItem & { selected: boolean; onPick: (id: string) => void };

/**
 * Each level indents by 14 from a base of 10: level 0 starts at 10, level 2 at 38. Locations pass
 * no level and count as 0. `!!subtitle` turns an empty text into false, as React Native can't
 * render a bare string outside a `Text`.
 */
const Entry = ({ id, title, subtitle, level = 0, selected, onPick }: EntryProps) => (
  <Pressable
    testID={`RosterScopePopover#${id}`}
    accessibilityRole="button"
    accessibilityState={{ selected }}
    onPress={() => onPick(id)}
    style={({ pressed }) => [
      styles.entry,
      { paddingLeft: 10 + 14 * level },
      selected && styles.selected,
      pressed && hrmLayout.pressed,
    ]}
  >
    <View style={hrmLayout.fill}>
      <Text
        weight={selected ? 'bold' : 'medium'}
        size={14}
        color={selected ? 'primary' : 'on-surface'}
        numberOfLines={1}
      >
        {title}
      </Text>
      {!!subtitle && (
        <Text size={12} color="on-surface-variant" numberOfLines={1}>
          {subtitle}
        </Text>
      )}
    </View>
    {selected && <HrmIcon name="checkmark" size={18} color="primary" />}
  </Pressable>
);

/**
 * `entry` sets no left padding, because `Entry` works it out from the level. The card's height is
 * capped at 520, and longer lists scroll inside it.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: 'rgba(0,0,0,0.12)' },
  card: {
    position: 'absolute',
    right: 16,
    width: 340,
    maxHeight: 520,
    padding: 8,
    borderRadius: 14,
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD_EMPHASIS,
  },
  search: { marginBottom: 8 },
  heading: { marginHorizontal: 10, marginTop: 8, marginBottom: 4, letterSpacing: 0.4 },
  nothing: { padding: 16, textAlign: 'center' },
  entry: { ...hrmLayout.row, minHeight: 48, paddingRight: 10, paddingVertical: 6, borderRadius: 10 },
  selected: { backgroundColor: accents.rosterMark },
});
