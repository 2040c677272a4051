/*
 * Measures in a real browser how fast a manager's roster and team screens, and a waiter's
 * check-in, show after a tap. It starts the app, enlarges the team in the back end's data, and
 * only then signs anyone in. Each run opens the screen once, goes back, slows the processor and
 * times the second opening.
 */
import type { Page } from '@playwright/test';
import { employees, uuid, vnDay } from '../backend/data/hrmEmployees';
import { newShift, shifts, templates } from '../backend/data/hrmShifts';
import type { Figure } from './main';
import { median, pressUntil, signIn, slowDown, startApp } from './screens';

const MANAGER = 4;
const WAITER = 1;

/** Adds a hundred waiters, each with four weeks of shifts. */
function addPeople() {
  // Serves as the pattern for the new people: all its fields are copied except id, name and code.
  const waiter = employees.value.find(({ id }) => id === uuid(10))!;
  for (let number = 200; number < 300; number++) {
    const id = uuid(number);
    employees.value.push({ ...waiter, id, fullName: `Nguyễn Thị Ánh ${number}`, employeeCode: `VZ0${number}` });
    // Days -21 to 6 are 28 days. The remainder gives everyone one day off in seven, on different
    // weekdays: person 200 is off on days -18, -11, -4 and 3, and has 24 shifts.
    for (let day = -21; day < 7; day++)
      if ((number + day) % 7) shifts.value.push(newShift(id, vnDay(day), templates.value[number % 3]!, uuid(1, 2)));
  }
}

/** How fast a large team's screens, and the check-in, react to a tap. */
export default async function roster(): Promise<Figure[]> {
  const { url, browser, stop } = await startApp();
  addPeople();
  /** Measures the second opening, when the data is cached. */
  const measure = (person: number, open: (page: Page) => Promise<unknown>, pressed: string, shown: string) =>
    median(5, async () => {
      const page = await signIn(browser, url, person, 393);
      await open(page);
      const button = page.getByText(pressed, { exact: true }).first();
      await button.click();
      await page.locator(shown).first().waitFor();
      // The week is a view within the roster, so the way back is the day button; the other screens
      // are left by going back.
      if (pressed === 'Tuần') await page.getByText('Ngày', { exact: true }).click();
      else await page.goBack();
      await page.waitForTimeout(2000);
      await slowDown(page);
      // The selector ends up between single quotes, so it may contain only double ones.
      const time = await pressUntil(page, button, `document.querySelector('${shown}')`);
      await page.close();
      return time;
    });
  const stay = () => Promise.resolve();
  const openRoster = (page: Page) => page.getByText('Phân ca', { exact: true }).first().click();

  const week = await measure(MANAGER, openRoster, 'Tuần', '[data-testid^="WeekGrid#"]');
  const team = await measure(MANAGER, stay, 'Chấm công đội', '[data-testid=team-tab-ngay]');
  // Same press as above, but it waits for a person's row instead of the tab.
  const day = await measure(MANAGER, stay, 'Chấm công đội', '[data-testid^="team-day-"]');
  const checkin = await measure(WAITER, stay, 'Chấm công vào', '[data-testid="CheckinScreen#btnClose"]');
  await stop();
  return [
    { name: 'turn a roster of 120 people from day to week', unit: 'ms', median: week, was: 1580, limit: 100 },
    { name: 'open the team’s day', unit: 'ms', median: team, was: 694, limit: 100 },
    { name: 'open the team’s day, until its people show', unit: 'ms', median: day },
    { name: 'open the check-in', unit: 'ms', median: checkin, was: 300, limit: 100 },
  ];
}
