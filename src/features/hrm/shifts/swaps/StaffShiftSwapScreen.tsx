/*
 * Leads an employee through proposing a shift swap: choose an own shift, choose a colleague's,
 * then check and send. `useSwapProposal` holds the step, both choices and the state of sending;
 * that one object goes to the view of each step, which reads the choices and reports new ones to
 * it. The own shift has to come first, because its location decides which colleagues are fetched.
 * Once the proposal is sent, a confirmation takes the place of the steps.
 */
import { StyleSheet, View } from 'react-native';
import { FormScrollView } from '@/components/FormScrollView';
import {
  HrmAccessDenied,
  HrmActionBar,
  HrmHeader,
  HrmInlineListSkeleton,
  HrmScreenState,
  HrmSentPanel,
  HrmStatusPill,
  Text,
} from '@/components/hrm';
import { useTapGuard } from '@/components/hurriedTaps';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Page } from '@/components/layout';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { fromIsoDay, phoneDayOf } from '@/utils/calendarDays';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { useNowSelector } from '@/hooks/useNow';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { useHrmPermission } from '../../useHrmPermission';
import { useEligibleSwapPeersQuery } from '../useShiftRequestsQueries';
import { useMyShiftsQuery } from '../useShiftsQueries';
import { MyShiftRow, PeerShifts, SwapReview } from './SwapProposalParts';
import { forwardRange, peerName, shiftDay, shiftName, shiftTimeLabel } from './swapRules';
import { useSwapProposal, type SwapProposal } from './useSwapProposal';

/**
 * Has one title for each step. A further step needs an entry here, a segment in the progress bar
 * and a view of its own.
 */
const TITLES = { 1: 'Chọn ca của bạn', 2: 'Chọn ca muốn đổi', 3: 'Xác nhận đổi ca' } as const;

export function StaffShiftSwapScreen() {
  const { allowed } = useHrmPermission(HRM_PERMISSIONS.SHIFT_SWAP);
  // Both lists get this one range, so the two shifts of a swap come from the same span of days. It
  // starts from the day on the phone's clock.
  const range = forwardRange(fromIsoDay(useNowSelector(phoneDayOf)));
  const proposal = useSwapProposal();
  useTapGuard(proposal.step, 400);
  // The returns stand below the hooks because React needs the same hooks in the same order on each
  // render.
  if (!allowed) return <HrmAccessDenied title="Đổi ca" />;
  if (proposal.isSent) return <SwapSentView proposal={proposal} />;

  const { step, mine, theirs, stepOn, stepBack, isSending, send } = proposal;
  // The key on the scroll view makes a new one for each step, so a step opens at its top and not
  // where the last one was scrolled to. "Tiếp tục" stays disabled until the step's own choice is
  // made: `mine` in step 1, `theirs` in step 2. In the progress bar, step 2 colours segments 1 and
  // 2.
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title={TITLES[step]} onBack={stepBack} />
      <View style={styles.progress} aria-hidden>
        {[1, 2, 3].map((segment) => (
          <View key={segment} style={[styles.segment, segment <= step && styles.reached]} />
        ))}
      </View>
      <KeyboardArea>
        <FormScrollView key={step} room={28} contentContainerStyle={hrmLayout.form}>
          {step === 1 && <OwnShifts proposal={proposal} range={range} />}
          {step === 2 && <PeersShifts proposal={proposal} range={range} />}
          {step === 3 && <SwapReview proposal={proposal} />}
        </FormScrollView>
        {step === 3 ? (
          <HrmActionBar
            secondary={{ label: 'Quay lại', disabled: isSending, onPress: stepBack }}
            primary={{
              testID: 'SwapCreate#send',
              label: 'Gửi đề xuất đổi ca',
              loading: isSending,
              // The press handler doesn't wait for the promise; `isSending` drives the loading
              // sign and blocks the button that leads back.
              onPress: () => void send(),
            }}
          />
        ) : (
          <HrmActionBar
            primary={{
              testID: 'SwapCreate#next',
              label: 'Tiếp tục',
              disabled: step === 1 ? !mine : !theirs,
              onPress: stepOn,
            }}
          />
        )}
      </KeyboardArea>
    </Page>
  );
}

type StepProps = { proposal: SwapProposal; range: ReturnType<typeof forwardRange> };

/**
 * Step 1. The chosen row is found by id, not by object, since a new fetch may bring other objects
 * for the same shifts.
 */
function OwnShifts({ proposal: { mine, chooseMine }, range }: StepProps) {
  // Coming back from step 2 mounts this view again, and "always" then fetches even if the cached
  // shifts still count as fresh.
  const shifts = useMyShiftsQuery(range, { refetchOnMount: 'always' });
  return (
    <HrmScreenState
      {...joinQueries(shifts)}
      isEmpty={!shifts.data?.length}
      emptyIcon="calendar-clear-outline"
      emptyTitle="Không có ca sắp tới"
      emptyHint="Bạn chưa có ca nào trong 4 tuần tới để đề xuất đổi."
      skeleton={<HrmInlineListSkeleton rows={4} avatar={false} />}
    >
      <Text size={14} color="on-surface-variant" style={styles.lead}>
        Chọn ca bạn muốn đổi cho đồng nghiệp:
      </Text>
      {shifts.data?.map((shift) => (
        <MyShiftRow key={shift.id} shift={shift} isChosen={shift.id === mine?.id} onChoose={() => chooseMine(shift)} />
      ))}
    </HrmScreenState>
  );
}

/**
 * Step 2. Expects `mine` to be set, as the card at the top reads it without a check; the disabled
 * button of step 1 sees to that.
 */
function PeersShifts({ proposal: { mine, theirs, chooseTheirs }, range: { from, to } }: StepProps) {
  const locationId = mine?.locationId ?? '';
  const peers = useEligibleSwapPeersQuery(
    { locationId, fromDate: from, toDate: to },
    // While they load, colleagues of another location must not be offered.
    { refetchOnMount: 'always', keepData: false },
  );
  // `isError` is taken out of the state because it's passed on below with a condition of its own.
  // The rest is spread unchanged.
  const { isError, ...state } = joinQueries(peers);
  // A row reports the colleague together with the shift, so `theirs` has both; only the shift's id
  // is handed down to mark the choice.
  return (
    <>
      <View style={[hrmLayout.card, styles.given]}>
        <Text size={14}>
          {'Bạn đổi: '}
          <Text weight="bold">{`${shiftName(mine!)} ${shiftDay(mine!)} (${shiftTimeLabel(mine!)})`}</Text>
        </Text>
      </View>
      <Text accessibilityRole="header" weight="semibold" size={11} color="on-surface-variant" style={styles.label}>
        Đồng nghiệp cùng địa điểm
      </Text>
      <HrmScreenState
        {...state}
        // Without a location nothing is fetched: that is an empty list, not an error.
        isError={isError && !!locationId}
        isEmpty={!peers.data?.length}
        emptyIcon="people-outline"
        emptyTitle="Chưa có đồng nghiệp khả thi"
        emptyHint="Không có đồng nghiệp nào cùng địa điểm có ca đã xếp trong khoảng thời gian này."
        skeleton={<HrmInlineListSkeleton rows={3} />}
      >
        {peers.data?.map((peer) => (
          <PeerShifts key={peer.employeeId} peer={peer} chosenId={theirs?.shift.id} onChoose={chooseTheirs} />
        ))}
      </HrmScreenState>
    </>
  );
}

/**
 * Reads both choices without a check, so it may be shown only while the proposal still holds them
 * after sending.
 */
function SwapSentView({ proposal: { mine, theirs, deadline } }: { proposal: SwapProposal }) {
  // If the deadline gives no text, the sentence below leaves the time out and the pill isn't
  // shown.
  const until = formatVnDateTime(deadline);
  const partner = peerName(theirs!.peer) ?? 'đồng nghiệp';
  return (
    <Page style={hrmLayout.screen}>
      <HrmSentPanel icon="swap-horizontal" title="Đã gửi đề xuất!" buttonLabel="Về Lịch làm">
        <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
          {`Đổi ca ${shiftName(mine!)} ${shiftDay(mine!)} với ${partner}.`}
        </Text>
        <Text size={14} color="on-surface-variant" style={hrmLayout.textCenter}>
          {until ? `Chờ đồng nghiệp phản hồi trước ${until}.` : 'Chờ đồng nghiệp phản hồi.'}
        </Text>
        {!!until && <HrmStatusPill size="md" tone="warning" icon="time-outline" label={`Hết hạn ${until}`} />}
      </HrmSentPanel>
    </Page>
  );
}

/**
 * The segments share the width equally through `flex: 1`, so their number can change without new
 * sizes.
 */
const styles = StyleSheet.create({
  progress: { flexDirection: 'row', gap: 6, paddingHorizontal: 16, paddingTop: 12 },
  segment: { flex: 1, height: 4, borderRadius: 2, backgroundColor: hrmPalette['surface-container-highest'] },
  reached: { backgroundColor: hrmPalette.primary },
  lead: { marginHorizontal: 16, marginBottom: 8 },
  given: { backgroundColor: hrmPalette['primary-container'] },
  label: { marginHorizontal: 16, marginBottom: 6, textTransform: 'uppercase', letterSpacing: 0.4 },
});
