/*
 * Edits one checklist item: its name, closing method, evidence, acceptable range and importance.
 * The item itself belongs to the parent; each input sends a partial change with the item's key,
 * and the new item comes back as a prop. The card tests its item on every render but shows most
 * errors only for fields that were touched. The range and its unit appear only for the automatic
 * closing method. The unit is chosen in a sheet of the parent, which this card merely asks for.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Switch } from '@/components/design';
import { FieldFrame, HrmChipGroup, HrmFormField, HrmSelectField, TextInput } from '@/components/hrm';
import { NC, Text, VASK_MARK_LABEL, VaskFormSection } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { EVIDENCE_TYPE, TASK_CLOSING_METHOD } from '@/utils/vask/taskCodes';
import { CLOSING_METHOD_LABEL, EVIDENCE_TYPE_LABEL } from '@/utils/vask/taskLabels';
import { withToggled } from '@/utils/withToggled';
import { errorsAt } from './formBlockers';
import { adhocChecklistItemSchema, type ChecklistItemValues, withImportance } from './newTaskRules';
import { TextLink } from './TextLink';
import { useTouchedErrors } from './useTouchedErrors';

/** `key` stays the same when an item above is removed. */
export type KeyedItem = ChecklistItemValues & { key: number };

type Props = {
  /**
   * `memo` compares props by identity, so the parent must keep the same object for an item that
   * hasn't changed.
   */
  item: KeyedItem;
  index: number;
  isOnly: boolean;
  /**
   * The callbacks take the key as an argument, so one stable function serves all cards. A closure
   * made for each item would be new on every render and defeat `memo`.
   */
  onChange: (key: number, changed: Partial<ChecklistItemValues>) => void;
  onRemove: (key: number) => void;
  onOpenUnitSheet: (key: number) => void;
  unitLoading: boolean;
  unitLoadFailed: boolean;
};

const { AUTO, APPROVAL } = TASK_CLOSING_METHOD;
/**
 * The only methods offered here. The automatic one is disabled while the item is marked as
 * important.
 */
const METHODS = [AUTO, APPROVAL] as const;
const EVIDENCE = [EVIDENCE_TYPE.CHECKBOX, EVIDENCE_TYPE.MEASUREMENT, EVIDENCE_TYPE.PHOTO, EVIDENCE_TYPE.VIDEO];

/** One checklist item of a hand-written task. Memoized: typing elsewhere doesn't rerender it. */
export const ChecklistItemCard = memo(function ChecklistItemCard({
  item,
  index,
  isOnly,
  onChange,
  onRemove,
  onOpenUnitSheet,
  unitLoading,
  unitLoadFailed,
}: Props) {
  const { key, name, closingMethod, requiredEvidenceTypes, acceptableRange, important = false } = item;
  // The errors are keyed by path, such as "acceptableRange.min". An error of the range as a whole
  // has the path "acceptableRange" and is shown at the lower limit if that has none of its own.
  const errors = errorsAt(adhocChecklistItemSchema.safeParse(item));
  // What was touched is remembered per card. As the parent uses the item's key for the card, this
  // memory moves with the item when one above is removed.
  const { mark, errorOf } = useTouchedErrors(errors);
  // The way for all inputs of this card: it marks the changed fields as touched, then reports
  // them. Only the named fields are replaced, so a range typed earlier survives a switch of the
  // closing method and back.
  const change = (changed: Partial<ChecklistItemValues>) => {
    mark(changed);
    onChange(key, changed);
  };
  // An item without a range still needs text for both inputs. The defaults come first, so that
  // existing limits overwrite them.
  const range = { min: '', max: '', ...acceptableRange };
  // The range is always sent whole, because the parent replaces `acceptableRange` rather than
  // merging into it. Typing "2." as the lower limit of an item without a range sends { min: '2.',
  // max: '' }.
  const changeRange = (changed: Partial<typeof range>) => change({ acceptableRange: { ...range, ...changed } });
  // Built from the position, unlike the key: when the first item is removed, the second takes over
  // "newTask#item-0".
  const id = `newTask#item-${index}`;
  return (
    <VaskFormSection
      title={`Đầu việc ${index + 1}`}
      right={!isOnly && <RemoveButton label={`Bỏ đầu việc ${index + 1}`} onPress={() => onRemove(key)} />}
    >
      <HrmFormField required label="Tên đầu việc" error={errorOf('name')}>
        <TextInput
          testID={`${id}-name`}
          placeholder="VD: Kiểm tra máy lạnh khu bếp"
          value={name}
          onChangeText={(text) => change({ name: text })}
        />
      </HrmFormField>
      <FieldFrame required label="Cách đóng" error={errorOf('closingMethod')}>
        <HrmChipGroup
          testID={`${id}-method`}
          items={METHODS.map((value) => ({
            value,
            label: CLOSING_METHOD_LABEL[value],
            disabled: value === AUTO && important,
          }))}
          value={closingMethod}
          onChange={(method) => change({ closingMethod: method })}
        />
      </FieldFrame>
      <FieldFrame required label="Bộ bằng chứng" error={errorOf('requiredEvidenceTypes')}>
        <HrmChipGroup
          testID={`${id}-evidence`}
          items={EVIDENCE.map((value) => ({ value, label: EVIDENCE_TYPE_LABEL[value] }))}
          value={requiredEvidenceTypes}
          onChange={(type) => change({ requiredEvidenceTypes: withToggled(requiredEvidenceTypes, type) })}
        />
      </FieldFrame>
      {closingMethod === AUTO && (
        <>
          <HrmFormField label="Điều kiện đạt — Từ" error={errorOf('acceptableRange.min') ?? errorOf('acceptableRange')}>
            <TextInput
              testID={`${id}-min`}
              keyboardType="numeric"
              placeholder="VD: 18"
              value={range.min}
              onChangeText={(min) => changeRange({ min })}
            />
          </HrmFormField>
          <HrmFormField label="Điều kiện đạt — Đến" error={errorOf('acceptableRange.max')}>
            <TextInput
              testID={`${id}-max`}
              keyboardType="numeric"
              placeholder="VD: 25"
              value={range.max}
              onChangeText={(max) => changeRange({ max })}
            />
          </HrmFormField>
          <HrmSelectField
            testID={`${id}-unit`}
            label="Đơn vị (không bắt buộc)"
            leadingIcon="speedometer"
            value={range.unit ? { title: range.unit } : undefined}
            placeholder={unitLoading ? 'Đang tải…' : 'Chọn đơn vị đo'}
            disabled={unitLoading}
            // The unit is chosen in a sheet outside this card and never marked as touched: its error shows at once.
            error={
              errors['acceptableRange.unit'] ??
              (unitLoadFailed ? 'Không tải được danh mục đơn vị đo — thử lại sau' : undefined)
            }
            onPress={() => onOpenUnitSheet(key)}
          />
          {!!range.unit && <TextLink label="Bỏ chọn đơn vị" onPress={() => changeRange({ unit: undefined })} />}
        </>
      )}
      <View style={[hrmLayout.spread, styles.important]}>
        <Text weight="medium" size={14} color={NC.text.primary}>
          {VASK_MARK_LABEL.important}
        </Text>
        <Switch
          testID={`${id}-important`}
          accessibilityLabel={`${VASK_MARK_LABEL.important}, đầu việc ${index + 1}`}
          value={important}
          onValueChange={(isOn) => change(withImportance(isOn))}
        />
      </View>
    </VaskFormSection>
  );
});

/**
 * The visible word is the same on each card, so the accessibility label carries the item's number.
 * `hitSlop` widens the touch area of the small text.
 */
const RemoveButton = ({ label, onPress }: { label: string; onPress: () => void }) => (
  <Pressable accessibilityRole="button" accessibilityLabel={label} hitSlop={14} onPress={onPress}>
    <Text weight="semibold" size={14} color={NC.status.rejected}>
      Bỏ
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({ important: { minHeight: 48, paddingHorizontal: 16, paddingBottom: 8 } });
