import { useState } from 'react';
import { View } from 'react-native';
import { HrmDateField, HrmTimeField } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { withPickedDay, withPickedTime } from '@/utils/calendarDays';
import { vaskParseMs } from '@/utils/vask/vaskTime';

type Props = {
  dayLabel: string;
  timeLabel: string;
  /** An ISO time, shown by the phone's clock. */
  value?: string | null;
  onChange: (at: string) => void;
  error?: string;
  required?: boolean;
  /** The fields' own end in "-day" and "-time". */
  testID?: string;
};

/** A day and a time that make one moment together. */
export function DateTimePairField({ dayLabel, timeLabel, value, onChange, error, required, testID }: Props) {
  const [firstShown] = useState(() => new Date());
  const time = vaskParseMs(value);
  const picked = time === undefined ? null : new Date(time);
  return (
    <View style={hrmLayout.fieldPair}>
      <HrmDateField
        label={dayLabel}
        required={required}
        error={error}
        value={picked}
        minimumDate={firstShown}
        onChange={(day) => onChange(withPickedDay(value, day))}
        style={hrmLayout.fill}
        testID={testID && `${testID}-day`}
      />
      <HrmTimeField
        label={timeLabel}
        required={required}
        value={picked}
        onChange={(clock) => onChange(withPickedTime(value, clock))}
        style={hrmLayout.fill}
        testID={testID && `${testID}-time`}
      />
    </View>
  );
}
