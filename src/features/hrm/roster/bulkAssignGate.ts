/*
 * Decides whether the ticked people can be given one template together, and otherwise returns the
 * sentence that says why not. The checks run in order: at least two people, a title for each, one
 * shared title, one shared known location. The first that fails supplies the reason. Later steps
 * rely on the earlier ones having passed.
 */
import { givenNameOf } from '../shifts/rosterCells';

type TickedPerson = {
  employeeName: string;
  jobTitleName?: string | null;
  locationId?: string | null;
  locationName?: string | null;
};

export type BulkAssignGateResult =
  | { enabled: true; reason: null; jobTitleName: string; locationId: string }
  | { enabled: false; reason: string; jobTitleName: null; locationId: null };

const closed = (reason: string): BulkAssignGateResult => ({
  enabled: false,
  reason,
  jobTitleName: null,
  locationId: null,
});

/** "Lan, Minh và Hoa" */
const listVi = (texts: readonly string[]): string =>
  texts.length > 1 ? `${texts.slice(0, -1).join(', ')} và ${texts.at(-1)}` : (texts[0] ?? '');

/** Treats names that differ only in case as the same, and keeps the first spelling. */
function distinctNames(names: readonly string[]): string[] {
  const byKey = new Map<string, string>();
  for (const name of names) {
    const key = name.toLocaleLowerCase('vi');
    if (!byKey.has(key)) byKey.set(key, name);
  }
  return [...byKey.values()];
}

/**
 * Two different places without names give the same text, so the message lists "địa điểm khác"
 * once.
 */
const placeOf = ({ locationId, locationName }: TickedPerson) =>
  locationName || (locationId ? 'địa điểm khác' : 'chưa rõ địa điểm');

/** Whether these people can all get the same template: only if they share a job title and a location. */
export function bulkAssignGate(people: readonly TickedPerson[]): BulkAssignGateResult {
  if (people.length < 2) return closed('Tick ít nhất 2 người để gán cùng ca.');

  const untitled = people.filter(({ jobTitleName }) => !jobTitleName?.trim());
  if (untitled.length) {
    const names = untitled.map(({ employeeName }) => givenNameOf(employeeName) ?? '').filter(Boolean);
    return closed(`Chưa rõ chức danh của ${listVi(names)} nên không gán chung được.`);
  }
  // The `!` holds because people without a title were turned away above. "Phục vụ" and "phục vụ"
  // count as one title, returned in the spelling that comes first.
  const [jobTitleName = '', ...otherTitles] = distinctNames(people.map((person) => person.jobTitleName!.trim()));
  if (otherTitles.length)
    return closed(`Chỉ gán chung cho người cùng chức danh. Đang tick ${listVi([jobTitleName, ...otherTitles])}.`);

  // Missing and empty ids become null, which counts as a place: L1 and null make two and close the
  // gate. If all are missing, the single null is caught by `!locationId`.
  const [locationId, ...otherPlaces] = new Set(people.map((person) => person.locationId || null));
  if (!locationId || otherPlaces.length)
    return closed(`Chỉ gán chung cho người cùng địa điểm. Đang tick ${listVi([...new Set(people.map(placeOf))])}.`);
  return { enabled: true, reason: null, jobTitleName, locationId };
}
