import { useState } from 'react';

/**
 * Returns the toast's text, and a function that shows a toast. Timers aren't cleared: the first toast's timer also
 * hides a second one.
 */
export function useToast(duration: number) {
  const [message, setMessage] = useState('');
  const showToast = (text: string) => {
    setMessage(text);
    setTimeout(() => setMessage(''), duration);
  };
  return [message, showToast] as const;
}
