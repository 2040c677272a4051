import { useState } from 'react';
import type { HandoverView } from './handoverRules';

/**
 * The time in the QR code's text: it stays as it was first drawn, so that nothing changes under the manager's camera.
 * Only another session renews that of a pending request, and nothing that of a request of this visit.
 */
export function useCodeTime(view: HandoverView, isManager: boolean): number {
  const [drawn, setDrawn] = useState<Partial<Record<HandoverView['kind'], { of: string; at: number }>>>({});
  const { kind } = view;
  const of = kind === 'pending' ? `${view.request.code} ${isManager}` : '';
  if (drawn[kind]?.of !== of) setDrawn((before) => ({ ...before, [kind]: { of, at: Date.now() } }));
  return drawn[kind]?.at ?? 0;
}
