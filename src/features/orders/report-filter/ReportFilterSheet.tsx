/*
 * Shows a control for each visible section, chips or a date choice, over a draft that OpenSheet
 * holds. A change replaces the draft, an effect reports it through onDraftChange, and the parent
 * can answer with a previewCount for the apply button. Both footer buttons just close the sheet;
 * its onClose then hands the draft to onApply or drops it, depending on a flag.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmChipGroup, HrmDateRangeField, HrmSheet, Text } from '@/components/hrm';
import { DATE_PRESET_OPTIONS, type DateFilter, localDateToYmd, withPreset, ymdToLocalDate } from './reportDates';
import {
  type DateSection,
  dateValueOf,
  defaultFilterValue,
  type ReportFilterSection,
  type ReportFilterValue,
  visibleSections,
} from './reportFilter';

type Props = {
  /**
   * Turning this false unmounts the sheet and discards its draft.
   */
  visible: boolean;
  sections: readonly ReportFilterSection[];
  /** The filter that is applied now. */
  value: ReportFilterValue;
  /**
   * Runs in place of onClose, not in addition to it, so a parent that hides the sheet in onClose
   * has to do so here as well.
   */
  onApply: (value: ReportFilterValue) => void;
  onClose: () => void;
  /** Called with every draft, including the first, so that the screen can count its results. */
  onDraftChange?: (draft: ReportFilterValue) => void;
  /** How many records the draft would show. */
  previewCount?: number;
  countUnit?: string;
};

/** Edits a copy of the filter. Only "Áp dụng" applies it. */
export const ReportFilterSheet = ({ visible, ...sheet }: Props) => visible && <OpenSheet {...sheet} />;

/**
 * Mounted anew for each opening, so the draft starts from the applied value and the flag from
 * false.
 */
function OpenSheet({
  sections,
  value,
  onApply,
  onClose,
  onDraftChange,
  previewCount,
  countUnit = 'khoản',
}: Omit<Props, 'visible'>) {
  const sheet = useRef<CommonBottomSheetRef>(null);
  // A ref, because onClose must read the value that apply has just set, without waiting for a
  // render.
  const isApplied = useRef(false);
  // Defaults come first, so a section that the value lacks still has an entry: with only a
  // restaurant in the value, the date starts as "all".
  const [draft, setDraft] = useState<ReportFilterValue>(() => ({ ...defaultFilterValue(sections), ...value }));
  // Reads the latest callback without being a dependency, so a parent that passes a new function
  // on each render doesn't set off the effect again.
  const tellDraft = useEffectEvent(() => onDraftChange?.(draft));
  useEffect(() => tellDraft(), [draft]);

  // Single sections are skipped, as their entries are plain option values without a preset.
  const hasRange = visibleSections(sections).some(
    ({ key, type }) => type !== 'single' && dateValueOf(draft, key).preset === 'range',
  );
  // Builds a new object, which is what makes the effect above report the change.
  const change = (key: string, entry: string | DateFilter) => setDraft({ ...draft, [key]: entry });
  // Only marks and closes; the draft is handed over in the sheet's onClose. The flag must be set
  // before closing, or the draft could be dropped as if cancelled.
  const apply = () => {
    isApplied.current = true;
    sheet.current?.close();
  };

  // Only an undefined previewCount leaves the number out: a count of 0 still reads "Áp dụng · 0
  // khoản".
  return (
    <HrmSheet
      ref={sheet}
      // A date range needs more height, so that its days fit above the buttons.
      snapPoint={hasRange ? 90 : 62}
      onClose={() => (isApplied.current ? onApply(draft) : onClose())}
      footer={
        <View style={styles.buttons}>
          <CButton
            testID="report-filter-cancel"
            title="Huỷ"
            variant="secondary"
            style={styles.cancel}
            onPress={() => sheet.current?.close()}
          />
          <CButton
            testID="report-filter-apply"
            title={previewCount === undefined ? 'Áp dụng' : `Áp dụng · ${previewCount} ${countUnit}`}
            flex={1}
            onPress={apply}
          />
        </View>
      }
    >
      <View testID="report-filter-sheet" style={styles.content}>
        <View style={styles.head}>
          <Text weight="bold" size={17}>
            Bộ lọc
          </Text>
          <CButton
            testID="report-filter-reset"
            title="Đặt lại"
            variant="ghost"
            onPress={() => setDraft(defaultFilterValue(sections))}
          />
        </View>
        {visibleSections(sections).map((section) => (
          <View key={section.key}>
            <Text weight="semibold" size={12} color="on-surface-variant">
              {section.label.toUpperCase()}
            </Text>
            {section.type === 'single' ? (
              <HrmChipGroup
                testID={`report-filter-${section.key}`}
                items={section.options}
                value={draft[section.key] as string}
                onChange={(chosen) => change(section.key, chosen)}
              />
            ) : (
              <DateChoice
                section={section}
                filter={dateValueOf(draft, section.key)}
                onChange={(filter) => change(section.key, filter)}
              />
            )}
          </View>
        ))}
      </View>
    </HrmSheet>
  );
}

type DateChoiceProps = { section: DateSection; filter: DateFilter; onChange: (filter: DateFilter) => void };

/**
 * Keeps no state and passes a whole filter upwards on each change. Presets go through withPreset,
 * so the days of a range survive a detour to another preset. A day not yet chosen stays null, and
 * resolveDateRange sets no limits until both are there.
 */
const DateChoice = ({ section: { key }, filter, onChange }: DateChoiceProps) => (
  <>
    <HrmChipGroup
      testID={`report-filter-${key}`}
      items={DATE_PRESET_OPTIONS}
      value={filter.preset}
      onChange={(preset) => onChange(withPreset(filter, preset))}
    />
    {filter.preset === 'range' && (
      <HrmDateRangeField
        testID={`report-filter-${key}-range`}
        style={styles.range}
        from={ymdToLocalDate(filter.from)}
        to={ymdToLocalDate(filter.to)}
        onChange={({ from, to }) => onChange({ preset: 'range', from: localDateToYmd(from), to: localDateToYmd(to) })}
      />
    )}
  </>
);

const styles = StyleSheet.create({
  content: { gap: 16, paddingHorizontal: 16, paddingTop: 8 },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  range: { paddingTop: 8 },
  buttons: { flexDirection: 'row', gap: 12 },
  cancel: { width: 96 },
});
