import { useState } from 'react';
import type { VaskStore } from '@/utils/vask/operationRecords';

export type VaskStoreChoice = {
  /** The store that the screen works on; undefined while none is known. */
  locationId?: string;
  name?: string;
  /** The stores to choose from. */
  stores: readonly VaskStore[];
  canPick: boolean;
  select: (storeId: string) => void;
  sheetOpen: boolean;
  setSheetOpen: (isOpen: boolean) => void;
};

type Choice = Pick<VaskStoreChoice, 'locationId' | 'stores' | 'select'> & {
  home?: { id: string; name: string } | null;
};

/** Adds the store's name, and whether its sheet is open on this screen. */
export function useStoreSheet({ locationId, stores, home, select }: Choice): VaskStoreChoice {
  const [sheetOpen, setSheetOpen] = useState(false);
  const isChosen = ({ id }: { id: string }) => id === locationId;
  return {
    locationId,
    name: (stores.find(isChosen) ?? [home].find((each) => each && isChosen(each)))?.name,
    stores,
    canPick: stores.length >= 2,
    select,
    sheetOpen,
    setSheetOpen,
  };
}
