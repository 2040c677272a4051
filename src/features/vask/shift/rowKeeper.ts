import { replaceEqualDeep } from '@tanstack/react-query';
import { taskRowContent } from '@/components/vask';
import type { VaskTask } from '@/utils/vask/taskRecords';

/** A row of a board. Rows with tasks also say how these look, and as of which time. */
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
 * For a list that is refetched often: a row that would look the same as before stays the same object, with its old
 * `now`, so that it doesn't rerender.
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
