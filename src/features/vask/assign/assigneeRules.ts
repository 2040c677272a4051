import { joinWithDots } from '@/utils/joinWithDots';
import { foldMarks } from '@/utils/text';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';

type Person = Pick<VaskEligibleAssignee, 'fullName' | 'jobTitle' | 'jobTitleMatch' | 'inShift'>;

/** The service's word counts; without one, the titles that the task names. */
export const holdsTitle = ({ jobTitleMatch, jobTitle }: Person, titles: readonly string[]): boolean =>
  jobTitleMatch ?? titles.includes(jobTitle ?? '');

/** In an event's set a task without titles suits everybody, and so does somebody whose title nobody has entered. */
export const suitsEventTask = ({ jobTitleMatch, jobTitle }: Person, titles: readonly string[]): boolean =>
  !jobTitle || !titles.length || jobTitleMatch === true;

/** Those of that name, in the order in which they came: whoever is in the shift stands first. */
export function searchPeople<Each extends Person>(people: readonly Each[], query: string): Each[] {
  const wanted = foldMarks(query.trim());
  return people.filter(({ fullName }) => foldMarks(fullName).includes(wanted));
}

export const assigneeSubtitle = ({ jobTitle, inShift }: Person): string =>
  joinWithDots(jobTitle || '—', inShift ? 'trong ca' : 'ngoài ca');

/** The titles that a task asks for, by name: read off those who hold one. */
export const requiredTitleNames = (people: readonly Person[]): string =>
  [
    ...new Set(people.flatMap(({ jobTitleMatch, jobTitle }) => (jobTitleMatch === true && jobTitle?.trim()) || [])),
  ].join(', ');
