/*
 * Copies a week's roster through the app in the browser, then checks the outcome on screen, in the
 * request bodies or in the roster at the back end. The helpers count weeks from the current
 * Monday: 0 is this week and 2 the target of the first two tests. To lose an answer, a test either
 * intercepts the page's requests or asks the back end for a fault.
 */
import type { Page } from '@playwright/test';
import type { CopyWeekResult, Roster } from '@/features/hrm/shifts/rostersApi';
import { expect, openScreen, signIn, tapTwice, test, type BackEnd } from './fixtures';

const DAY = 86_400_000;
const monday = (weeks: number) => {
  // Adding seven hours makes the UTC getters read the calendar at UTC+7, whatever the machine's
  // own time zone. `(getUTCDay() + 6) % 7` is then the number of days since Monday: 0 on a Monday,
  // 2 on a Wednesday, and 6 on a Sunday, which still belongs to the week that began six days
  // before.
  const now = new Date(Date.now() + 7 * 3_600_000);
  return new Date(now.getTime() - ((now.getUTCDay() + 6) % 7) * DAY + weeks * 7 * DAY).toISOString().slice(0, 10);
};
const place = '00000002-0000-0000-0000-000000000001';
const copyPath = '/hrm-shifts/v1/rosters/copy-week';

/**
 * Flattens the roster to a list of shifts. A cell holds a list in `shifts`, a single `shift` or
 * neither. Cancelled shifts are left out, and the employee's id is copied from the row.
 */
async function shiftsOf(backEnd: BackEnd, weeks: number) {
  const { data } = await backEnd.request<{ data: Roster }>(
    'manager',
    'GET',
    `/hrm-shifts/v1/rosters?view=weekly&locationId=${place}&date=${monday(weeks)}`,
  );
  return data.rows.flatMap(({ employeeId, cells }) =>
    cells
      .flatMap(({ shift, shifts }) => shifts ?? (shift ? [shift] : []))
      .filter(({ state }) => state !== 'cancelled')
      .map((shift) => ({ ...shift, employeeId })),
  );
}
/**
 * Sorted, so that two readings compare equal whatever the order of the rows. Just the ids count: a
 * change to a shift that keeps its id goes unnoticed.
 */
const weekOf = async (backEnd: BackEnd, weeks: number) => (await shiftsOf(backEnd, weeks)).map(({ id }) => id).sort();

/** Presses slowly: each step's button appears in the place of the last one, and ignores hurried taps. */
const press = (page: Page, button: string) => page.getByTestId(button).click({ delay: 400 });

const openCopy = async (page: Page) => {
  await openScreen(page, '/(screens)/hrm/shifts/roster/copy-week');
  await page.getByTestId('CopyWeek#next2').click();
};

test('a week whose copy got no answer isn’t copied twice, and undoing a later copy restores it', async ({
  page,
  backEnd,
}) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const copies: { conflictStrategy: string }[] = [];
  page.on('request', (request) => {
    if (!request.url().endsWith(copyPath) || request.method() !== 'POST') return;
    const body = request.postDataJSON() as { conflictStrategy: string; previewOnly?: boolean };
    if (!body.previewOnly) copies.push(body);
  });
  await signIn(page, 'manager');
  await openCopy(page);
  // The second of two hurried taps must not copy the week before its preview was seen.
  await tapTwice(page.getByTestId('CopyWeek#continue'));
  await page.getByTestId('CopyWeek#overwrite').click();
  await expect(page.getByText('Ca sẽ ghi đè')).toBeVisible();
  expect(copies).toEqual([]);

  // The copy arrives, its answer doesn't, and from then on the roster can't be read.
  await page.route(`**${copyPath}`, async (route) => {
    // The listener above records a copy before this handler runs, so while the list is empty the
    // request is a preview and may pass. For the copy itself, `fetch` delivers it to the back end
    // and `abort` hides the answer from the app.
    if (!copies.length) return route.fallback();
    await route.fetch();
    await route.abort();
  });
  await page.route('**/hrm-shifts/v1/rosters?*', (route) => (copies.length ? route.abort() : route.fallback()));
  await press(page, 'CopyWeek#copy');
  await expect(page.getByText(/chưa rõ tuần đã được sao chép/)).toBeVisible();
  await page.unrouteAll({ behavior: 'wait' });
  // With the roster readable again, the app can find out that the first copy arrived, so `copies`
  // must stay at one entry.
  await press(page, 'CopyWeek#copy');
  await expect(page.getByText('Không hoàn tác được từ đây')).toBeVisible();
  expect(copies).toHaveLength(1);
  const old = await weekOf(backEnd, 2);
  // With an empty week, the comparisons with `old` below would prove little.
  expect(old.length).toBeGreaterThan(20);
  await page.getByRole('button', { name: 'Về Phân ca' }).click();

  await openCopy(page);
  await page.getByTestId('CopyWeek#continue').click();
  await page.getByTestId('CopyWeek#overwrite').click();
  await expect(page.getByText('Ca sẽ ghi đè')).toBeVisible();
  await press(page, 'CopyWeek#copy');
  const undo = page.getByTestId('CopyWeek#undo');
  await expect(undo).toBeVisible();
  expect(await weekOf(backEnd, 2)).not.toEqual(old);
  // The slash at the end keeps this fault off the copy's own path, so that it meets the undo,
  // whose path goes on after it.
  await backEnd.fault({ method: 'POST', path: `${copyPath}/`, kind: 'lost' });
  await undo.click();
  await page.getByRole('dialog').getByRole('button', { name: 'Hoàn tác' }).click();
  await expect(page.getByText('Phiên sao chép đã được hoàn tác.')).toBeVisible();
  await expect(undo).toBeHidden();
  expect(await weekOf(backEnd, 2)).toEqual(old);
});

test('an unanswered copy that made fewer shifts than previewed, since a colleague was faster, is still reported', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await openCopy(page);
  await page.getByTestId('CopyWeek#current').click();
  await page.getByTestId('CopyWeek#continue').click();
  await expect(page.getByText('Ca sẽ tạo')).toBeVisible();
  const { data: preview } = await backEnd.request<{ data: CopyWeekResult }>('manager', 'POST', copyPath, {
    locationId: place,
    sourceWeekStartDate: monday(0),
    targetWeekStartDate: monday(2),
    conflictStrategy: 'skip',
    previewOnly: true,
  });
  // Some employees are on leave in the target week, depending on the weekday.
  const isAway = (id: string) => preview.invalidItems!.some((each) => each.employeeId === id);
  const { employeeId, date, shiftTemplateId, locationId } = (await shiftsOf(backEnd, 0)).find(
    ({ state, employeeId: id }) => (state === 'scheduled' || state === 'completed') && !isAway(id),
  )!;
  // The same employee's shift two weeks later, from week 0 to week 2: one on 3 June gives 17 June.
  // It takes a place that the app's preview still counted as free, so the copy makes fewer shifts
  // than announced.
  const item = {
    employeeId,
    date: new Date(Date.parse(date) + 14 * DAY).toISOString().slice(0, 10),
    shiftTemplateId,
    locationId,
  };
  await backEnd.request('manager', 'POST', '/hrm-shifts/v1/rosters', { mode: 'single', item });
  // A preview is a POST to the same path, so the fault must wait until the app's preview and the
  // test's own have been answered.
  await backEnd.fault({ method: 'POST', path: copyPath, exact: true, kind: 'lost' });
  await press(page, 'CopyWeek#copy');
  await expect(page.getByText(/Tuần đích có thêm \d+ ca, ít hơn bản chạy thử/)).toBeVisible();
});

test('the week is copied for the restaurant whose roster is shown, not for the manager’s own', async ({ page }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/(screens)/hrm/shifts/roster');
  await page.getByText('Velm Nguyễn Huệ').last().click();
  await page.getByText('Velm Lê Lợi').last().click();
  await page.getByRole('button', { name: 'Tạo ca làm việc' }).click();
  await page.getByText('Copy lịch tuần đã ổn định sang tuần mới').click();
  await expect(page.getByTestId('CopyWeek#location')).toContainText('Velm Lê Lợi');
});

test('a week that was chosen on a Sunday night is still the one to be copied after midnight', async ({ page }) => {
  // The page starts a minute before Monday 00:00 at UTC+7, and two minutes forward take it past
  // midnight. When the screen opens, the current week is `monday(-1)` and the week before it, the
  // expected source, is `monday(-2)`. A source worked out anew after midnight would be one week
  // later.
  await page.clock.install({ time: Date.parse(`${monday(0)}T00:00:00+07:00`) - 60_000 });
  await signIn(page, 'manager');
  await openCopy(page);
  await page.clock.fastForward(120_000);
  // Waiting starts before the click, or a fast request could be missed.
  const tried = page.waitForRequest(`**${copyPath}`);
  await page.getByTestId('CopyWeek#continue').click();
  expect((await tried).postDataJSON()).toMatchObject({ sourceWeekStartDate: monday(-2) });
});
