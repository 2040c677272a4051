import { Children, isValidElement, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSteadyTaps } from './steadyTaps';
import { TouchGuard } from './TouchGuard';

export type SteadyRowsProps = {
  /** The filter or tab that the person has chosen. Rows that change because of a new choice accept taps at once. */
  view?: string;
  /** Names of what is shown above the rows and appears or disappears by itself, which moves the rows. */
  above?: readonly string[];
  /** Each needs a key. */
  children: ReactNode;
  /** Style of the view around each row. */
  style?: StyleProp<ViewStyle>;
};

/** For rows outside a list that move by themselves. Just after a move, taps meant for what was there are ignored. */
export function SteadyRows({ view = '', above = [], style, children }: SteadyRowsProps) {
  const rows = Children.toArray(children).filter(isValidElement);
  const isMisplacedTap = useSteadyTaps(view, [...above, ...rows.map(({ key }) => key!)]);
  return rows.map((row) => (
    <TouchGuard key={row.key} style={style} isMisplaced={(event) => isMisplacedTap(row.key!, event)}>
      {row}
    </TouchGuard>
  ));
}
