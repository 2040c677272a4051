import type { PickedTable } from '@/utils/transform/transformTable';

const word = ({ type }: PickedTable) => (type === 1 ? 'Bàn' : 'Phòng');

/** For example "Bàn" and "1, Phòng VIP": only names of another kind than the first are preceded by their kind. */
export function tableLine([first, ...others]: readonly [PickedTable, ...PickedTable[]]): [kind: string, names: string] {
  const names = [first, ...others].map((table) =>
    word(table) === word(first) ? table.name : `${word(table)} ${table.name}`,
  );
  return [word(first), names.join(', ')];
}
