/*
 * Asks for the day the chosen people really arrived, sends a confirmation for each of them and
 * shows the outcome per person. The sheet has two phases, told apart by `sentDay` from
 * `useArrivalConfirming`: before it is set the date and the group can still be changed, afterwards
 * the same cards show outcomes and retries. Closing goes through the sheet's ref, and the parent
 * hears of it from `onClose`, together with whether anyone was confirmed.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import type { CommonBottomSheetRef } from '@/components/CommonBottomSheet';
import { HrmCallout, HrmDateField, HrmSheet, Text } from '@/components/hrm';
import { useBackButton } from '@/hooks/useBackButton';
import { hrmLayout } from '@/theme/hrmLayout';
import { toIsoDay } from '@/utils/calendarDays';
import { useIctToday } from '@/hooks/useIctToday';
import { formatVnDate } from '@/utils/vietnamTime';
import type { ExpectedArrival } from '../employeesApi';
import { ictTodayAsLocalDate, ictTodayEndAsLocalDate } from './arrivalRules';
import { OutcomeBlock } from './OutcomeBlock';
import { BeforeArrival, PersonCard } from './PersonCard';
import { useArrivalConfirming } from './useArrivalConfirming';

type Props = {
  people: readonly ExpectedArrival[];
  /** Called when the sheet has closed; `hasConfirmed` if at least one person was confirmed. */
  onClose: (hasConfirmed: boolean) => void;
};

export function ConfirmArrivalSheet({ people: chosen, onClose }: Props) {
  // The last day that can be picked depends on the clock, so compute it on every render.
  'use no memo';
  const sheet = useRef<CommonBottomSheetRef>(null);
  // A copy: the list behind the sheet may be fetched again while the sheet is open.
  const [people, setPeople] = useState(chosen);
  // The function itself is passed, so React calls it once on mount; a picked date isn't reset by
  // later renders.
  const [arrival, setArrival] = useState(ictTodayAsLocalDate);
  // `sentDay` is the day the batch was sent with. Retries and the status line use it instead of
  // `day`, so every person in the batch is confirmed for the same date.
  const { isSending, sentDay, outcomes, confirmed, send } = useArrivalConfirming();
  const today = useIctToday();
  // While sending, swallow the press: otherwise the screen would close, and with it the outcomes.
  useBackButton(() => isSending);

  // `day` and `today` are compared as text further down, which follows the calendar as long as
  // both are in year-month-day form: '2024-05-09' < '2024-05-10' is true and shows the late
  // notice, while an equal day doesn't.
  const day = toIsoDay(arrival);
  // Also decides whether cards can be removed. With two people, removing one leaves a single card
  // without a remove button, so the group can't be emptied by hand.
  const isGroup = people.length > 1;
  // Asks the sheet to close instead of calling `onClose` directly, so the parent unmounts it only
  // after it has closed.
  const close = () => sheet.current?.close();
  // While sending, the backdrop and the done button are blocked along with the back button,
  // because the outcomes exist only as long as this sheet is mounted. `confirmed` is read when the
  // sheet closes, so successful retries count too. The total in the status line is
  // `people.length`, which can't change any more once `sentDay` is set, as the remove buttons are
  // gone by then.
  return (
    <HrmSheet
      ref={sheet}
      title="Xác nhận đến làm"
      snapPoint="90%"
      backdropPressToClose={!isSending}
      onClose={() => onClose(confirmed > 0)}
      footer={
        sentDay ? (
          <CButton fullWidth testID="ConfirmArrivalSheet#done" title="Xong" disabled={isSending} onPress={close} />
        ) : (
          <View style={styles.buttons}>
            <CButton
              fullWidth
              testID="ConfirmArrivalSheet#submit"
              title={isGroup ? `Xác nhận ${people.length} người` : 'Xác nhận'}
              loading={isSending}
              disabled={!people.length}
              onPress={() =>
                void send(
                  people.map(({ employeeId }) => employeeId),
                  day,
                )
              }
            />
            <CButton fullWidth variant="outline" title="Để sau" onPress={close} />
          </View>
        )
      }
    >
      {sentDay ? (
        <Text accessibilityLiveRegion="polite" weight="medium" size={14} style={styles.status}>
          {isSending
            ? 'Đang xác nhận…'
            : `Đã xác nhận ${confirmed}/${people.length} người · ngày đến ${formatVnDate(sentDay)}`}
        </Text>
      ) : (
        <>
          <HrmDateField
            testID="ConfirmArrivalSheet#date"
            label="Ngày thực tế đến"
            value={arrival}
            maximumDate={ictTodayEndAsLocalDate()}
            onChange={setArrival}
            style={hrmLayout.field}
          />
          {isGroup && (
            <Text size={12} color="on-surface-variant" style={styles.note}>
              {`Ngày này áp cho cả ${people.length} người đang chọn. Người đến khác ngày thì bỏ khỏi nhóm để xác nhận riêng.`}
            </Text>
          )}
          {day < today && (
            <HrmCallout title="Xác nhận muộn">
              {`Ngày đến được ghi là ${formatVnDate(day)}. Ca chỉ được sinh từ hôm nay trở đi, không có ca cho những ngày đã qua.`}
            </HrmCallout>
          )}
        </>
      )}
      {people.map((person) => (
        <PersonCard
          key={person.employeeId}
          person={person}
          onRemove={isGroup && !sentDay ? () => setPeople((all) => all.filter((each) => each !== person)) : undefined}
        >
          {sentDay ? (
            <OutcomeBlock
              outcome={outcomes.get(person.employeeId)}
              pending={isSending}
              retrying={isSending}
              onRetry={() => void send([person.employeeId], sentDay)}
            />
          ) : (
            <BeforeArrival person={person} day={day} />
          )}
        </PersonCard>
      ))}
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  buttons: { gap: 8 },
  status: { marginHorizontal: 16, marginVertical: 12 },
  note: { marginHorizontal: 16, marginBottom: 12 },
});
