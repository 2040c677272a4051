/*
 * Lets a manager search and filter shift templates in a bottom sheet and reports the pick once the
 * sheet has closed. `OpenPicker` holds the search text, the chosen filter and the pending pick;
 * `TemplateList` turns them into grouped rows or a message. A tap on a row travels up through
 * `onPick`, which stores the template and closes the sheet, and the closing then triggers
 * `onSelect` followed by `onClose`. The content is mounted only while `visible` is true, so each
 * opening starts with fresh state.
 */
import { memo, useDeferredValue, useRef, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { CTouchable } from '@/components/CTouchable';
import { HrmChipGroup, HrmCodeBadge, HrmIcon, HrmSheet, HrmStatusPill, Text } from '@/components/hrm';
import SearchBar from '@/components/widgets/SearchBar';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { headcountText } from '../shifts/rosterCells';
import type { ShiftTemplate } from '../shifts/rostersApi';
import {
  groupTemplates,
  summarizeTemplatePicker,
  templateTimeLabel,
  type JobTitleRef,
  type TemplateMode,
  type TemplatePickerSummary,
} from '../shifts/shiftTemplateGroups';

type Props = {
  visible: boolean;
  title: string;
  /** The person, day and location to pick a template for. */
  context?: string;
  templates: readonly ShiftTemplate[];
  loading: boolean;
  /**
   * Has an effect only once `loading` is false, and then hides the templates even if some were
   * passed.
   */
  error: boolean;
  /**
   * Without it the error message has no retry button.
   */
  onRetry?: () => void;
  preferredJobTitles: readonly JobTitleRef[];
  /** How many people work each template that day; a template without an entry has nobody. */
  headcount?: ReadonlyMap<string, number> | null;
  /**
   * Makes the text for a known count, including 0. It isn't called while `headcount` is missing.
   */
  headcountLabel?: (count: number) => string;
  /** The shift's present template. With `currentSelectable` it can be picked, to move the shift to another day. */
  currentTemplateId?: string | null;
  currentSelectable?: boolean;
  /** Picked earlier. */
  selectedId?: string | null;
  /** Offers only templates of the preferred job title. */
  onlyPreferred?: boolean;
  /** Called once the sheet has closed, before `onClose`. */
  onSelect: (template: ShiftTemplate) => void;
  /** The caller sets `visible` to false here. */
  onClose: () => void;
};

/** The one sheet in which a manager picks a shift template. Mount it at the screen's root. */
export const ShiftTemplatePickerSheet = ({ visible, ...picker }: Props) => visible && <OpenPicker {...picker} />;

/**
 * Split from the exported component so that its hooks live exactly as long as the sheet is open.
 * What isn't destructured here goes on to `TemplateList` in `list`.
 */
function OpenPicker({ title, context, onSelect, onClose, ...list }: Omit<Props, 'visible'>) {
  const { templates, preferredJobTitles, onlyPreferred = false } = list;
  const sheet = useRef<CommonBottomSheetRef>(null);
  // A ref, because storing the pick needs no render and `handleClosed` must read the latest value.
  // If two rows are tapped before the sheet has closed, the later one wins.
  const picked = useRef<ShiftTemplate>(undefined);
  const [search, setSearch] = useState('');
  // Stays undefined until a chip is tapped, so the default mode can still follow the summary when
  // templates arrive after the sheet has opened.
  const [chosenMode, setChosenMode] = useState<TemplateMode>();
  const summary = summarizeTemplatePicker(templates, preferredJobTitles);
  // `onlyPreferred` overrides both the tapped chip and the default. Otherwise a tapped chip wins
  // over the default.
  const mode = onlyPreferred ? 'same' : (chosenMode ?? summary.defaultMode);

  // Doesn't call `onSelect` itself: the caller may hide the sheet or open something else in
  // response, and that has to wait until this sheet has closed.
  const pick = (template: ShiftTemplate) => {
    picked.current = template;
    sheet.current?.close();
  };
  // Runs for every way of closing. After a pick of PV the caller gets `onSelect(PV)` and then
  // `onClose()`; after the close button, with nothing picked, it gets `onClose()` alone.
  const handleClosed = () => {
    if (picked.current) onSelect(picked.current);
    // Cleared so that another close event can't report the same pick again.
    picked.current = undefined;
    onClose();
  };
  return (
    <HrmSheet
      ref={sheet}
      title={title}
      snapPoint={80}
      showCloseButton
      closeButtonTestID="ShiftTemplatePickerSheet#btnClose"
      onClose={handleClosed}
    >
      {!!context && (
        <Text size={13} narrowSize={12} color="on-surface-variant" style={styles.context}>
          {context}
        </Text>
      )}
      <SearchBar
        value={search}
        onChangeText={setSearch}
        placeholder="Tìm theo tên hoặc mã ca mẫu"
        accessibilityLabel="Tìm theo tên hoặc mã ca mẫu"
        showClearButton
        onClear={() => setSearch('')}
        containerStyle={styles.search}
      />
      <View style={hrmLayout.inset}>
        <HrmChipGroup<TemplateMode> value={mode} onChange={setChosenMode} items={modeChips(summary, onlyPreferred)} />
      </View>
      <TemplateList {...list} search={search} mode={mode} summary={summary} onPick={pick} />
    </HrmSheet>
  );
}

/**
 * The own-title chip needs both a usable filter and a label; the chip for all titles is left out
 * under `onlyPreferred`. If the job title is unknown under `onlyPreferred`, the result is an empty
 * array.
 */
function modeChips({ filterable, ownLabel, ownCount, allCount }: TemplatePickerSummary, onlyPreferred: boolean) {
  // The empty label only satisfies the type, as the chip is dropped when `ownLabel` is missing.
  // With no templates of its own the chip stays visible, with a count of 0, but can't be tapped.
  const own = { value: 'same' as const, label: ownLabel ?? '', count: ownCount, disabled: !ownCount };
  const all = { value: 'all' as const, label: 'Mọi chức danh', count: allCount };
  return [...(filterable && ownLabel ? [own] : []), ...(onlyPreferred ? [] : [all])];
}

/**
 * Explains an empty result, from the most basic cause to the most specific. The order matters: an
 * unknown job title is reported even if a search text was typed, since no text could find anything
 * then.
 */
function nothingFound(
  { filterable, ownLabel }: TemplatePickerSummary,
  onlyPreferred: boolean,
  mode: string,
  text: string,
) {
  if (onlyPreferred && !filterable) return 'Chưa xác định được ca cùng vị trí.';
  if (onlyPreferred && !text) return `Chưa có ca mẫu nào cho chức danh ${ownLabel ?? 'này'} tại địa điểm này.`;
  const nothing = `Không có ca mẫu khớp “${text}”.`;
  // Widening the filter is suggested only where the chip for all titles exists. A search for “bep”
  // among the templates for “Phục vụ” gets the hint; under `onlyPreferred` it doesn't.
  return mode === 'same' && !onlyPreferred ? `${nothing} Thử chọn “Mọi chức danh”.` : nothing;
}

/**
 * The sheet's own list props plus what `OpenPicker` derives. `onSelect` is left out because rows
 * must report through `onPick`, which closes the sheet first.
 */
type ListProps = Omit<Props, 'visible' | 'title' | 'context' | 'onSelect' | 'onClose'> & {
  search: string;
  mode: TemplateMode;
  summary: TemplatePickerSummary;
  onPick: (template: ShiftTemplate) => void;
};

/** How many rows of each group are rendered at first. The rest follows, so that a long list opens without delay. */
const FIRST_ROWS = 8;

function TemplateList({
  templates,
  loading,
  error,
  onRetry,
  preferredJobTitles,
  headcount,
  headcountLabel = headcountText,
  currentTemplateId,
  currentSelectable = false,
  selectedId,
  onlyPreferred = false,
  search,
  mode,
  summary,
  onPick,
}: ListProps) {
  // Typing renders the search field at once with the old query here, and the filtered rows follow
  // in a render that newer input can interrupt. Both hooks must stay above the early returns, as
  // React needs the same hooks in each render.
  const query = useDeferredValue(search);
  // The first render gets 8 and a background render then gets Infinity, with which `slice` returns
  // the whole group. The limit applies per group: three groups of 20 templates start with 24 rows,
  // not 8.
  const rowLimit = useDeferredValue(Infinity, FIRST_ROWS);
  if (loading) return <ActivityIndicator color={hrmPalette.primary} style={styles.spinner} />;
  if (error)
    return (
      <View style={styles.message}>
        <Text size={14}>Không tải được danh sách ca mẫu.</Text>
        {onRetry && (
          <CTouchable accessibilityRole="button" style={styles.retry} onPress={onRetry}>
            <Text weight="semibold" size={14} color="primary">
              Thử lại
            </Text>
          </CTouchable>
        )}
      </View>
    );
  // Tells a location without templates apart from a search or filter that matches none, which is
  // handled after grouping.
  if (!templates.length) return <Message text="Chưa có ca mẫu đang hoạt động cho địa điểm này." />;
  const groups = groupTemplates({ templates, preferred: preferredJobTitles, mode, query, onlyPreferred });
  // Uses the deferred query, not `search`, so that the quoted text is the one that these groups
  // were filtered by.
  if (!groups.length) return <Message text={nothingFound(summary, onlyPreferred, mode, query.trim())} />;
  return groups.map(({ key, label, items }) => (
    <View key={key}>
      {!!label && (
        <Text accessibilityRole="header" weight="semibold" size={11} color="on-surface-variant" style={styles.group}>
          {label}
        </Text>
      )}
      {items.slice(0, rowLimit).map((template) => {
        // The current template wins over the selected one: if both ids are the same, the row is
        // marked as current and gets no check mark.
        const isCurrent = template.id === currentTemplateId;
        // No map means that the counts are unknown, and the row shows no people line. With a map
        // holding only PV → 2, PV gets 2 and any other template gets 0, which is shown in amber.
        const count = headcount ? (headcount.get(template.id) ?? 0) : null;
        return (
          <TemplateRow
            key={template.id}
            template={template}
            isCurrent={isCurrent}
            isSelected={!isCurrent && template.id === selectedId}
            disabled={isCurrent && !currentSelectable}
            isEmpty={count === 0}
            people={count === null ? null : headcountLabel(count)}
            onPick={onPick}
          />
        );
      })}
    </View>
  ));
}

const Message = ({ text }: { text: string }) => (
  <Text size={14} color="on-surface-variant" style={styles.message}>
    {text}
  </Text>
);

type RowProps = {
  template: ShiftTemplate;
  isCurrent: boolean;
  isSelected: boolean;
  /**
   * Set only for the current template when it can't be picked again.
   */
  disabled: boolean;
  /** Nobody works this template that day. */
  isEmpty: boolean;
  /**
   * Null hides the line. A count of 0 still arrives here as text.
   */
  people: string | null;
  onPick: (template: ShiftTemplate) => void;
};

/**
 * `memo` compares props by identity, so a row is skipped only if it gets the same `template` and
 * `onPick` objects as before. `people` is passed as finished text for the same reason: equal
 * strings compare as equal. The pill is shown only on the current row, so `disabled` is enough
 * there to choose between “Ca hiện tại” and the wording that only the day changes.
 */
const TemplateRow = memo(function TemplateRow({
  template,
  isCurrent,
  isSelected,
  disabled,
  isEmpty,
  people,
  onPick,
}: RowProps) {
  const { id, code, name } = template;
  return (
    <Pressable
      testID={`ShiftTemplatePickerSheet#item-${id}`}
      accessibilityRole="button"
      aria-selected={isSelected}
      disabled={disabled}
      onPress={() => onPick(template)}
      style={({ pressed }) => [styles.row, isSelected && styles.selected, pressed && hrmLayout.pressedRow]}
    >
      <HrmCodeBadge code={code} background={isCurrent ? 'outline' : 'primary'} size={44} />
      <View style={hrmLayout.fill}>
        <Text weight="medium" size={14}>
          {name}
        </Text>
        <Text size={12} color="on-surface-variant">
          {templateTimeLabel(template)}
        </Text>
        {people !== null && (
          <View style={styles.people}>
            <HrmIcon name="people-outline" size={12} color={isEmpty ? 'warning-amber-strong' : 'on-surface-variant'} />
            <Text size={12} color={isEmpty ? 'warning-amber-strong' : 'on-surface-variant'} style={hrmLayout.shrink}>
              {people}
            </Text>
          </View>
        )}
        {isCurrent && (
          <View style={styles.current}>
            <HrmStatusPill label={disabled ? 'Ca hiện tại' : 'Ca hiện tại · chỉ đổi ngày'} />
          </View>
        )}
      </View>
      {isSelected && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
    </Pressable>
  );
});

/**
 * `message` styles both a `Text` and the `View` around the error: `textAlign` serves the first,
 * `alignItems` the second.
 */
const styles = StyleSheet.create({
  context: { marginHorizontal: 16, marginTop: 8 },
  search: { marginHorizontal: 16, marginVertical: 8 },
  spinner: { padding: 32 },
  message: { alignItems: 'center', paddingHorizontal: 24, paddingVertical: 28, textAlign: 'center' },
  retry: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  group: { marginHorizontal: 16, marginTop: 12, marginBottom: 4, textTransform: 'uppercase' },
  row: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: hrmPalette['surface-variant'],
  },
  selected: { backgroundColor: hrmPalette['primary-container'] },
  people: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  current: { marginTop: 4 },
});
