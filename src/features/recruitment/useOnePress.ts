import { useSureWrite } from '@/services/query/useSureWrite';

/**
 * Sends one press at a time, of writes that the service holds once: without an answer they can simply be sent again.
 * `press` answers also who has left the form meanwhile, but undefined once the session has ended.
 */
export function useOnePress<Request, Answer>(send: (request: Request) => Promise<Answer>) {
  const { isBusy, pressThrough } = useSureWrite({ send, lookUp: async (): Promise<Answer | undefined> => undefined });
  const press = async (request: Request): Promise<{ answer: Answer } | { error: unknown } | undefined> => {
    const outcome = await pressThrough(request);
    if (!outcome || 'error' in outcome) return outcome;
    return { answer: outcome.kind === 'done' ? outcome.answer : outcome.found };
  };
  return { isBusy, press };
}
