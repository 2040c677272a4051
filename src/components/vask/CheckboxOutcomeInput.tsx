/*
 * Lets a person record a passed or failed verdict, or shows the recorded one read-only when
 * `editable` is false. It keeps no state: a press only calls `onRecord`, and the selection changes
 * when the parent passes a new `recordedPassed`.
 */
import { View } from 'react-native';
import { HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { OutcomeButton } from './OutcomeButton';

type Props = {
  editable: boolean;
  /** Missing while nothing is recorded. */
  recordedPassed?: boolean | null;
  /** Also called for a verdict that is already recorded. */
  onRecord: (passed: boolean) => void;
  testIDPrefix: string;
};

/**
 * The strict comparisons leave both buttons unselected for null and undefined. The locked view
 * tests `== null` first, since a plain truth test would show an unrecorded verdict as failed.
 */
export const CheckboxOutcomeInput = ({ editable, recordedPassed, onRecord, testIDPrefix }: Props) =>
  editable ? (
    <View style={hrmLayout.row}>
      <OutcomeButton
        tone="success"
        label="Đạt"
        selected={recordedPassed === true}
        onPress={() => onRecord(true)}
        testID={`${testIDPrefix}-pass`}
      />
      <OutcomeButton
        tone="error"
        label="Không đạt"
        selected={recordedPassed === false}
        onPress={() => onRecord(false)}
        testID={`${testIDPrefix}-fail`}
      />
    </View>
  ) : (
    <View testID={`${testIDPrefix}-locked`} style={hrmLayout.spread}>
      <Text size={13} color={NC.grey.g600}>
        Kết quả đã ghi
      </Text>
      {recordedPassed == null ? (
        <HrmStatusPill label="Chưa ghi" />
      ) : (
        <HrmStatusPill label={recordedPassed ? 'Đạt' : 'Không đạt'} tone={recordedPassed ? 'success' : 'danger'} />
      )}
    </View>
  );
