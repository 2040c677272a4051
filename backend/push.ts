import { randomUUID } from 'node:crypto';
import { held } from './held';
import type { Person } from './data/people';

export type Push = {
  title: string;
  body: string;
  sound?: string;
  additionalData: Record<string, unknown>;
  /** As if the person had tapped it. */
  click?: boolean;
};

type Listener = { userId: string; send: (push: Push & { notificationId: string }) => void };
const listeners = new Set<Listener>();
/** Every push sent since the last reset, for tests. */
export const sentPushes = held<{ to: number[]; push: Push }[]>(() => []);

export function listen(listener: Listener): () => void {
  listeners.add(listener);
  return () => listeners.delete(listener);
}

// In development, a person's id at the push service is "dev_" and their own id.
const personId = ({ userId }: Listener) => Number(userId.replace('dev_', ''));

/** The people whose browsers would get a push now. */
export const reachable = () => [...new Set([...listeners].map(personId))];

/** Sends a push to the browsers on which these people are signed in. */
export function pushTo(to: Person[], push: Push): void {
  const ids = to.map(({ id }) => id);
  sentPushes.value.push({ to: ids, push });
  const notification = { ...push, notificationId: randomUUID() };
  for (const listener of listeners) if (ids.includes(personId(listener))) listener.send(notification);
}
