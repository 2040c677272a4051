import { joinWithDots } from '@/utils/joinWithDots';
import { foldMarks } from '@/utils/text';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';

type Person = Pick<VaskEligibleAssignee, 'fullName' | 'jobTitle' | 'jobTitleMatch' | 'inShift'>;

/** The service's `jobTitleMatch` counts. If it is missing, the task's own list of titles does. */
export const holdsTitle = ({ jobTitleMatch, jobTitle }: Person, titles: readonly string[]): boolean =>
  jobTitleMatch ?? titles.includes(jobTitle ?? '');

/** In an event's set, a task without job titles suits everybody, and a person without a job title suits every task. */
export const suitsEventTask = ({ jobTitleMatch, jobTitle }: Person, titles: readonly string[]): boolean =>
  !jobTitle || !titles.length || jobTitleMatch === true;

/** People whose names match, in the order of the list: those on shift come first. */
export function searchPeople<Each extends Person>(people: readonly Each[], query: string): Each[] {
  const wanted = foldMarks(query.trim());
  return people.filter(({ fullName }) => foldMarks(fullName).includes(wanted));
}

export const assigneeSubtitle = ({ jobTitle, inShift }: Person): string =>
  joinWithDots(jobTitle || '—', inShift ? 'trong ca' : 'ngoài ca');

/** The names of the job titles that a task asks for, taken from the people who have one of them. */
export const requiredTitleNames = (people: readonly Person[]): string =>
  [
    ...new Set(people.flatMap(({ jobTitleMatch, jobTitle }) => (jobTitleMatch === true && jobTitle?.trim()) || [])),
  ].join(', ');
