import { replaceEqualDeep } from '@tanstack/react-query';
import { taskRowContent } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';

/** A row of a board. One that shows tasks also says how, and as of which time. */
type BoardRow = {
  id: string;
  task?: VaskTask;
  tasks?: readonly VaskTask[];
  now?: number;
  upcoming?: boolean;
  assignNow?: boolean;
};

const textsOf = (row: BoardRow) =>
  JSON.stringify([row.task ?? [], row.tasks ?? []].flat().map((task) => taskRowContent(task, row)));

/**
 * For a list that is fetched again and again: a row that would look as before stays the same record, with the time that
 * it had, and isn't drawn again.
 */
export function createRowKeeper<Row extends BoardRow>() {
  let kept = new Map<string, Row>();
  return (rows: readonly Row[]): readonly Row[] => {
    const shown = rows.map((row) => {
      const before = kept.get(row.id);
      const isSame = before && replaceEqualDeep(before, { ...row, now: before.now }) === before;
      return isSame && (before.now === row.now || textsOf(before) === textsOf(row)) ? before : row;
    });
    kept = new Map(shown.map((row) => [row.id, row]));
    return shown;
  };
}
