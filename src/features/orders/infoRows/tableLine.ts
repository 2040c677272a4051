import type { PickedTable } from '@/utils/transform/transformTable';

const word = ({ type }: PickedTable) => (type === 1 ? 'Bàn' : 'Phòng');

/** "Bàn" and "1, Phòng VIP": a place of the other kind than the first says so itself. */
export function tableLine([first, ...others]: readonly [PickedTable, ...PickedTable[]]): [kind: string, names: string] {
  const names = [first, ...others].map((table) =>
    word(table) === word(first) ? table.name : `${word(table)} ${table.name}`,
  );
  return [word(first), names.join(', ')];
}
