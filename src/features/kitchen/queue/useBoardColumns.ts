import { useWindowDimensions } from 'react-native';

const NARROWEST = 290;
/** The visible part of the next column, which shows that the board goes on. */
const PEEK = 20;
export const GAP = 8;

/** How many columns are readable side by side, and their width. */
export function useBoardColumns(): { columns: number; width: number } {
  const room = useWindowDimensions().width - GAP - PEEK;
  const columns = Math.max(1, Math.floor(room / (NARROWEST + GAP)));
  return { columns, width: room / columns - GAP };
}
