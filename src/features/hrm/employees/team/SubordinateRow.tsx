/*
 * Draws one person of the roster as a card, whether a member of the team or somebody lent to it.
 * The large left part opens the person, and the buttons beside it open the history or start a
 * phone call. What is missing from the record is left out rather than shown blank. The caller
 * decides what opening means; only the phone call is started here.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmIconChip,
  type HrmIconName,
  HrmStatusPill,
  PressableView,
  Text,
  useNarrow,
} from '@/components/hrm';
import { openPhoneCall } from '@/platform/phoneCall';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmTone } from '@/theme/hrmTones';
import { joinWithDots } from '@/utils/joinWithDots';
import { formatVnDate } from '@/utils/vietnamTime';
import { AttentionPill } from '../EmployeeCards';
import { EMPLOYEE_STATUS_TONE } from '../employeeLabels';
import { EmployeeStatusPill } from '../EmployeeStatusPill';
import type { IncomingReinforcement } from '../employeesApi';
import type { TeamPerson } from './teamRows';

type Press = (event?: GestureResponderEvent) => void;
type Props = {
  /**
   * For somebody lent to the team this is the employee inside the `lent` record, so both kinds of
   * people share one shape.
   */
  person: TeamPerson;
  /** How the person was lent to the team; missing for its own members. */
  lent?: IncomingReinforcement;
  onOpen: Press;
  /** Missing for somebody who is lent to the team. */
  onOpenHistory?: Press;
};

export function SubordinateRow({ person, lent, onOpen, onOpenHistory }: Props) {
  const { fullName, avatarUrl, employeeCode, jobTitleName, orgUnit, joinDate, phone } = person;
  // On narrow screens the buttons are stacked, to leave more room for the name.
  const narrow = useNarrow();
  // Both joined lines are checked before they are drawn, so a person without these details gets no
  // blank line.
  const position = joinWithDots(jobTitleName, orgUnit?.name);
  const facts = joinWithDots(employeeCode, joinDate && `Vào làm ${formatVnDate(joinDate)}`);
  // The buttons sit beside the pressable person, not inside it, so pressing one doesn't also open
  // the person. The call button only appears if there is a phone number.
  return (
    <View style={styles.card}>
      <PressableView
        testID={`TeamRosterScreen#row-${employeeCode}`}
        onPress={onOpen}
        style={styles.person}
        pressedStyle={hrmLayout.pressed}
      >
        <HrmAvatarInitials name={fullName} uri={avatarUrl} dot={EMPLOYEE_STATUS_TONE[statusOf(person)] ?? null} />
        <View style={hrmLayout.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {fullName}
          </Text>
          {!!position && (
            <Text size={12} color="on-surface-variant">
              {position}
            </Text>
          )}
          <Pills person={person} lent={lent} />
          {!!facts && (
            <Text size={12} color="on-surface-variant">
              {facts}
            </Text>
          )}
          {!!lent?.location?.name && (
            <Text size={12} color="on-surface-variant">
              {`Tại ${lent.location.name}`}
            </Text>
          )}
        </View>
      </PressableView>
      <View style={[styles.buttons, narrow && styles.column]}>
        {onOpenHistory && (
          <RowButton
            testID={`TeamRosterScreen#history-${employeeCode}`}
            icon="time-outline"
            tone="neutral"
            label={`Lịch sử công tác của ${fullName}`}
            onPress={onOpenHistory}
          />
        )}
        {!!phone && (
          <RowButton icon="call-outline" tone="brand" label={`Gọi ${fullName}`} onPress={() => openPhoneCall(phone)} />
        )}
      </View>
    </View>
  );
}

/**
 * A person without a status is treated as active, in the avatar's dot as well as in the pills.
 */
const statusOf = ({ status }: Props['person']) => status ?? 'active';

function Pills({ person, lent }: Pick<Props, 'person' | 'lent'>) {
  const { protectedFlag } = person;
  const status = statusOf(person);
  // Without this return, an active member with nothing special to show would still get the empty
  // pill row, whose margins add a gap.
  if (status === 'active' && !lent && !protectedFlag) return null;
  // A loan without an end date gets the plain label, with no day to name.
  return (
    <View style={styles.pills}>
      {status !== 'active' && <EmployeeStatusPill status={status} />}
      {lent && (
        <HrmStatusPill
          tone="info"
          icon="swap-horizontal-outline"
          label={lent.effectiveTo ? `Tăng cường · đến ${formatVnDate(lent.effectiveTo)}` : 'Tăng cường'}
        />
      )}
      {protectedFlag && <AttentionPill />}
    </View>
  );
}

type ButtonProps = { icon: HrmIconName; tone: HrmTone; label: string; onPress: Press; testID?: string };

/**
 * The button shows only an icon, so the label is what screen readers announce. The remaining
 * props, `onPress` and `testID`, go straight to the pressable.
 */
const RowButton = ({ icon, tone, label, ...button }: ButtonProps) => (
  <PressableView {...button} accessibilityLabel={label} style={styles.button} pressedStyle={hrmLayout.pressed}>
    <HrmIconChip round icon={icon} tone={tone} size={36} iconSize={18} />
  </PressableView>
);

/**
 * `padding: 0` has to follow the spread to override the card's own padding. The person part brings
 * its own instead, so that its pressable area reaches the card's edge. The buttons are 48 wide
 * around a chip of 36, which leaves 6 to press on each side.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, padding: 0, flexDirection: 'row', alignItems: 'center', paddingRight: 4 },
  person: { flex: 1, flexDirection: 'row', gap: 10, padding: 12, paddingRight: 4, borderRadius: 12 },
  pills: { flexDirection: 'row', flexWrap: 'wrap', gap: 4, marginVertical: 2 },
  buttons: { flexDirection: 'row' },
  column: { flexDirection: 'column' },
  button: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
});
