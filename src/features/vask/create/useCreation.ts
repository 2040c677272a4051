import type { QueryKey } from '@tanstack/react-query';
import { useState } from 'react';
import { askInAlert } from '@/platform/askInAlert';
import { showToast } from '@/platform/toast';
import { tellFailure } from '@/services/hrm/tellFailure';
import { resultOf } from '@/services/hrm/useHrmSubmit';
import { askToSendAgain, MAY_BE_ANOTHER } from '@/services/query/lostAnswer';
import { queryClient } from '@/services/query/queryClient';
import { useSureWrite } from '@/services/query/useSureWrite';
import { whileLookingUp } from '@/services/query/whileLoading';
import { goneWithPerson } from '@/stores/sessionData';

type Created = { id?: string | null } | null;

type Steps<Request> = {
  /** A mutation that leaves failures to its caller. */
  send: (request: Request) => Promise<Created>;
  /** What is open at the service and says the same, a colleague's too; rejects for people who may not look. */
  findAlike: (request: Request) => Promise<readonly { id: string }[]>;
  /** As in "Việc “Sửa vòi nước”". */
  nameOf: (request: Request) => string;
  /** What a creation makes outdated. */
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

/** Requests of which nobody knows whether they have arrived, with the form that sent each. */
const unclear = new Map<string, object>();
goneWithPerson(() => unclear.clear());

/**
 * Creates what may be there already: a press before had no answer, perhaps in a form that was left since, or a colleague
 * was faster. Then the person is asked. What comes of this very press is told apart by what was there before it.
 */
export function useCreation<Request>({ send, findAlike, nameOf, changed }: Steps<Request>) {
  const [form] = useState(() => ({}));
  /** `useSureWrite` asks by itself for the form that is still open. */
  const wasSentElsewhere = (request: Request) => {
    const sender = unclear.get(JSON.stringify(request));
    return !!sender && sender !== form;
  };
  const write = useSureWrite<
    Request,
    Created,
    Created,
    ReadonlySet<string> | undefined,
    ReadonlySet<string> | undefined
  >({
    prepare: async (request) => {
      const before = await whileLookingUp('Đang kiểm tra...', () => findAlike(request)).catch(
        (error: { status?: number }) => {
          // Without network nothing goes out. A service that won't tell may still take the request.
          if (error.status === undefined) throw error;
          return undefined;
        },
      );
      if (before?.length && !(await askForAnother(nameOf(request)))) throw NOT_AGAIN;
      if (!before && wasSentElsewhere(request) && !(await askToSendAgain())) throw NOT_AGAIN;
      return before && new Set(before.map(({ id }) => id));
    },
    known: (_request, before) => before,
    send,
    lookUp: async (request, before) => {
      const found = (await findAlike(request)).find(({ id }) => !before?.has(id));
      if (found && !before) throw MAY_BE_ANOTHER;
      return found;
    },
    renew: () => changed.forEach((queryKey) => void queryClient.invalidateQueries({ queryKey })),
    // A person who presses "Tạo" and then goes back believes it done.
    goesOn: () => true,
  });

  /** The new record, or undefined when there is nothing new to go on with; the person has read why. */
  async function create(request: Request): Promise<{ id?: string | null } | undefined> {
    const outcome = await write.press(request);
    if (!outcome) return undefined;
    if (outcome.kind === 'unknown') unclear.set(JSON.stringify(outcome.request), form);
    else unclear.delete(JSON.stringify(outcome.request));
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
