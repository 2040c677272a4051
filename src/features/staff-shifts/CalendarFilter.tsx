/*
 * Shows the chosen day as a button that opens the date picker. The component keeps no day itself:
 * `selectedDate` comes in as a prop, and the picker is told the path to which a new day belongs.
 */
import { type Href, router, usePathname } from 'expo-router';
import { StyleSheet } from 'react-native';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { R } from '@/theme/R';
import { formatDay } from '@/utils/calendarDays';
import { useNow } from '@/hooks/useNow';
import { ModalName } from './modalNames';

const { colors, images, values } = R;

type Props = {
  selectedDate: Date;
  /** No day after today can be picked. */
  isPastOnly?: boolean;
};

/** Shows the selected day. A tap opens the date picker, which returns a new day as a parameter of this route. */
export function CalendarFilter({ selectedDate, isPastOnly = false }: Props) {
  const previousRoute = usePathname();
  const day = formatDay(selectedDate);
  // Compares the formatted days, not the instants, so 00:05 and 23:50 of one day both count as
  // today.
  const text = day === formatDay(new Date(useNow())) ? 'Hôm nay' : day;
  // The dates travel as milliseconds in text form, since they are route parameters. The upper
  // limit is read at the tap, not at render. Without `isPastOnly` the spread adds nothing and the
  // parameter is absent.
  const pick = () =>
    router.push({
      pathname: `/${ModalName.DatePickerModal}`,
      params: {
        previousRoute,
        selectedDateInTime: String(selectedDate.getTime()),
        ...(isPastOnly && { maximumDateInTime: String(Date.now()) }),
      },
    } as Href);
  return (
    <CTouchable accessibilityRole="button" accessibilityLabel={`Ngày: ${text}`} style={styles.button} onPress={pick}>
      <CText>{text}</CText>
      <CIcon source={images.icCalendar} size={20} tintColor={colors.primary} />
    </CTouchable>
  );
}

const styles = StyleSheet.create({
  button: {
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    paddingHorizontal: values.padding,
  },
});
