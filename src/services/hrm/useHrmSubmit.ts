import type { QueryKey } from '@tanstack/react-query';
import { useEffect, useRef, useState } from 'react';
import { queryClient } from '@/services/query/queryClient';
import { MAY_HAVE_ARRIVED } from '@/services/query/lostAnswer';
import type { WriteOutcome } from '@/services/query/sureWrite';
import { type SureWriteOptions, useSureWrite } from '@/services/query/useSureWrite';
import { showToast } from '@/platform/toast';
import { useAuthStore } from '@/stores/useAuthStore';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { uploadEvidence, type RequestUploadAddress } from './uploadEvidence';

/** What to tell the person. `request` is the one that the result is about, perhaps from an earlier press. */
export type SendResult<Request> = { request: Request } & (
  | { isSent: true }
  /** `code`: the service's, if it refused. `isEarlier`: an earlier request has arrived; this one changed nothing. */
  | { isSent: false; code?: string; isEarlier?: boolean; message: string }
);

type Steps<Request, Answer, Found, Known> = Pick<
  SureWriteOptions<Request, Answer, Found, Known, string[]>,
  'lookUp' | 'goesOn' | 'isSame'
> & {
  send: (request: Request, keys: string[]) => Promise<Answer>;
  known?: (request: Request) => Known;
  /** The cached data to invalidate when a request without an answer has been found at the service. */
  rootKey: QueryKey;
  /** Only for requests with photos, whose storage keys are passed to `send`. */
  uploadAddress?: RequestUploadAddress;
  /** Names a request in messages to the person, as in "Đơn nghỉ 30/01". */
  nameOf?: (request: Request) => string;
};

const unnamed = () => 'Yêu cầu';

/** Turns the outcome of a write into what the person is told. */
export function resultOf<Request>(
  outcome: WriteOutcome<Request, unknown, unknown>,
  nameOf: (request: Request) => string = unnamed,
): SendResult<Request> {
  const { request, kind } = outcome;
  if (kind === 'done' || kind === 'found') return { request, isSent: true };
  if (kind === 'earlierInstead') {
    const message = `${nameOf(request)} gửi lần trước đã tới nơi. Nội dung bạn vừa sửa chưa được gửi: nếu vẫn cần, hãy gửi lần nữa.`;
    return { request, isSent: false, isEarlier: true, message };
  }
  const { code, message } = readHrmError(outcome.error);
  if (kind === 'unknown') return { request, isSent: false, message: MAY_HAVE_ARRIVED };
  return { request, isSent: false, code: kind === 'refused' ? code : undefined, message };
}

type Filled<Request> = { request: Request; photos: readonly HrmAttachmentDraft[] };

/**
 * Sends a form: first its photos, then the request, one press at a time. A request whose answer got lost is looked up
 * before anything more is sent (`useSureWrite`). If the person leaves or stops during the uploads, the request isn't
 * sent; leaving shows a warning.
 */
export function useHrmSubmit<Request, Answer, Found, Known = undefined>({
  rootKey,
  uploadAddress,
  send,
  lookUp,
  known,
  isSame,
  nameOf = unnamed,
  goesOn,
}: Steps<Request, Answer, Found, Known>) {
  const [isUploading, setIsUploading] = useState(false);
  const uploads = useRef<{ stop: () => void; leave: () => void } | null>(null);
  useEffect(() => () => uploads.current?.leave(), []);
  const write = useSureWrite<Filled<Request>, Answer, Found, Known, string[]>({
    goesOn,
    prepare: async ({ request, photos }) => {
      if (!uploadAddress || !photos.length) return [];
      setIsUploading(true);
      const leave = () => {
        // Not after a sign-out: the next person on this phone would read it.
        if (goesOn?.() || !useAuthStore.getState().accessToken) return;
        const message = `${nameOf(request)} chưa được gửi: bạn đã rời đi khi tệp đính kèm còn đang tải lên.`;
        showToast({ type: 'warning', message });
      };
      const stopped = new Promise<never>((_, reject) => (uploads.current = { stop: () => reject(STOPPED), leave }));
      try {
        return await Promise.race([uploadEvidence(uploadAddress, photos), stopped]);
      } finally {
        uploads.current = null;
        setIsUploading(false);
      }
    },
    known: ({ request }) => known?.(request) as Known,
    send: ({ request }, keys) => send(request, keys),
    lookUp: ({ request }, held) => lookUp(request, held),
    renew: () => void queryClient.invalidateQueries({ queryKey: rootKey }),
    isSame: isSame && ((earlier, now) => isSame(earlier.request, now.request)),
  });

  async function tell(pressed: ReturnType<typeof write.press>): Promise<SendResult<Request> | undefined> {
    const outcome = await pressed;
    if (!outcome || (outcome.kind === 'notDone' && outcome.error === STOPPED)) return undefined;
    if (outcome.kind === 'found') showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
    return resultOf({ ...outcome, request: outcome.request.request }, nameOf);
  }

  const stage = isUploading ? ('uploading' as const) : ('sending' as const);
  return {
    /** What is in progress, for the button's text; null if nothing is. */
    stage: write.isBusy ? stage : null,
    /** For forms. Resolves to undefined when there is nothing to report: see `useSureWrite`. */
    press: (request: Request, photos: readonly HrmAttachmentDraft[] = []) => tell(write.press({ request, photos })),
    /** For requests that name their record or replace what was sent before: no result is about an earlier one. */
    pressThrough: (request: Request) => tell(write.pressThrough({ request, photos: [] })),
    /** Ends the wait for the uploads, so that nothing is sent. A request already on its way can't be stopped. */
    stop: () => uploads.current?.stop(),
  };
}

const STOPPED = new Error('The person turned back');
