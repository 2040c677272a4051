/*
 * Draws the applied conditions as tags that can be removed, beside a button that opens the filter.
 * It keeps no state: taps go out through the callbacks, and the bar changes once the parent passes
 * new tags. The number of tags decides between tags and summary, and also sets the button's
 * colours and its badge.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CountBadge, HrmIcon, Text } from '@/components/hrm';
import { ignoreSecondTap } from '@/components/hurriedTaps';
import { hrmPalette } from '@/theme/hrmPalette';
import type { ReportFilterTag } from './reportFilter';

type Props = {
  tags: readonly ReportFilterTag[];
  /** Shown if there are no tags. */
  summary: string;
  /**
   * Gets the key of the tag. activeFilterTags copies it from the section, so it can go straight to
   * clearFilterKey.
   */
  onRemoveTag: (key: string) => void;
  onOpen: () => void;
};

/** The conditions that are applied to a list, and a button that opens its filter. */
export function ReportFilterBar({ tags, summary, onRemoveTag, onOpen }: Props) {
  // With no tags the summary shows and the button is plain; with two, the button takes the primary
  // colour and its badge shows 2.
  const isActive = tags.length > 0;
  // One name serves as the palette key for the icon and as the colour of the text, which keeps the
  // two alike.
  const color = isActive ? 'primary' : 'on-surface';
  return (
    <View testID="report-filter-bar" style={styles.bar}>
      <View style={styles.tags}>
        {tags.map(({ key, label }) => (
          <View key={key} style={styles.tag}>
            <Text size={13} numberOfLines={1} style={styles.label}>
              {label}
            </Text>
            <Pressable
              testID={`report-filter-tag-remove-${key}`}
              accessibilityRole="button"
              accessibilityLabel={`Bỏ điều kiện ${label}`}
              hitSlop={8}
              onPress={() => {
                // The next condition moves up under the finger: a second tap must not remove it.
                ignoreSecondTap();
                // The tag stays until the parent passes tags without this key.
                onRemoveTag(key);
              }}
              style={styles.remove}
            >
              <HrmIcon name="close" size={16} color={hrmPalette['on-surface-variant']} />
            </Pressable>
          </View>
        ))}
        {!isActive && (
          <Text size={13} color="on-surface-variant">
            {summary}
          </Text>
        )}
      </View>
      <Pressable
        testID="report-filter-open"
        accessibilityRole="button"
        accessibilityLabel="Bộ lọc"
        hitSlop={4}
        onPress={onOpen}
        style={[styles.open, isActive && styles.active]}
      >
        <HrmIcon name="filter-outline" size={16} color={hrmPalette[color]} />
        <Text weight="medium" size={13} color={color}>
          Bộ lọc
        </Text>
        {isActive && <CountBadge count={tags.length} color="on-primary" background={hrmPalette.primary} />}
      </Pressable>
    </View>
  );
}

/**
 * A radius of 17 is half the tag's height of 34, which makes its ends round. A long label shrinks
 * and is cut to one line within the full width, so the remove button keeps its 32.
 */
const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', gap: 8, paddingHorizontal: 16, paddingVertical: 4 },
  tags: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6 },
  tag: {
    maxWidth: '100%',
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    marginVertical: 5,
    paddingLeft: 12,
    borderRadius: 17,
    backgroundColor: hrmPalette['primary-container'],
  },
  label: { flexShrink: 1 },
  remove: { width: 32, height: 34, alignItems: 'center', justifyContent: 'center' },
  open: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
    borderRadius: 20,
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  active: { borderColor: hrmPalette.primary },
});
