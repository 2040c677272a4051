import { useState } from 'react';

/** Pretends to send a form, which takes about a second. */
export function useSending() {
  const [stage, setStage] = useState<'open' | 'sending' | 'sent'>('open');
  const send = () => {
    setStage('sending');
    setTimeout(() => setStage('sent'), 1100);
  };
  return { isSending: stage === 'sending', isSent: stage === 'sent', send };
}
