/*
 * Draws the sheet in which interviews are filtered, without keeping any state of its own. Each tap
 * builds a new filter from the `filter` prop and hands it to `onChange`; the parent has to pass it
 * back before the tap shows. The component is generic over the filter, so a screen whose filter
 * has more fields than `LiveInterviewFilter` gets them back unchanged and can offer its own
 * choices for them through `children`.
 */
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Button, Switch } from '@/components/design';
import { HrmSheet, Text } from '@/components/hrm';
import { type LiveInterviewFilter, MEET_MODE_FILTER_LABEL, MEET_MODES, type MeetMode } from '../interviewFilter';
import { CountChip } from '../kit/CountChip';
import { GroupLabel } from '../kit/GroupLabel';
import { RC, SHEET_PAD } from '../kit/recruitLook';

/**
 * Pairs a field of the filter with its label. The field must hold a boolean, since a tap negates
 * it, and its name also ends up in the row's `testID`.
 */
const switches = [
  ['showCancelled', 'Hiện buổi đã huỷ'],
  ['onlyOpen', 'Chỉ lần ứng tuyển đang mở'],
  ['onlyRecording', 'Chỉ buổi có ghi âm'],
  ['onlyWalkIn', 'Chỉ buổi gặp không hẹn trước'],
] as const;

export type FilterSheetProps<Filter> = {
  filter: Filter;
  /** Each change applies at once. */
  onChange: (filter: Filter) => void;
  /**
   * The sheet neither changes the filter nor closes when this is called; both are up to the
   * parent.
   */
  onClear: () => void;
  onClose: () => void;
  /** The label of the button that closes the sheet. */
  resultLabel: string;
};

type Props<Filter> = FilterSheetProps<Filter> & {
  /**
   * Counted by the caller. A mode with a count of 0 still gets its chip.
   */
  modeCounts: Record<MeetMode, number>;
  hint: string;
  /** More choices of one screen, shown before the others. */
  children?: ReactNode;
};

/** What the sheets of the live and the demo's interviews have in common. Mounted only while it is open. */
export function InterviewFilterSheet<Filter extends LiveInterviewFilter>({
  filter,
  onChange,
  onClear,
  onClose,
  resultLabel,
  modeCounts,
  hint,
  children,
}: Props<Filter>) {
  // Changes are made on copies: with `onlyOpen` false, a tap on its row passes on the same filter
  // with `onlyOpen` true. A chip copies `modes` as well, so the other modes keep their values and
  // the filter that was passed in is not altered.
  return (
    <HrmSheet snapPoint="80%" onClose={onClose}>
      <View style={[SHEET_PAD, styles.column]}>
        <View style={styles.head}>
          <Text accessibilityRole="header" weight="bold" size={18} narrowSize={17} color={RC.text.primary}>
            Bộ lọc
          </Text>
          <Pressable testID="filter-clear" accessibilityRole="button" hitSlop={8} onPress={onClear}>
            <Text weight="bold" size={14} color={RC.error.dark}>
              Xoá lọc
            </Text>
          </Pressable>
        </View>
        {children}
        <FilterGroup title="Hình thức gặp">
          {MEET_MODES.map((mode) => (
            <CountChip
              key={mode}
              label={MEET_MODE_FILTER_LABEL[mode]}
              count={modeCounts[mode]}
              on={filter.modes[mode]}
              onPress={() => onChange({ ...filter, modes: { ...filter.modes, [mode]: !filter.modes[mode] } })}
            />
          ))}
        </FilterGroup>
        <View>
          <GroupLabel>Khác</GroupLabel>
          {switches.map(([field, label]) => (
            <Pressable
              key={field}
              testID={`filter-${field}`}
              accessibilityRole="switch"
              accessibilityLabel={label}
              aria-checked={filter[field]}
              onPress={() => onChange({ ...filter, [field]: !filter[field] })}
              style={styles.switch}
            >
              <Text size={14} narrowSize={13} color={RC.text.primary} style={styles.fill}>
                {label}
              </Text>
              {/* The row handles the tap, and tells screen readers the state. */}
              <View aria-hidden style={styles.untouched}>
                <Switch value={filter[field]} />
              </View>
            </Pressable>
          ))}
        </View>
        <Text size={12} color={RC.grey.g500}>
          {hint}
        </Text>
        <Button size="lg" fullWidth onPress={onClose}>
          {resultLabel}
        </Button>
      </View>
    </HrmSheet>
  );
}

/**
 * Exported so that the choices a screen passes as `children` can look like the group built in
 * here.
 */
export const FilterGroup = ({ title, children }: { title: string; children: ReactNode }) => (
  <View style={styles.group}>
    <GroupLabel>{title}</GroupLabel>
    <View style={styles.chips}>{children}</View>
  </View>
);

/**
 * `untouched` lets a tap on the switch fall through to the row around it, so it is handled there
 * and only once. `fill` gives the label the width that is left, which keeps the switch at the
 * row's end.
 */
const styles = StyleSheet.create({
  column: { gap: 16 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  group: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  switch: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: RC.divider,
  },
  fill: { flex: 1 },
  untouched: { pointerEvents: 'none' },
});
