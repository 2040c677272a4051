/*
 * Shows the active parts of a filter as tags, followed by a button that clears them all. Without
 * tags the result is false, which React draws as nothing, so no empty row takes up space. The tags
 * belong to the caller: a press only reports the key or the wish to clear, and a tag goes away
 * when a new list comes in.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmIcon, Text } from '@/components/hrm';
import type { FilterTag } from '../viewerStatuses';
import { RC, RECRUIT_OUTLINE } from './recruitLook';

/**
 * The key of a tag must be unique in the list: it is the React key, part of the test ID, and all
 * that onRemove gets to find the part to remove.
 */
type Props = { tags: readonly FilterTag[]; onRemove: (key: string) => void; onClear: () => void };

/** The active parts of the filter, each with a button that removes it. */
export const RecruitFilterTags = ({ tags, onRemove, onClear }: Props) =>
  tags.length > 0 && (
    <View testID="recruit-filter-tags" style={styles.row}>
      {tags.map(({ key, group, value }) => (
        <View key={key} style={styles.tag}>
          <Text size={13} narrowSize={12} color={RC.text.primary} numberOfLines={1} style={styles.text}>
            {group}: <Text weight="bold">{value}</Text>
          </Text>
          <Pressable
            testID={`recruit-filter-tag-${key}`}
            accessibilityRole="button"
            accessibilityLabel="Bỏ bộ lọc"
            hitSlop={6}
            onPress={() => onRemove(key)}
            style={styles.remove}
          >
            <HrmIcon name="close" size={14} color={RC.grey.g600} />
          </Pressable>
        </View>
      ))}
      <Pressable
        testID="recruit-filter-clear"
        accessibilityRole="button"
        hitSlop={8}
        onPress={onClear}
        style={styles.clear}
      >
        <Text weight="bold" size={13} narrowSize={12} color={RC.error.dark}>
          Xoá lọc
        </Text>
      </Pressable>
    </View>
  );

/**
 * A tag is at most as wide as the row. When its text is too long, flexShrink lets the text give
 * way and end in an ellipsis, while the remove button keeps its width of 32.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  tag: {
    height: 30,
    maxWidth: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: 10,
    borderWidth: 1,
    borderColor: RECRUIT_OUTLINE,
    borderRadius: 15,
    backgroundColor: RC.bg.paper,
  },
  text: { flexShrink: 1 },
  remove: { width: 32, height: 30, alignItems: 'center', justifyContent: 'center' },
  clear: { minHeight: 30, justifyContent: 'center' },
});
