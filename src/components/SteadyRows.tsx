import { Children, isValidElement, type ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { useSteadyTaps } from './steadyTaps';
import { TouchGuard } from './TouchGuard';

type Props = {
  /** What the person has chosen to see: another choice moves no row under a finger. */
  view?: string;
  /** Each has its key. */
  children: ReactNode;
  /** Of the view around each row. */
  style?: StyleProp<ViewStyle>;
};

/** Rows that move by themselves, outside a list: none takes a tap that was meant for what stood there before. */
export function SteadyRows({ view = '', style, children }: Props) {
  const rows = Children.toArray(children).filter(isValidElement);
  const isMisplacedTap = useSteadyTaps(
    view,
    rows.map(({ key }) => key!),
  );
  return rows.map((row) => (
    <TouchGuard key={row.key} style={style} isMisplaced={(event) => isMisplacedTap(row.key!, event)}>
      {row}
    </TouchGuard>
  ));
}
