import { useState } from 'react';

/**
 * Clears what was chosen of a store as soon as another takes its place, also by itself when "my stores" arrive: it would
 * go out with the new one.
 */
export function useOfStore(storeId: string, clear: (earlier: string) => void): void {
  const [chosenOf, setChosenOf] = useState(storeId);
  if (chosenOf === storeId) return;
  setChosenOf(storeId);
  clear(chosenOf);
}
