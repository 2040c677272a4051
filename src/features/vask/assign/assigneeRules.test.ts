/*
 * Checks who counts as suitable for a task, how names are searched and how the required job titles
 * are listed. Each suitability case runs both rules on the same person, since they differ when the
 * service is silent or a job title is missing.
 */
import { holdsTitle, requiredTitleNames, searchPeople, suitsEventTask } from './assigneeRules';

const person = (fullName: string, jobTitle?: string, jobTitleMatch?: boolean) => ({
  fullName,
  jobTitle,
  jobTitleMatch,
});

test.each([
  ['the service says no, despite the right job title', person('A', 'Bếp', false), ['Bếp'], false, false],
  ['the service says nothing, and the job title is right', person('A', 'Bếp'), ['Bếp'], true, false],
  ['a task without job titles', person('A', 'Bếp'), [], false, true],
  ['a person without a job title', person('A'), ['Bếp'], false, true],
  ['the service says yes, despite another job title', person('A', 'Thu ngân', true), ['Bếp'], true, true],
])('who suits a task: %s', (_case, someone, titles, assigned, ofEvent) =>
  expect([holdsTitle(someone, titles), suitsEventTask(someone, titles)]).toEqual([assigned, ofEvent]),
);

// Spaces around the query and its case don't matter, and a blank query finds everybody. "duc" must
// not find "Đức", although "DUNG" finds "Dũng".
test('a name is found with and without its marks, but “đ” is a letter of its own', () => {
  const people = [person('Trần Tiến Dũng'), person('Võ Đức Huy')];
  const found = (query: string) => searchPeople(people, query).map(({ fullName }) => fullName.slice(0, 2));
  expect([found(' dũng '), found('DUNG'), found('duc'), found('đức'), found(' ')]).toEqual([
    ['Tr'],
    ['Tr'],
    [],
    ['Võ'],
    ['Tr', 'Võ'],
  ]);
});

// " Bếp " is trimmed before duplicates are dropped, and a person who doesn't match adds no title.
test('each job title that a task asks for is named once', () =>
  expect(
    requiredTitleNames([person('A', 'Bếp', true), person('B', ' Bếp ', true), person('C', 'Phục vụ', false)]),
  ).toBe('Bếp'));
