/*
 * Draws the card of one person whose arrival is confirmed: who they are, what is still unfinished,
 * the preparation steps, and a footer for reporting a mistaken confirmation. The card holds no
 * state of its own; the parent passes in the record, the report handler and whether a report for
 * this person is on its way. Once the record carries a `mistakeReport`, the footer's button gives
 * way to a pill, so the same mistake can't be reported again from here.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate } from '@/utils/vietnamTime';
import type { ConfirmedArrival } from '../employeesApi';
import { incompleteStepLabels } from './arrivalRules';
import { ArrivalStepPills } from './ArrivalStepPills';

type Props = {
  item: ConfirmedArrival;
  onReportWrong: (event?: GestureResponderEvent) => void;
  /**
   * True while this person's report is being sent; it disables and dims the button, which stops a
   * second tap from sending another.
   */
  isReporting: boolean;
};

export function ArrivedRow({ item, onReportWrong, isReporting }: Props) {
  // `actualStartDate` is the day shown as the arrival, while `joinDate` is the effective date
  // quoted when `arrivedOffDate` says the two differ. Without a `joinDate` that pill keeps its
  // text and drops the date in brackets.
  const { employeeCode, fullName, jobTitleName, actualStartDate, joinDate } = item;
  // The warning needs both the `needsAttention` flag and a non-empty text of step labels. With the
  // flag off, or with no labels to name, the string is empty and the `!!incomplete` check hides
  // the whole block. The `!!` matters in React Native, where a bare empty string inside a View can
  // be taken for text outside a Text.
  const incomplete = item.needsAttention ? incompleteStepLabels(item.incompleteSteps) : '';
  return (
    <View testID={`ExpectedArrivalsScreen#arrived-${employeeCode}`} style={styles.card}>
      <View style={styles.head}>
        <HrmAvatarInitials name={fullName} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {fullName}
          </Text>
          <Text size={12} color="on-surface-variant">
            {joinWithDots(employeeCode, jobTitleName, actualStartDate && `Đến ${formatVnDate(actualStartDate)}`)}
          </Text>
        </View>
      </View>
      {!!incomplete && (
        <View testID={`ExpectedArrivalsScreen#incomplete-${employeeCode}`} style={styles.note}>
          <HrmStatusPill tone="warning" icon="alert-circle-outline" label="Chưa hoàn tất" />
          <Text size={12} color="on-surface-variant">
            {`Chưa xong: ${incomplete}. Bộ phận nhân sự đã được báo để xử lý.`}
          </Text>
        </View>
      )}
      <ArrivalStepPills steps={item.steps} />
      {item.arrivedOffDate && (
        <HrmStatusPill
          tone="info"
          icon="calendar-outline"
          label={joinDate ? `Đến khác ngày hiệu lực (${formatVnDate(joinDate)})` : 'Đến khác ngày hiệu lực'}
        />
      )}
      <View style={styles.foot}>
        {item.mistakeReport ? (
          <View testID={`ExpectedArrivalsScreen#reported-${employeeCode}`}>
            <HrmStatusPill tone="info" icon="flag-outline" label="Đã báo nhầm · chờ nhân sự xử lý" />
          </View>
        ) : (
          <PressableView
            testID={`ExpectedArrivalsScreen#report-wrong-${employeeCode}`}
            disabled={isReporting}
            hitSlop={{ top: 4, bottom: 4 }}
            onPress={onReportWrong}
            style={[styles.report, isReporting && styles.dimmed]}
            pressedStyle={styles.dimmed}
          >
            <HrmIcon name="flag-outline" size={14} />
            <Text weight="medium" size={12} color="on-surface-variant">
              Báo xác nhận nhầm
            </Text>
          </PressableView>
        )}
      </View>
    </View>
  );
}

/**
 * `dimmed` serves both the pressed look and the sending state, so a tap that starts a report keeps
 * the same faded appearance.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.card, gap: 8, marginBottom: 8, padding: 12 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  note: { gap: 4 },
  foot: { flexDirection: 'row', justifyContent: 'flex-end' },
  report: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    paddingHorizontal: 12,
    borderRadius: 20,
    borderWidth: 1,
    borderColor: hrmPalette['outline-variant'],
  },
  dimmed: { opacity: 0.5 },
});
