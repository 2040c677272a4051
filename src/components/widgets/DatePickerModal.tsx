import dayjs from 'dayjs';
import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { PickerHeader } from '@/components/PickerHeader';
import { pickDate } from '@/platform/pickDate';
import { R } from '@/theme/R';
import { readTimeParam } from '@/utils/timeParam';

const { colors, values } = R;

type Params = {
  /** Both in milliseconds since 1970, as decimal text. */
  selectedDateInTime?: string;
  maximumDateInTime?: string;
  /** Set if the caller waits for the picked day. */
  previousRoute?: string;
};

/** Lets the user pick a day and puts it into the caller's route parameter `selectedDateInTime`. */
export function DatePickerModal() {
  const params = useLocalSearchParams<Params>();
  const [date, setDate] = useState(() => readTimeParam(params.selectedDateInTime) ?? new Date());

  const answer = (picked: Date) => {
    router.back();
    if (!params.previousRoute) return;
    // `setParams` changes the screen in front, so the modal must have closed by then.
    setTimeout(() => router.setParams({ selectedDateInTime: String(picked.getTime()) }), 100);
  };
  const openDialog = async () => {
    const picked = await pickDate({
      value: date,
      mode: 'date',
      maximumDate: readTimeParam(params.maximumDateInTime),
    });
    if (!picked) return;
    setDate(picked);
    answer(picked);
  };

  return (
    <View>
      <PickerHeader testID="DatePickerModal#save" title="Chọn ngày" onSave={() => answer(date)} />
      <CTouchable
        testID="DatePickerModal#date"
        accessibilityRole="button"
        accessibilityHint="Mở lịch để chọn ngày khác"
        style={styles.date}
        onPress={openDialog}
      >
        <CText type="medium">{dayjs(date).format('DD/MM/YYYY')}</CText>
      </CTouchable>
    </View>
  );
}

const styles = StyleSheet.create({
  date: {
    minHeight: 48,
    margin: values.padding,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: values.borderRadius,
    backgroundColor: colors.darkBlue04,
  },
});
