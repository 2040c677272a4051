/*
 * Lets the user set a length in minutes by chips or by plus and minus buttons. Both parts get the
 * same `value` and `onChange` and keep nothing themselves, so the number shown is the parent's.
 * `LengthSteps` can also be used without the chips.
 */
import { StyleSheet, View } from 'react-native';
import { HrmChipGroup, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { MAX_DURATION_MIN, MIN_DURATION_MIN } from '../interviewTimes';
import { RC, RECRUIT_BOX } from './recruitLook';
import { StepButton } from './StepButton';

/** The usual lengths of a meeting. */
export const LENGTHS = [15, 30, 45, 60, 90].map((value) => ({ value, label: `${value} phút` }));
/**
 * In minutes. The labels of both buttons spell out this 5, so they must change with it.
 */
const STEP = 5;

type Props = { /** In minutes. */ value: number; onChange: (minutes: number) => void };

/** How long a meeting took: one of the usual lengths, or any other by steps. */
export const LengthField = (field: Props) => (
  <>
    <HrmChipGroup testID="length" items={LENGTHS} {...field} />
    <LengthSteps {...field} />
  </>
);

/**
 * Steps count from the current value and don't snap to multiples of 5: 47 becomes 52. The limits
 * cut the last step short, so 478 goes to 480 and 7 to 5. At a limit, a press reports the same
 * value again.
 */
export const LengthSteps = ({ value, onChange }: Props) => (
  <View style={hrmLayout.row}>
    <StepButton
      icon="remove-circle"
      label="Bớt 5 phút"
      onPress={() => onChange(Math.max(MIN_DURATION_MIN, value - STEP))}
    />
    <View style={[RECRUIT_BOX, styles.value]}>
      <Text testID="length-value" accessibilityLiveRegion="polite" weight="bold" size={15} color={RC.text.primary}>
        {`${value} phút`}
      </Text>
    </View>
    <StepButton
      icon="add-circle"
      label="Thêm 5 phút"
      onPress={() => onChange(Math.min(MAX_DURATION_MIN, value + STEP))}
    />
  </View>
);

const styles = StyleSheet.create({ value: { ...hrmLayout.fill, ...hrmLayout.center, minHeight: 44 } });
