import { useSureWrite } from '@/services/query/useSureWrite';

/**
 * For requests that can simply be sent again if no answer came, because the service stores them only once. Sends one at
 * a time. `press` resolves even after the form was left, but to undefined once the session has ended.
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
