import { useState } from 'react';

/** How far a form is that takes a moment to be sent. */
export function useSending() {
  const [stage, setStage] = useState<'open' | 'sending' | 'sent'>('open');
  const send = () => {
    setStage('sending');
    setTimeout(() => setStage('sent'), 1100);
  };
  return { isSending: stage === 'sending', isSent: stage === 'sent', send };
}
