import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { askToSendAgain, MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { queryClient } from '@/services/query/queryClient';
import { isEqual } from '@/services/query/sureWrite';
import { unansweredWrites } from '@/services/query/unansweredStore';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';

type Created = { id?: string | null } | null;
/** The ids of the records that said the same before; undefined if they couldn't be seen. */
type Before = readonly string[] | undefined;

type Steps<Request> = {
  /** A mutation that doesn't report failures itself. */
  send: (request: Request) => Promise<Created>;
  /** Finds open records that say the same, also those of colleagues. Rejects without the right to see them. */
  findAlike: (request: Request) => Promise<readonly { id: string }[]>;
  /** The record's name in questions, as in "Việc “Sửa vòi nước”". */
  nameOf: (request: Request) => string;
  /** The cache keys that a creation invalidates. */
  changed: readonly QueryKey[];
};

const NOT_AGAIN = new Error('The person doesn’t want another one');

const askForAnother = (name: string) =>
  askInAlert({
    title: 'Tạo thêm lần nữa?',
    message: `${name} đã có ở cửa hàng, đúng giờ này. Có thể lần gửi trước đã tới nơi.`,
    yes: 'Tạo thêm',
    no: 'Không tạo',
  });

const askToOpenEarlier = (name: string) =>
  askInAlert({
    title: 'Lần gửi trước đã tới nơi',
    message: `${name} đã được tạo như lúc đó, chưa có những gì bạn sửa sau đó. Mở ra xem, hay ở lại để tạo thêm?`,
    yes: 'Mở ra xem',
    no: 'Ở lại',
  });

/**
 * Creates a record that may already exist, after a lost answer or because a colleague was faster: the person is then
 * asked first. What existed before is remembered, to recognise the new record if its answer gets lost.
 */
export function useCreation<Request extends object>({ send, findAlike, nameOf, changed }: Steps<Request>) {
  const [{ get, set, isOwn }] = useState(() =>
    unansweredWrites<Request, Before>({ kind: 'creation' }, { isSame: isEqual }),
  );
  const write = useSureWrite<Request, Created, Created, Before, Before>({
    // `useSureWrite` looks up only what this form has sent: a record of an earlier one may not be the one wanted now.
    memory: { get: (pressed) => get(pressed).filter(({ request }) => isOwn(request)), set },
    prepare: async (request) => {
      const before = await whileLookingUp('Đang kiểm tra...', () => findAlike(request)).catch(
        (error: { status?: number }) => {
          // Without a network nothing is sent. A service that refuses the search may still accept the request.
          if (error.status === undefined) throw error;
          return undefined;
        },
      );
      if (before?.length && !(await askForAnother(nameOf(request)))) throw NOT_AGAIN;
      const wasSentElsewhere = get(request).some((each) => !isOwn(each.request));
      if (!before && wasSentElsewhere && !(await askToSendAgain())) throw NOT_AGAIN;
      return before?.map(({ id }) => id);
    },
    known: (_request, before) => before,
    send,
    lookUp: async (request, before) => {
      const found = (await findAlike(request)).find(({ id }) => !before?.includes(id));
      if (found && !before) throw MAY_BE_ANOTHER;
      return found;
    },
    renew: () => changed.forEach((queryKey) => void queryClient.invalidateQueries({ queryKey })),
    // Sent even if the person leaves the screen during `prepare`: they have pressed "Tạo", and believe it done.
    goesOn: () => true,
  });

  /** Resolves to the new record, or to undefined if there is none to open; the person has then been told why. */
  async function create(request: Request): Promise<{ id?: string | null } | undefined> {
    const outcome = await write.press(request);
    if (!outcome) return undefined;
    if (outcome.kind === 'done') return outcome.answer ?? {};
    if (outcome.kind === 'found') {
      showToast({ type: 'success', icon: 'success', message: 'Thao tác thành công' });
      return outcome.found ?? {};
    }
    if (outcome.kind === 'earlierInstead')
      return (await askToOpenEarlier(nameOf(outcome.request))) ? (outcome.found ?? {}) : undefined;
    const result = resultOf(outcome);
    if (!result.isSent && outcome.error !== NOT_AGAIN) tellFailure(result);
    return undefined;
  }
  return { isBusy: write.isBusy, create };
}
