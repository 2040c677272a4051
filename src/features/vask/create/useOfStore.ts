import { useState } from 'react';

/**
 * Clears what was chosen for a store when the store changes, which can also happen without a tap once "my stores" have
 * loaded. Otherwise the choice would be sent with the new store.
 */
export function useOfStore(storeId: string, clear: (earlier: string) => void): void {
  const [chosenOf, setChosenOf] = useState(storeId);
  if (chosenOf === storeId) return;
  setChosenOf(storeId);
  clear(chosenOf);
}
