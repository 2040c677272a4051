import { useWindowDimensions } from 'react-native';

const NARROWEST = 290;
/** What can be seen of the next column, so that nobody takes the last whole one for the end. */
const PEEK = 20;
export const GAP = 8;

/** As many columns as can be read side by side, and how wide they are then. */
export function useBoardColumns(): { columns: number; width: number } {
  const room = useWindowDimensions().width - GAP - PEEK;
  const columns = Math.max(1, Math.floor(room / (NARROWEST + GAP)));
  return { columns, width: room / columns - GAP };
}
