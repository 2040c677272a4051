/*
 * Two controlled inputs for planning overtime: a row of type chips and a pair of time fields.
 * Neither keeps state; the form passes in the values and hears of changes through onChange. The
 * given name prefixes the test ids, so that each form using them can have its own.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIcon, type HrmIconName, HrmTimeField, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_OVERTIME_CHIP_BG, HRM_OVERTIME_NAVY } from '@/theme/hrmTones';
import type { FieldErrors } from '@/hooks/useFormFields';
import type { OtType } from './overtimeApi';
import { OT_TYPE_LABEL } from './overtimeLabels';
import { OT_TYPES, type PickedTimes } from './overtimeRules';

/**
 * The Record type makes the compiler demand an icon for each OtType, so a new type can't be added
 * without one.
 */
const ICON: Record<OtType, HrmIconName> = {
  after_shift: 'arrow-forward',
  before_shift: 'arrow-back',
  no_shift_day: 'calendar-clear-outline',
};

/**
 * The value is an OtType and can't be empty, so the form has to start with one of the types
 * chosen.
 */
type TypeProps = { name: string; value: OtType; onChange: (type: OtType) => void };

/** Chooses the type of overtime: before or after the shift, or on a day without one. */
export const OtTypeChips = ({ name, value, onChange }: TypeProps) => (
  <View accessibilityRole="radiogroup" style={styles.types}>
    {OT_TYPES.map((type) => {
      // Drives the look and aria-checked alike, so what is seen and what a screen reader says
      // agree. In the style array styles.chosen comes after styles.type, because the later entry
      // wins for the border colour.
      const isChosen = type === value;
      const color = isChosen ? HRM_OVERTIME_NAVY : 'on-surface-variant';
      return (
        <PressableView
          key={type}
          testID={`${name}#type-${type}`}
          accessibilityRole="radio"
          aria-checked={isChosen}
          onPress={() => onChange(type)}
          style={[styles.type, isChosen && styles.chosen]}
          pressedStyle={hrmLayout.pressedLight}
        >
          <HrmIcon name={ICON[type]} size={18} color={color} />
          <Text
            weight={isChosen ? 'semibold' : 'medium'}
            size={13}
            narrowSize={12}
            color={color}
            style={hrmLayout.textCenter}
          >
            {OT_TYPE_LABEL[type]}
          </Text>
        </PressableView>
      );
    })}
  </View>
);

/**
 * The errors are keyed like the values, so each field shows its own message. What is passed to
 * onChange is a partial.
 */
type TimesProps = {
  name: string;
  values: PickedTimes;
  errors: FieldErrors<PickedTimes>;
  onChange: (changed: Partial<PickedTimes>) => void;
};

/**
 * Picking an end time calls onChange({ endTime }) without the start time. The caller must merge
 * that into its values; replacing them would lose the other field. The order of the two times
 * isn't checked here.
 */
export const OtTimeFields = ({ name, values, errors, onChange }: TimesProps) => (
  <View style={hrmLayout.fieldPair}>
    <HrmTimeField
      testID={`${name}#startTimeField`}
      label="Bắt đầu"
      required
      value={values.startTime}
      error={errors.startTime}
      onChange={(startTime) => onChange({ startTime })}
      style={hrmLayout.fill}
    />
    <HrmTimeField
      testID={`${name}#endTimeField`}
      label="Kết thúc"
      required
      value={values.endTime}
      error={errors.endTime}
      onChange={(endTime) => onChange({ endTime })}
      style={hrmLayout.fill}
    />
  </View>
);

/**
 * With flex: 1 the chips share the row's width equally, however long their labels are.
 */
const styles = StyleSheet.create({
  types: { flexDirection: 'row', gap: 8, paddingHorizontal: 16, paddingVertical: 10 },
  type: {
    flex: 1,
    minHeight: 64,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 4,
    padding: 6,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: hrmPalette['outline-variant'],
  },
  chosen: { borderColor: HRM_OVERTIME_NAVY, backgroundColor: HRM_OVERTIME_CHIP_BG },
});
