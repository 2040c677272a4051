/*
 * Building blocks for proposing a swap: a row for an own shift, a colleague with the shifts on
 * offer, and a final review with a note. They keep no state. The rows are told whether they are
 * chosen and report presses through callbacks, while the review reads both choices and the note
 * from the proposal that useSwapProposal returns.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmCallout,
  HrmFormField,
  HrmIcon,
  HrmStatusPill,
  PressableView,
  Text,
  TextInput,
  TitleAndNote,
} from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { SHADOW_CARD } from '@/theme/hrmTones';
import { onlyWithFields } from '@/utils/onlyWithFields';
import type { SwapPeer } from '../shiftRequestsApi';
import type { Shift } from '../shiftsApi';
import { DayTile } from './DayTile';
import { peerName, shiftDay, shiftName, shiftTimeLabel, SWAP_NOTE_MAX } from './swapRules';
import type { SwapProposal } from './useSwapProposal';

/**
 * Shared by the own and the colleague's rows. The parent decides which row is chosen, so that
 * choosing one can unmark another.
 */
type RowProps = { shift: Shift; isChosen: boolean; onChoose: () => void };

/**
 * Acts as a radio button: the chosen state is given to screen readers through aria-checked, and to
 * the eye through colour and a check mark. The name of the shift leads here and the day follows;
 * in a colleague's row it is the other way round.
 */
export const MyShiftRow = ({ shift, isChosen, onChoose }: RowProps) => (
  <PressableView
    testID={`SwapCreate#mine-${shift.id}`}
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onChoose}
    style={[styles.row, hrmLayout.inset, isChosen && styles.chosen]}
    pressedStyle={styles.pressed}
  >
    <DayTile date={shift.date} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" size={15} narrowSize={14}>
        {shiftName(shift)}
      </Text>
      <Text size={13} narrowSize={12} color="on-surface-variant">
        {`${shiftDay(shift)} · ${shiftTimeLabel(shift)}`}
      </Text>
    </View>
    {isChosen && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
  </PressableView>
);

/**
 * chosenId is the id of a shift, not of a colleague. onChoose hands over the peer along with the
 * shift because the proposal needs both: the request names the partner's employee id as well as
 * the shift's. A peer without a list of shifts is shown as a heading alone.
 */
type PeerProps = { peer: SwapPeer; chosenId?: string; onChoose: (peer: SwapPeer, shift: Shift) => void };

/** A colleague with the shifts that can be taken in exchange. */
export const PeerShifts = ({ peer, chosenId, onChoose }: PeerProps) => (
  <View style={styles.peer}>
    <View style={[hrmLayout.row, hrmLayout.inset]}>
      <HrmAvatarInitials name={peerName(peer) ?? '?'} />
      <View style={hrmLayout.fill}>
        <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
          {peerName(peer) ?? 'Đồng nghiệp'}
        </Text>
        {!!peer.employeeCode && (
          <Text size={12} color="on-surface-variant">
            {peer.employeeCode}
          </Text>
        )}
      </View>
    </View>
    {onlyWithFields(peer.swappableShifts ?? [], 'date').map((shift) => (
      <PartnerShiftRow
        key={shift.id}
        shift={shift}
        isChosen={shift.id === chosenId}
        onChoose={() => onChoose(peer, shift)}
      />
    ))}
  </View>
);

/**
 * PeerShifts above can use this constant although it is declared later, because it is read only on
 * rendering, when the whole module has been evaluated. The test id differs from that of an own
 * row, so the two lists can be told apart.
 */
const PartnerShiftRow = ({ shift, isChosen, onChoose }: RowProps) => (
  <PressableView
    testID={`SwapCreate#theirs-${shift.id}`}
    accessibilityRole="radio"
    aria-checked={isChosen}
    onPress={onChoose}
    style={[styles.row, styles.indented, isChosen && styles.chosen]}
    pressedStyle={styles.pressed}
  >
    <TitleAndNote size={14} narrowSize={13} weight="medium" note={shiftName(shift)}>
      {`${shiftDay(shift)} · ${shiftTimeLabel(shift)}`}
    </TitleAndNote>
    {isChosen && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
  </PressableView>
);

/** Both shifts of the swap, and a note to the colleague. */
export function SwapReview({ proposal: { mine, theirs, note, changeNote } }: { proposal: SwapProposal }) {
  // Both shifts must have been chosen before this is rendered: the assertions here and below only
  // silence the compiler, and a missing choice would throw.
  const partner = peerName(theirs!.peer) ?? 'đồng nghiệp';
  // The counter measures the trimmed note, as the schema does: "  ok " reads 2/500. The input's
  // own limit applies to the raw text, spaces included.
  return (
    <>
      <Text size={14} color="on-surface-variant" style={styles.lead}>
        Kiểm tra lại thông tin:
      </Text>
      <View style={[hrmLayout.card, styles.review]}>
        <View style={hrmLayout.row}>
          <HrmStatusPill size="md" tone="brand" label="Bạn" />
          <Side caption="Bạn giao" shift={mine!} />
        </View>
        <View style={hrmLayout.center}>
          <HrmIcon name="swap-vertical" size={22} color="primary" />
        </View>
        <View style={hrmLayout.row}>
          <HrmAvatarInitials name={peerName(theirs!.peer) ?? '?'} />
          <Side caption={`Bạn nhận từ ${partner}`} shift={theirs!.shift} />
        </View>
      </View>
      <HrmCallout tone="warning" icon="time">
        {`${partner} có 24 giờ để phản hồi. Sau đó đề xuất tự động hết hạn.`}
      </HrmCallout>
      <HrmCallout tone="info">
        Cho đến khi nhận thông báo “Đổi ca thành công”, bạn vẫn chịu trách nhiệm với ca gốc.
      </HrmCallout>
      <HrmFormField label="Ghi chú cho đồng nghiệp" helper={`${note.trim().length}/${SWAP_NOTE_MAX} ký tự`}>
        <TextInput
          testID="SwapCreate#note"
          multiline
          maxLength={SWAP_NOTE_MAX}
          value={note}
          onChangeText={changeNote}
          placeholder="VD: Mình bận việc gia đình hôm đó, cảm ơn bạn nhé!"
        />
      </HrmFormField>
    </>
  );
}

/**
 * One half of the review: the caption says who gives or receives, then come the name and day of
 * the shift, for example "Ca làm việc · 10/03/2025" if it has no name, and the hours below.
 */
const Side = ({ caption, shift }: { caption: string; shift: Shift }) => (
  <View style={hrmLayout.fill}>
    <Text size={12} color="on-surface-variant">
      {caption}
    </Text>
    <Text weight="semibold" size={15} narrowSize={14}>
      {`${shiftName(shift)} · ${shiftDay(shift)}`}
    </Text>
    <Text size={13} color="on-surface-variant">
      {shiftTimeLabel(shift)}
    </Text>
  </View>
);

/**
 * Every row has a border, transparent until it is chosen, so choosing changes colours without
 * moving the layout. In the style arrays chosen has to come after row, because later styles
 * override earlier ones; indented replaces just the side margins and keeps the gap below.
 */
const styles = StyleSheet.create({
  lead: { marginHorizontal: 16, marginBottom: 8 },
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginBottom: 8,
    padding: 10,
    borderWidth: 1,
    borderRadius: 12,
    borderColor: 'transparent',
    backgroundColor: hrmPalette['surface-container-lowest'],
    ...SHADOW_CARD,
  },
  indented: { marginLeft: 64, marginRight: 16 },
  chosen: { borderColor: hrmPalette.primary, backgroundColor: hrmPalette['primary-container'] },
  pressed: { opacity: 0.85 },
  peer: { gap: 8, marginBottom: 8 },
  review: { gap: 12 },
});
