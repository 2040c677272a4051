/*
 * Narrows `CountPill` to two looks, with `on` setting both look and selection.
 */
import { CountPill } from './CountPill';

type Props = { label: string; count: number; on: boolean; onPress: () => void };

export const CountChip = ({ on, ...chip }: Props) => (
  <CountPill {...chip} isChosen={on} look={on ? 'chosen' : 'grey'} />
);
