import { type ComponentProps, useState } from 'react';
import { StyleSheet } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { formatClock, formatDay } from '@/utils/calendarDays';
import { HrmDateTimePickerSheet } from './HrmDateTimePickerSheet';
import { HrmSelectorTrigger } from './HrmSelectorTrigger';
import { useNarrowForDates } from './useNarrow';

type TriggerProps = ComponentProps<typeof HrmSelectorTrigger>;
type Props = Pick<
  TriggerProps,
  'label' | 'placeholder' | 'error' | 'helper' | 'required' | 'disabled' | 'style' | 'testID'
> & {
  value?: Date | null;
  onChange: (picked: Date) => void;
  minimumDate?: Date;
  maximumDate?: Date;
};

const MODES = {
  date: { placeholder: 'Chọn ngày', leadingIcon: 'calendar-outline', format: formatDay },
  time: { placeholder: 'Chọn giờ', leadingIcon: 'time-outline', format: formatClock },
} as const;

function DialogField({
  mode,
  value,
  onChange,
  minimumDate,
  maximumDate,
  style = styles.shared,
  ...trigger
}: Props & { mode: keyof typeof MODES }) {
  const [open, setOpen] = useState(false);
  const { format, ...look } = MODES[mode];
  const narrow = useNarrowForDates();
  return (
    <>
      <HrmSelectorTrigger
        {...look}
        {...trigger}
        // Half a narrow window has only room for the date.
        compact={narrow}
        style={style}
        value={value && format(value)}
        onPress={() => setOpen(true)}
      />
      <HrmDateTimePickerSheet
        visible={open}
        mode={mode}
        value={value ?? minimumDate ?? new Date()}
        minimumDate={minimumDate}
        maximumDate={maximumDate}
        onConfirm={onChange}
        onClose={() => setOpen(false)}
      />
    </>
  );
}

/** A day of the phone's calendar. Side by side with another such field it takes half the row. */
export const HrmDateField = (props: Props) => <DialogField mode="date" {...props} />;

/** A time of day. Use only the time of the picked `Date`: its day is whatever the system's dialog returns. */
export const HrmTimeField = (props: Props) => <DialogField mode="time" {...props} />;

const styles = StyleSheet.create({ shared: { ...hrmLayout.field, flex: 1 } });
