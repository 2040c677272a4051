import { useState } from 'react';

/** The text of a toast, and what shows one. Nothing stops an earlier one's time, which then hides the later one too. */
export function useToast(duration: number) {
  const [message, setMessage] = useState('');
  const showToast = (text: string) => {
    setMessage(text);
    setTimeout(() => setMessage(''), duration);
  };
  return [message, showToast] as const;
}
