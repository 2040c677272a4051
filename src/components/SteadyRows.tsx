import { Children, isValidElement, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSteadyTaps } from './steadyTaps';
import { TouchGuard } from './TouchGuard';

export type SteadyRowsProps = {
  /** What the person has chosen to see: another choice moves no row under a finger. */
  view?: string;
  /** Names what stands over the rows and comes and goes by itself: it moves them. */
  above?: readonly string[];
  /** Each has its key. */
  children: ReactNode;
  /** Of the view around each row. */
  style?: StyleProp<ViewStyle>;
};

/** Rows that move by themselves, outside a list: none takes a tap that was meant for what stood there before. */
export function SteadyRows({ view = '', above = [], style, children }: SteadyRowsProps) {
  const rows = Children.toArray(children).filter(isValidElement);
  const isMisplacedTap = useSteadyTaps(view, [...above, ...rows.map(({ key }) => key!)]);
  return rows.map((row) => (
    <TouchGuard key={row.key} style={style} isMisplaced={(event) => isMisplacedTap(row.key!, event)}>
      {row}
    </TouchGuard>
  ));
}
