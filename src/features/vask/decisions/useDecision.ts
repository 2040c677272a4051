import type { QueryKey } from '@tanstack/react-query';
import { useRef } from 'react';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { queryClient } from '@/services/query/queryClient';
import { type SureWriteOptions, useSureWrite } from '@/services/query/useSureWrite';
import { reviewChanged } from '../data/useReviewQueries';
import type { FoundDecision } from './findDecision';

type Steps<Request, Answer> = {
  /** A mutation that doesn't report failures itself. */
  send: (request: Request) => Promise<Answer>;
  lookUp: (request: Request) => Promise<FoundDecision | null>;
  /** Whether this request settles the record, so that nothing else can be decided about it. */
  isFinal?: (request: Request) => boolean;
  /** Runs before the request. If it rejects, its message is shown and nothing is sent. */
  prepare?: (request: Request) => Promise<unknown>;
  /** Set if earlier, different requests without an answer don't matter to a new one: they aren't looked up first. */
  replaces?: boolean;
  /** The cache keys to invalidate when a decision was refused, or found at the service without an answer. */
  changed?: readonly QueryKey[];
} & Pick<SureWriteOptions<Request, Answer, FoundDecision, undefined, unknown>, 'memory'>;

const EARLIER = 'Quyết định gửi lần trước đã tới nơi và được giữ.';

/**
 * Sends the decisions of a sheet. If an answer gets lost, the decision may still have arrived: the service is asked
 * before anything else is sent, and the person is shown what has become of it.
 */
export function useDecision<Request, Answer>({
  send,
  lookUp,
  isFinal = () => true,
  prepare,
  replaces = false,
  changed = reviewChanged,
  memory,
}: Steps<Request, Answer>) {
  /** What `lookUp` found after sending: a refusal may mean that somebody else was faster. */
  const seen = useRef<FoundDecision | null>(null);
  const write = useSureWrite<Request, Answer, FoundDecision, undefined, unknown>({
    prepare,
    send: (request) => {
      seen.current = null;
      return send(request);
    },
    lookUp: async (request) => (seen.current = await lookUp(request)),
    // Sent even if the person leaves the screen during `prepare`: they have confirmed, and believe it done.
    goesOn: () => true,
    memory,
  });

  /** Resolves to the decision that counts, perhaps an earlier one, with its answer if any; else to undefined. */
  async function decide(request: Request): Promise<{ request: Request; answer?: Answer } | undefined> {
    const outcome = await (replaces ? write.pressThrough(request) : write.press(request));
    if (!outcome) return undefined;
    if (outcome.kind === 'done') return outcome;
    const counts = seen.current?.otherwise || seen.current?.isDone;
    const late = outcome.kind === 'refused' && counts ? seen.current : undefined;
    const found = 'found' in outcome ? outcome.found : late;
    if (found || outcome.kind === 'refused')
      for (const queryKey of changed) void queryClient.invalidateQueries({ queryKey });
    if (!found) {
      const result = resultOf(outcome);
      if (!result.isSent) tellFailure(result);
      return undefined;
    }

    const { otherwise, told } = found;
    if (otherwise) {
      showToast({ type: 'warning', message: otherwise, duration: 5000 });
      return undefined;
    }
    if (outcome.kind === 'earlierInstead') {
      const result = resultOf(outcome);
      const message = `${told ?? EARLIER} Nội dung vừa sửa không được gửi.`;
      if (isFinal(outcome.request)) showToast({ type: 'warning', message, duration: 5000 });
      else if (!result.isSent) tellFailure(result);
      return isFinal(outcome.request) ? { request: outcome.request } : undefined;
    }
    showToast(
      told ? { type: 'info', message: told } : { type: 'success', icon: 'success', message: 'Thao tác thành công' },
    );
    return { request: outcome.request };
  }
  return { isBusy: write.isBusy, decide };
}
