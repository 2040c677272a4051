/*
 * Shows one shift swap and lets the viewer accept, reject or cancel it. The swap and the viewer's
 * profile load together, and the functions in swapRules turn the two into a role, a possible
 * action and an answer already given. One hook, called in Detail, holds the state of answering and
 * hands it to both the button bar and the question. A button normally just sets what is asked, and
 * the question then sends it; accepting a swap without a compliance warning is sent straight away.
 * A sent answer leaves the screen, a failed one keeps it open for another try.
 */
import { useState } from 'react';
import { ScrollView } from 'react-native';
import {
  DecisionReasonModal,
  HrmActionBar,
  HrmCallout,
  HrmDetailSkeleton,
  HrmHeader,
  HrmOutdatedRow,
  HrmQuestion,
  HrmScreenState,
} from '@/components/hrm';
import { Page } from '@/components/layout';
import { useBackOnce } from '@/hooks/useBackOnce';
import { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { useOnRefocus } from '@/hooks/useOnRefocus';
import { useRouteParam } from '@/hooks/useRouteParam';
import { useMyProfileQuery } from '../../employees/useEmployeesQueries';
import type { ShiftSwap } from '../shiftRequestsApi';
import { useShiftSwapQuery } from '../useShiftRequestsQueries';
import { SenderCard, SwapCard } from './SwapDetailCards';
import { ownAnswerTo, roleInSwap, swapActionOf } from './swapRules';
import { useSwapAnswer } from './useSwapAnswer';

export function SwapDetailScreen() {
  const swap = useShiftSwapQuery(useRouteParam('id'));
  const me = useMyProfileQuery();
  // isError and refresh are taken out so that the rest can be spread into the screen state. There
  // isError has to come after the spread, because it is widened: having no swap to show counts as
  // an error too.
  const { isError, refresh, ...state } = joinQueries(swap, me);
  useOnRefocus(() => void refresh());
  return (
    <Page edges={[]} style={hrmLayout.screen}>
      <HrmHeader title="Đề xuất đổi ca" />
      <HrmScreenState
        {...state}
        isError={isError || !swap.data}
        skeleton={<HrmDetailSkeleton sections={2} withActionBar />}
      >
        <HrmOutdatedRow list={state} what="Đề xuất này" />
        {swap.data && <Detail swap={swap.data} myId={me.data?.id} />}
      </HrmScreenState>
    </Page>
  );
}

/**
 * While myId is undefined the role is "other" and there is no action, so the swap can be read but
 * no bar appears.
 */
function Detail({ swap, myId }: { swap: ShiftSwap; myId: string | undefined }) {
  const action = swapActionOf(swap, myId);
  const answered = ownAnswerTo(swap, myId);
  const answering = useAnswering(swap.id);
  // One flagged shift of the two is enough. A missing shift, or one without flags, counts as
  // having no warning.
  const hasWarning = [swap.proposerShift, swap.partnerShift].some((shift) => shift?.flags?.compliance_warning);
  return (
    <>
      <ScrollView style={hrmLayout.fill} contentContainerStyle={hrmLayout.form}>
        <SwapCard swap={swap} role={roleInSwap(swap, myId)} />
        <SenderCard swap={swap} />
        {hasWarning && (
          <HrmCallout tone="warning" title="Cảnh báo tuân thủ">
            Đổi ca này có thể vi phạm quy định (thời gian nghỉ giữa ca, giờ làm…). Bạn vẫn có thể chấp nhận — quản lý sẽ
            xem xét khi duyệt.
          </HrmCallout>
        )}
        {answered === 'accepted' && (
          <HrmCallout tone="info" title="Đã chấp nhận">
            Bạn đã đồng ý đổi ca. Đề xuất đang chờ quản lý phê duyệt.
          </HrmCallout>
        )}
        {answered === 'rejected' && (
          <HrmCallout tone="danger" title="Đã từ chối">
            Bạn đã từ chối đề xuất đổi ca này.
          </HrmCallout>
        )}
      </ScrollView>
      {action && <AnswerBar action={action} hasWarning={hasWarning} answering={answering} />}
      <AnswerQuestion answering={answering} />
    </>
  );
}

/**
 * Texts for the answers that take a reason. The keys are part of Asked too, so a new key must also
 * be an action that useSwapAnswer can send, or answer no longer compiles.
 */
const REASONS = {
  reject: {
    title: 'Từ chối đổi ca',
    subtitle: 'Bạn có thể nêu lý do để đồng nghiệp hiểu (không bắt buộc).',
  },
  cancel: {
    title: 'Huỷ đề xuất đổi ca',
    subtitle: 'Huỷ đề xuất bạn đã gửi khi đồng nghiệp chưa phản hồi (không bắt buộc lý do).',
  },
} as const;

/**
 * The question that is open now. "accept" is kept apart from the others because it needs a plain
 * confirmation and no reason.
 */
type Asked = 'accept' | keyof typeof REASONS;

/** Belongs to the screen, not to the buttons: those unmount once the swap is answered, before the screen is left. */
function useAnswering(swapId: string) {
  const { isBusy, send } = useSwapAnswer();
  const leaveOnce = useBackOnce();
  const [asked, setAsked] = useState<Asked | null>(null);
  // The reason of an answer that couldn't be sent, for the next try.
  const [unsentReason, setUnsentReason] = useState<string>();
  return {
    isBusy,
    asked,
    setAsked,
    unsentReason,
    // The question closes whether or not the answer was sent, and the reason outlives it here. If
    // a rejection with the reason "Bận" fails, the modal unmounts, and pressing reject again opens
    // it with "Bận" filled in. Success clears the stored reason.
    answer: async (action: Asked, reason?: string) => {
      // An empty reason is left out of the request altogether.
      const isSent = await send({ id: swapId, action, ...(reason && { reason }) });
      setUnsentReason(isSent ? undefined : reason);
      setAsked(null);
      if (isSent) leaveOnce();
    },
  };
}

type Answering = { answering: ReturnType<typeof useAnswering> };

type BarProps = Answering & { action: 'answer' | 'cancel'; hasWarning: boolean };

/**
 * The partner gets two buttons, the proposer just one. While an answer is on its way the reject
 * button is disabled and the main one shows that it is loading.
 */
const AnswerBar = ({ action, hasWarning, answering: { isBusy, setAsked, answer } }: BarProps) =>
  action === 'answer' ? (
    <HrmActionBar
      secondary={{ label: 'Từ chối', tone: 'danger', disabled: isBusy, onPress: () => setAsked('reject') }}
      primary={{
        testID: 'SwapDetail#accept',
        label: 'Chấp nhận',
        loading: isBusy,
        // With a warning this opens the confirmation, which then calls answer itself; without one
        // there is nothing to confirm.
        onPress: () => (hasWarning ? setAsked('accept') : void answer('accept')),
      }}
    />
  ) : (
    <HrmActionBar
      primary={{
        testID: 'SwapDetail#cancel',
        label: 'Huỷ đề xuất',
        tone: 'danger',
        loading: isBusy,
        onPress: () => setAsked('cancel'),
      }}
    />
  );

/**
 * Returning null between questions unmounts the modal, so each opening starts from the current
 * unsentReason.
 */
function AnswerQuestion({ answering: { isBusy, asked, setAsked, unsentReason, answer } }: Answering) {
  if (!asked) return null;
  if (asked === 'accept')
    return (
      <HrmQuestion
        title="Chấp nhận đổi ca"
        message="Đổi ca này có cảnh báo tuân thủ. Bạn vẫn muốn chấp nhận?"
        cancelLabel="Huỷ"
        confirm={{ label: 'Chấp nhận', onPress: () => answer('accept') }}
        onClose={() => setAsked(null)}
      />
    );
  // With null and "accept" ruled out above, asked can only be a key of REASONS, which makes the
  // lookup type-safe.
  return (
    <DecisionReasonModal
      visible
      {...REASONS[asked]}
      tone="danger"
      submitting={isBusy}
      initialReason={unsentReason}
      onSubmit={(reason) => void answer(asked, reason)}
      onClose={() => setAsked(null)}
    />
  );
}
