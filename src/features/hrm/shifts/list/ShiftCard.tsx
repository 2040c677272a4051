/*
 * Draws one shift as a card: the plan on top, then the recorded times, the flags and the buttons.
 * The plan comes from `snapshot` and the recorded times from the shift's own fields, so the two
 * can differ. Split shifts have a layout of their own in both places, with a tile for each planned
 * part and a row for each part's times. `shiftCardActions` decides on the buttons; this code only
 * draws them and opens the matching screens.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmIcon, HrmIconChip, type HrmIconName, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { codeTable } from '@/utils/codeTable';
import { pathSegment } from '@/utils/pathSegment';
import { PATH } from '@/utils/routePaths';
import { formatShiftWindow, formatVnTime, shiftSplitWindows } from '@/utils/vietnamTime';
import { SHIFT_FLAG_META, SHIFT_STATE_LABEL, SHIFT_STATE_TONE } from '../shiftLabels';
import type { Shift } from '../shiftsApi';
import { shiftCardActions } from './shiftCardActions';

const SHIFT_TYPE_ICON = codeTable({
  regular: 'sunny-outline',
  overnight: 'moon-outline',
  split: 'git-branch-outline',
} satisfies Record<string, HrmIconName>);

/**
 * `todayIso` and `now` come from the parent and the card doesn't read the clock itself, so the
 * buttons don't change with time until a new value is passed.
 */
type Props = {
  item: Shift;
  todayIso: string;
  /** The time that decides which buttons are shown. */
  now: number;
  locationName?: string | null;
};

/** One shift with its plan, its recorded times and the actions that are possible now. */
export function ShiftCard({ item, todayIso, now, locationName }: Props) {
  const { state, snapshot } = item;
  // A state without a tone is drawn neutral, and one without a label shows its raw code in the
  // pill, so the pill isn't left blank.
  const tone = SHIFT_STATE_TONE[state] ?? 'neutral';
  // Parts replace the single window line. With neither parts nor a window, no planned time is
  // shown.
  const parts = shiftSplitWindows(snapshot);
  const window = formatShiftWindow(snapshot?.timeMarkers);
  // Follows the order of `SHIFT_FLAG_META`, not that of the record, and leaves out flags that have
  // no entry there.
  const flags = SHIFT_FLAG_META.filter(({ key }) => item.flags?.[key]);
  return (
    <View testID={`ShiftCard#${item.id}`} style={[hrmLayout.card, styles.card]}>
      <View style={styles.head}>
        <HrmIconChip icon={SHIFT_TYPE_ICON[snapshot?.type ?? ''] ?? 'time-outline'} color={TONE_ICON_COLOR[tone]} />
        <Text weight="bold" size={15} narrowSize={14} numberOfLines={2} style={hrmLayout.fill}>
          {snapshot?.name || 'Ca làm việc'}
        </Text>
        <View style={styles.state}>
          <HrmStatusPill size="md" label={SHIFT_STATE_LABEL[state] ?? state} tone={tone} />
        </View>
      </View>
      {!parts.length && !!window && <Line icon="time-outline" text={window} />}
      <Line icon="location-outline" text={locationName || 'Địa điểm · đang cập nhật'} />
      {parts.length > 0 && (
        <View style={styles.tiles}>
          {parts.map((part, index) => (
            <View key={index} style={styles.tile}>
              <Text weight="semibold" size={11} color="on-surface-variant" style={styles.caps}>
                {`Phần ${index + 1}`}
              </Text>
              <Text weight="semibold" size={14} numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.8}>
                {part}
              </Text>
            </View>
          ))}
        </View>
      )}
      <View style={hrmLayout.divider} />
      <ActualTimes {...item} />
      {flags.length > 0 && (
        <View style={hrmLayout.wrap}>
          {flags.map(({ key, label, tone: flagTone }) => (
            <HrmStatusPill key={key} label={label} tone={flagTone} />
          ))}
        </View>
      )}
      <Actions {...shiftCardActions(item, todayIso, now)} shiftId={item.id} />
    </View>
  );
}

const Line = ({ icon, text }: { icon: HrmIconName; text: string }) => (
  <View style={styles.line}>
    <HrmIcon name={icon} size={15} />
    <Text size={13} narrowSize={12} color="on-surface-variant" numberOfLines={2} style={hrmLayout.shrink}>
      {text}
    </Text>
  </View>
);

/**
 * Zero hours give '0h', which is shown; null gives an empty text, for which '—' is drawn. The
 * number isn't rounded: 7.5 gives '7.5h'.
 */
const hoursText = (hours: Shift['actualHours']) => (typeof hours === 'number' ? `${hours}h` : '');

function ActualTimes(shift: Shift) {
  const { snapshot, actualCheckIn, actualCheckOut, actualCheckOutP1, actualCheckInP2, actualHours } = shift;
  const hasCome = actualCheckIn || actualCheckOutP1 || actualCheckInP2 || actualCheckOut;
  // A split shift without a recorded time also takes the short form, with dashes. One of the four
  // times is enough for the long form, which has a row for each part and the hours of the whole
  // shift below.
  if (snapshot?.type !== 'split' || !hasCome)
    return (
      <View style={hrmLayout.row}>
        <ShiftMetric icon="log-in-outline" label="Vào ca" value={formatVnTime(actualCheckIn)} />
        <ShiftMetric icon="log-out-outline" label="Ra ca" value={formatVnTime(actualCheckOut)} />
        <ShiftMetric icon="hourglass-outline" label="Số giờ" value={hoursText(actualHours)} />
      </View>
    );
  // During the break both fields hold the end of part 1.
  const leftPart2 = actualCheckOut !== actualCheckOutP1 ? actualCheckOut : null;
  // If part 1 ended at 12:00 and nothing came after, both fields hold 12:00, `leftPart2` is null
  // and the second row shows '—' for leaving. After a final check-out at 17:00 the two differ, and
  // the row shows 17:00.
  return (
    <>
      {[
        [actualCheckIn, actualCheckOutP1],
        [actualCheckInP2, leftPart2],
      ].map(([came, left], index) => (
        <View key={index} style={hrmLayout.row}>
          <Text weight="semibold" size={13} narrowSize={12} style={hrmLayout.fill}>
            {`Phần ${index + 1}`}
          </Text>
          <ShiftMetric icon="log-in-outline" label="Vào ca" value={formatVnTime(came)} />
          <ShiftMetric icon="log-out-outline" label="Ra ca" value={formatVnTime(left)} />
        </View>
      ))}
      <View style={hrmLayout.spread}>
        <Text size={13} narrowSize={12} color="on-surface-variant">
          Số giờ (cả ca)
        </Text>
        <Text weight="semibold" size={14}>
          {hoursText(actualHours) || '—'}
        </Text>
      </View>
    </>
  );
}

/** An empty value is shown as "—". */
const ShiftMetric = ({ icon, label, value }: { icon: HrmIconName; label: string; value: string }) => (
  <View style={styles.metric}>
    <View style={styles.line}>
      <HrmIcon name={icon} size={14} color={TONE_ICON_COLOR[value ? 'brand' : 'neutral']} />
      <Text size={12} narrowSize={11} color="on-surface-variant">
        {label}
      </Text>
    </View>
    <Text weight="semibold" size={15} narrowSize={14}>
      {value || '—'}
    </Text>
  </View>
);

/**
 * The type follows `shiftCardActions`, so renaming an action there is a compile error here, but a
 * new one needs its own button and a place in the test for null.
 */
function Actions({
  checkIn,
  checkOut,
  swap,
  correct,
  shiftId,
}: ReturnType<typeof shiftCardActions> & { shiftId: string }) {
  // Check-in and check-out open the same screen; the press itself records nothing.
  const openCheckin = () => goHrm(PATH.HRM.CHECKIN);
  // The shift's id goes along in the address, passed through `pathSegment` first. The swap button,
  // in contrast, opens its screen without an id.
  const openCorrection = () => goHrm(`${PATH.HRM.CORRECTION_CREATE}?shiftId=${pathSegment(shiftId)}`);
  // Without this, a card with no possible action would end in an empty block, still set apart by
  // the card's gap.
  if (!checkIn && !checkOut && !swap && !correct) return null;
  return (
    <View style={styles.actions}>
      {checkIn && (
        <WideButton testID="ShiftCard#btnCheckIn" title="Vào ca ngay" icon="qr-code-outline" onPress={openCheckin} />
      )}
      {checkOut && (
        <WideButton testID="ShiftCard#btnCheckOut" title="Chấm Công Ra" icon="log-out-outline" onPress={openCheckin} />
      )}
      {(swap || correct) && (
        <View style={styles.pair}>
          {swap && (
            <CButton flex={1} variant="outline" title="Đổi ca" onPress={() => goHrm(PATH.HRM.SHIFT_SWAP_CREATE)} />
          )}
          {correct && <CButton flex={1} variant="outline" title="Chỉnh công" onPress={openCorrection} />}
        </View>
      )}
    </View>
  );
}

type WideButtonProps = { testID: string; title: string; icon: HrmIconName; onPress: () => void };

const WideButton = ({ title, icon, ...press }: WideButtonProps) => (
  <PressableView {...press} style={styles.wide} pressedStyle={styles.pressed}>
    <HrmIcon name={icon} size={18} color="on-primary" />
    <Text weight="semibold" size={15} color="on-primary">
      {title}
    </Text>
  </PressableView>
);

/**
 * `styles.card` comes after `hrmLayout.card` in the style list, so its `marginBottom` of 0 wins
 * and the space between cards is left to whatever holds them.
 */
const styles = StyleSheet.create({
  card: { gap: 10, marginBottom: 0 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  state: { maxWidth: '42%' },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  tiles: { flexDirection: 'row', gap: 8 },
  tile: {
    flex: 1,
    gap: 2,
    paddingHorizontal: 10,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: hrmPalette['surface-container-low'],
  },
  caps: { textTransform: 'uppercase', letterSpacing: 0.4 },
  metric: { flex: 1, gap: 2 },
  actions: { gap: 8 },
  wide: { ...hrmLayout.button, backgroundColor: hrmPalette.primary },
  pressed: { opacity: 0.85 },
  pair: { flexDirection: 'row', gap: 8 },
});
