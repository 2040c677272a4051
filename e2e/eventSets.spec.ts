/*
 * Creates, moves and cancels the set of tasks that belongs to an event, and checks that lost
 * answers, repeated sending and a colleague's change do no harm. `fillIn` prepares the same
 * wedding for the first two tests, and `weddings` counts how many of it the back end holds. The
 * third test works on an event that exists from the start. Days lie in the next year, and times on
 * the screen are at UTC+7, while the back end answers in UTC.
 */
import type { Page } from '@playwright/test';
import type { VaskEventTaskSetDetail, VaskOpenEventInitiation } from '@/utils/vask/operationRecords';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, openScreen, signIn, tapTwice, test } from './fixtures';

const SCREENS = '/(screens)/vask/task-execution';
const SERVICE = '/vask-task-execution/v1';
const INITIATIONS = `${SERVICE}/lan-khoi-tao`;
const STORE = '00000002-0000-0000-0000-000000000001';
const NAME = 'Tiệc cưới ngoài trời trên 200 khách';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const done = (page: Page) => expect(page.getByText('Thao tác thành công').last()).toBeVisible();
const weddings = async (backEnd: BackEnd) =>
  (await backEnd.vask<VaskOpenEventInitiation[]>('manager', `/lan-khoi-tao?locationId=${STORE}`)).filter(
    ({ name }) => name === NAME,
  );

/**
 * Opens the picker of a field, types the value into its dialog and confirms. Days are given as
 * `2030-06-01` and times as `18:00`.
 */
async function pick(page: Page, field: string, value: string) {
  await page.getByTestId(field).click();
  await page.locator('dialog input').fill(value);
  await button(page, 'OK').click();
}

/** A day of next year, so that no deadline has passed. */
const [YEAR, DAY] = [new Date().getFullYear() + 1, '06-01'];

async function fillIn(page: Page) {
  await openScreen(page, `${SCREENS}/event-task-sets/create`);
  await page.getByTestId('eventSet#set').click();
  await page.getByTestId('CommonBottomSheet#body').getByText(NAME).click();
  await pick(page, 'eventSet#day', `${YEAR}-${DAY}`);
  await pick(page, 'eventSet#time', '18:00');
  // Waits for the preview of the four tasks, so that a caller submits a form that is complete.
  await expect(page.getByText(/^Hệ thống sẽ sinh 4 công việc/)).toBeVisible();
}

test('an event’s tasks are created once although the answer gets lost, then moved, cancelled and decided', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'manager');
  await fillIn(page);
  await backEnd.fault({ method: 'POST', path: INITIATIONS, kind: 'lost' });
  // The look-up before the write succeeds, those after it fail.
  let looks = 0;
  // `looks++` gives the old value: 0 lets the first look-up through, and 1 or more aborts the
  // later ones. The app thus can't find out whether its write arrived, and has to say so.
  await page.route(`**${INITIATIONS}?*`, (route) => (looks++ ? route.abort() : route.continue()));
  await page.getByTestId('eventSet#submit').dblclick();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  expect(await weddings(backEnd)).toHaveLength(1);
  await page.unroute(`**${INITIATIONS}?*`);
  // The look-up works again, so the second attempt must find the set that was already created and
  // open it instead of making another.
  await page.getByTestId('eventSet#submit').dblclick();
  await expect(page.getByText('Chi tiết bộ công việc')).toBeVisible();
  const [wedding, ...more] = await weddings(backEnd);
  expect(more).toEqual([]);
  const id = wedding!.id;
  const detail = () => backEnd.vask<VaskEventTaskSetDetail>('manager', `/lan-khoi-tao/${id}`);
  const dueAt = async (name: string) => (await detail()).tasks.find((task) => task.name === name)!.dueAt;
  // The event at 18:00 is 11:00 UTC, so this task is due two hours before it, at 09:00 UTC.
  expect(new Date(await dueAt('Vệ sinh bếp nướng')).toISOString()).toBe(`${YEAR}-${DAY}T09:00:00.000Z`);

  // A time that was picked and then cancelled must not be sent with the next save.
  await button(page, 'Sửa thời gian và địa điểm').click();
  await pick(page, 'EditTimeLocationDialog#time', '05:00');
  await button(page, 'Huỷ').click();
  await expect(page.getByTestId('EditTimeLocationDialog#submit')).toBeHidden();
  await button(page, 'Sửa thời gian và địa điểm').click();
  await page.getByTestId('eventPlace#type-customer_address').click();
  await page.getByTestId('eventPlace#address').fill(' 12 Lê Duẩn ');
  await pick(page, 'EditTimeLocationDialog#day', `${YEAR}-06-02`);
  // The change arrives but its answer doesn't. The app must still report success, and not an error
  // for a change that was made.
  await backEnd.fault({ method: 'PATCH', path: INITIATIONS, kind: 'lost' });
  await page.getByTestId('EditTimeLocationDialog#submit').click();
  await done(page);
  await expect(page.getByText(`18:00 02/06 · 12 Lê Duẩn`)).toBeVisible();
  // The deadline moved by one day and kept its hour. Had the discarded 05:00 been sent, the event
  // would begin at 22:00 UTC on 1 June and the task would be due earlier still.
  expect(new Date(await dueAt('Vệ sinh bếp nướng')).toISOString()).toBe(`${YEAR}-06-02T09:00:00.000Z`);

  await button(page, 'Huỷ lần khởi tạo').click();
  await page.getByTestId('CancelInitiationDialog#reason').fill('Khách hoãn tiệc');
  // Faults match the beginning of a path, so this one also meets the cancellation, whose address
  // lies below that of the initiations.
  await backEnd.fault({ method: 'POST', path: INITIATIONS, kind: 'lost' });
  await page.getByTestId('CancelInitiationDialog#submit').click();
  await expect(page.getByText('2 công việc quan trọng hoặc đang dở — quyết từng dòng:')).toBeVisible();
  // The screen below lists the same tasks.
  const sheet = page.getByTestId('CommonBottomSheet#body');
  const rows = sheet.getByTestId(/^CascadeDecisionRow#0/);
  // Tries again if the app ignores a tap as hurried.
  const confirm = (name: string, outcome: string) =>
    expect(async () => {
      await rows.getByText(name).click({ timeout: 500 });
      await expect(sheet.getByText(outcome)).toBeVisible({ timeout: 3000 });
    }).toPass();
  await rows.first().getByText('Huỷ với lý do').click();
  // Differs from the reason given for the whole set, so that the result below shows which of the
  // two each task received.
  await rows.first().getByRole('textbox').fill('Không cần nữa');
  await backEnd.fault({ method: 'POST', path: `${SERVICE}/cong-viec/`, kind: 'lost' });
  await confirm('Xác nhận huỷ', 'Đã huỷ');
  // The second tap hits whatever has appeared in that place. It must not confirm the choice, as
  // the next step still has to find the confirmation button.
  await tapTwice(rows.getByText('Giữ lại'));
  await confirm('Xác nhận giữ lại', 'Đã giữ lại');
  await button(page, 'Xong').click();
  await expect(page.getByText('Lần khởi tạo đã huỷ')).toBeVisible();

  const { initiation, tasks } = await detail();
  expect(initiation).toMatchObject({ status: 'cancelled', cancelReason: 'Khách hoãn tiệc' });
  // The two tasks without a decision of their own were cancelled with the set's reason. The one
  // that was kept has no cancellation, hence `undefined`.
  const fates = tasks.map(({ name, status, cancellation }: VaskTask) => [name, status, cancellation?.reason]);
  expect(fates).toEqual([
    ['Vệ sinh bếp nướng', 'cancelled', 'Không cần nữa'],
    ['Kiểm tra nhiệt độ kho lạnh', 'unassigned', undefined],
    ['Lau sàn và xếp lại bàn ghế khu A', 'cancelled', 'Khách hoãn tiệc'],
    ['Đổ rác và phân loại', 'cancelled', 'Khách hoãn tiệc'],
  ]);
});

test('sending an event’s tasks again, changed or not, asks before a second set is created', async ({
  page,
  backEnd,
}) => {
  const send = () => page.getByTestId('eventSet#submit').click();
  const answer = (name: string) => page.getByRole('dialog').getByRole('button', { name }).click();
  await signIn(page, 'manager');
  await fillIn(page);
  await backEnd.fault({ method: 'POST', path: INITIATIONS, kind: 'lost' });
  let looks = 0;
  await page.route(`**${INITIATIONS}?*`, (route) => (looks++ ? route.abort() : route.continue()));
  await send();
  await expect(page.getByText(/chưa rõ yêu cầu đã tới nơi/).first()).toBeVisible();
  await page.unroute(`**${INITIATIONS}?*`);
  // Now the form differs from what was sent, so the app can't treat this as a mere repetition and
  // has to ask.
  await pick(page, 'eventSet#time', '19:00');
  await send();
  await answer('Mở ra xem');
  // 18:00 shows that the first set was opened and that the change to 19:00 created or moved
  // nothing.
  await expect(page.getByText(`18:00 01/06 · Velm Nguyễn Huệ`)).toBeVisible();

  // This time the form equals the existing set, and the app must ask all the same.
  await fillIn(page);
  await send();
  await answer('Không tạo');
  await expect(page.getByTestId('eventSet#submit')).toBeEnabled();
  expect(await weddings(backEnd)).toHaveLength(1);
  await send();
  await answer('Tạo thêm');
  // The form closes after the set is created; counting before that could come too early.
  await expect(page.getByTestId('eventSet#submit')).toBeHidden();
  expect(await weddings(backEnd)).toHaveLength(2);
});

test('moving an event that a colleague has just moved shows the colleague’s change first', async ({
  page,
  backEnd,
}) => {
  const id = '00000048-0000-0000-0000-000000000001';
  const timeNow = async () =>
    (await backEnd.vask<VaskEventTaskSetDetail>('manager', `/lan-khoi-tao/${id}`)).initiation.eventTime;
  await signIn(page, 'manager');
  await openScreen(page, `${SCREENS}/event-task-sets/detail/${id}`);
  await button(page, 'Sửa thời gian và địa điểm').click();
  // Picked before the colleague's change below, so the dialog still rests on the old time and
  // place when it is submitted.
  await pick(page, 'EditTimeLocationDialog#day', `${YEAR}-06-03`);
  const eventTime = `${YEAR}-${DAY}T11:00:00.000Z`;
  const eventLocation = { type: 'customer_address', address: 'Bến Bạch Đằng' };
  await backEnd.request('manager', 'PATCH', `${INITIATIONS}/${id}/thoi-gian`, { eventTime, eventLocation });
  await page.getByTestId('EditTimeLocationDialog#submit').click();
  await expect(page.getByText(/vừa sửa thời gian hoặc địa điểm/).first()).toBeVisible();
  await expect(page.getByTestId('EditTimeLocationDialog#day')).toContainText(`01/06/${YEAR}`);
  await expect(page.getByTestId('eventPlace#address')).toHaveValue('Bến Bạch Đằng');
  // The refused save left the colleague's time in place, and the dialog now shows 1 June instead
  // of the 3 June picked before.
  expect(await timeNow()).toBe(eventTime);
  await pick(page, 'EditTimeLocationDialog#day', `${YEAR}-06-03`);
  await page.getByTestId('EditTimeLocationDialog#submit').click();
  await done(page);
  // Only the day was picked again, so the hour is the colleague's: 11:00 UTC.
  expect(await timeNow()).toBe(`${YEAR}-06-03T11:00:00.000Z`);
});
