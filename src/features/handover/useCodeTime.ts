import { useState } from 'react';
import type { HandoverView } from './handoverRules';

/**
 * The time in the QR code's text. It stays as first shown, so that the code doesn't change under the manager's camera.
 * Only the code of a pending request gets a new time, when another session is shown.
 */
export function useCodeTime(view: HandoverView, isManager: boolean): number {
  const [drawn, setDrawn] = useState<Partial<Record<HandoverView['kind'], { of: string; at: number }>>>({});
  const { kind } = view;
  const of = kind === 'pending' ? `${view.request.code} ${isManager}` : '';
  if (drawn[kind]?.of !== of) setDrawn((before) => ({ ...before, [kind]: { of, at: Date.now() } }));
  return drawn[kind]?.at ?? 0;
}
