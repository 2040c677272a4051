import type { QueryKey } from '@tanstack/react-query';
import { useRef, useState } from 'react';
import { queryClient } from '@/services/query/queryClient';
import type { WriteOutcome, WriteSteps } from '@/services/query/sureWrite';
import { useSureWrite } from '@/services/query/useSureWrite';
import { showToast } from '@/platform/toast';
import type { HrmAttachmentDraft } from '@/utils/hrm/attachmentDrafts';
import { readHrmError } from '@/utils/hrm/hrmErrors';
import { uploadEvidence, type RequestUploadAddress } from './uploadEvidence';

/** What the person is told; `request` is the one that was sent, perhaps some presses ago. */
export type SendResult<Request> = { request: Request } & (
  | { isSent: true }
  /** `code` is the service's, when it refused. */
  | { isSent: false; code?: string; message: string }
);

type Steps<Request, Answer, Found, Known> = Pick<
  WriteSteps<Request, Answer, Found, Known, string[]>,
  'send' | 'lookUp' | 'known' | 'goesOn'
> & {
  /** What the cache holds of the service: a request that was found there has outdated it. */
  rootKey: QueryKey;
  /** For a request with photos: their storage keys come to `send`. */
  uploadAddress?: RequestUploadAddress;
  /** An earlier request that was found doesn't stand for this press: it is sent, too. */
  isAnother?: (earlier: Request, request: Request) => boolean;
};

const NOT_KNOWN =
  'Mất kết nối nên chưa rõ yêu cầu đã tới nơi hay chưa. Gửi lần nữa để kiểm tra: yêu cầu đã tới sẽ không bị gửi lại.';

/** What the outcome of a write means to the person. */
export function resultOf<Request>(outcome: WriteOutcome<Request, unknown, unknown>): SendResult<Request> {
  const { request, kind } = outcome;
  if (kind === 'done' || kind === 'found') return { request, isSent: true };
  const { code, message } = readHrmError(outcome.error);
  if (kind === 'unknown') return { request, isSent: false, message: NOT_KNOWN };
  return { request, isSent: false, code: kind === 'refused' ? code : undefined, message };
}

/**
 * Sends a form: its photos, then the request, one press at a time. A request whose answer gets lost is looked up before
 * anything more is sent; after leaving, or `stop` during the uploads, nothing is.
 */
export function useHrmSending<Request, Answer, Found, Known = undefined>({
  rootKey,
  uploadAddress,
  send,
  lookUp,
  known,
  goesOn,
  isAnother = () => false,
}: Steps<Request, Answer, Found, Known>) {
  const [stage, setStage] = useState<'uploading' | 'sending' | null>(null);
  const flag = useRef(false);
  const photos = useRef<readonly HrmAttachmentDraft[]>([]);
  const stopUploads = useRef<(() => void) | null>(null);
  const write = useSureWrite<Request, Answer, Found, Known, string[]>({
    known,
    lookUp,
    goesOn,
    prepare: async () => {
      if (!uploadAddress || !photos.current.length) return [];
      setStage('uploading');
      const stopped = new Promise<never>((_, reject) => (stopUploads.current = () => reject(STOPPED)));
      try {
        return await Promise.race([uploadEvidence(uploadAddress, photos.current), stopped]);
      } finally {
        stopUploads.current = null;
      }
    },
    send: (request, keys) => {
      setStage('sending');
      return send(request, keys);
    },
  });

  async function run(request: Request): Promise<SendResult<Request> | undefined> {
    let outcome = await write.press(request);
    // What was lost at an earlier press is settled: now this press counts, unless it asked for the same.
    const isSettled = outcome?.kind === 'notDone' || (outcome?.kind === 'found' && isAnother(outcome.request, request));
    if (isSettled && outcome?.request !== request) outcome = await write.press(request);
    if (!outcome || (outcome.kind === 'notDone' && outcome.error === STOPPED)) return undefined;
    if (outcome.kind === 'found') {
      void queryClient.invalidateQueries({ queryKey: rootKey });
      showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
    }
    return resultOf(outcome);
  }

  return {
    /** What is under way, for the button's text; null when nothing is. */
    stage,
    /** Undefined when the press counts for nothing: another is under way, or the person has turned back or left. */
    press: async (request: Request, drafts: readonly HrmAttachmentDraft[] = []) => {
      if (flag.current) return undefined;
      flag.current = true;
      photos.current = drafts;
      setStage('sending');
      try {
        return await run(request);
      } finally {
        flag.current = false;
        setStage(null);
      }
    },
    /** Ends the uploads, and with them the sending; a request that is on its way can't be held back. */
    stop: () => stopUploads.current?.(),
  };
}

const STOPPED = new Error('The person turned back');
