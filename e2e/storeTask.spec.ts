/*
 * Works on tasks in the browser while requests fail, lose their answers or compete with a
 * colleague's, then compares the outcome with what the back end has stored. Tests place their own
 * tasks, sign in, open the task's screen and tap through it. Since read asks the back end
 * directly, it shows what was really saved and not what the screen claims. A task's history counts
 * the actions carried out; its first entry exists before the test acts, so slice(1) drops it.
 */
import type { Page } from '@playwright/test';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { type BackEnd, expect, leaveAndComeBack, openScreen, raiseKeyboard, type Role, signIn, test } from './fixtures';

const DETAIL = '/(screens)/vask/task-execution/task-evidence/task-detail?congViecId=';
const TASKS = '/vask-task-execution/v1/cong-viec/';
/**
 * Names the person a task is placed for. Who makes a request is chosen separately, by role name.
 */
const COOK = 3;

const read = (backEnd: BackEnd, role: Role, id: string) => backEnd.vask<VaskTask>(role, `/cong-viec/${id}`);
/**
 * Without part this is the row itself, with part one of its controls, such as “-outcome-pass”.
 * getByTestId compares whole ids, so the row's locator doesn't match its controls.
 */
const item = (page: Page, id: string, part = '') => page.getByTestId(`checklist-item-${id}${part}`);
const report = (page: Page) => page.getByTestId('task-complete-button');

async function openTask(page: Page, id: string) {
  await openScreen(page, DETAIL + id);
  await expect(page.getByText('Đầu việc', { exact: true }).last()).toBeVisible();
  // The loading overlay of the person's first screen, which loads behind this one.
  await expect(page.getByTestId('LoadingOverlay')).toHaveCount(0);
}

/** Takes a photo or starts a video. Tries again, since the camera may not be ready yet. */
const shoot = (page: Page, taken = page.getByTestId('evidence-camera-use')) =>
  expect(async () => {
    // Looks before pressing, because a second press of the shutter would stop a video that has
    // just started. The short timeouts make an attempt fail quickly, so that toPass can begin the
    // next one.
    if (!(await taken.isVisible())) await page.getByTestId('evidence-camera-shutter').click({ timeout: 500 });
    await expect(taken).toBeVisible({ timeout: 1500 });
  }).toPass();

async function takePhoto(page: Page, itemId: string) {
  await item(page, itemId, '-evidence-photo').click();
  await shoot(page);
  // Taps twice on purpose: the photo must still be stored once, which the test checks at its end
  // by counting the evidences.
  await page.getByTestId('evidence-camera-use').dblclick();
  await expect(page.getByTestId('evidence-camera-use')).toBeHidden();
}

test('offline results of a task arrive once, in order and under the cook’s name, even if others used the phone', async ({
  page,
  backEnd,
  showCode,
}) => {
  // Allows for three sign-ins, the camera and a poll that alone may take 20 seconds.
  test.setTimeout(90_000);
  showCode('bếp');
  const id = await backEnd.placeTask({ name: 'Vệ sinh bếp nướng', doer: COOK, more: { handedOver: true } });
  const { checklist, assignee } = await read(backEnd, 'cook', id);
  await signIn(page, 'cook');
  await openTask(page, id);

  // With 999 failures nothing gets through before mend is called, so every result has to wait on
  // the phone.
  await backEnd.fault({ path: TASKS, kind: 'failed', status: 503, times: 999 });
  for (const [index, { id: itemId, requiredEvidenceTypes }] of checklist.entries()) {
    // The first item's controls can be used at once; the others have to be opened by a tap.
    if (index) await item(page, itemId).click();
    // A slip of the thumb, put right at once.
    await item(page, itemId, '-outcome-fail').click();
    // Waiting for the text after each tap makes sure that both were taken as separate results. The
    // history expects the slip as well as its correction.
    await expect(item(page, itemId)).toContainText('Không đạt');
    await item(page, itemId, '-outcome-pass').click();
    await expect(item(page, itemId)).not.toContainText('Không đạt');
    if (requiredEvidenceTypes.includes('photo')) await takePhoto(page, itemId);
    await expect(item(page, itemId)).toContainText('Chưa gửi');
  }
  await expect(page.getByText('Đã đủ kết quả — bấm Xong việc')).toBeVisible();
  // Two taps must queue one report, since “Báo xong” is expected once in the history.
  await report(page).dblclick();
  await expect(page.getByText('Mất mạng — đã lưu, đang xếp hàng gửi sau').first()).toBeVisible();
  await expect(report(page)).toBeDisabled();
  await expect(item(page, checklist[1]!.id, '-outcome-pass')).toBeHidden();

  // The next person on this phone neither sees nor sends the cook's results.
  await backEnd.mend();
  const hers = await backEnd.placeTask({
    name: 'Lau sàn và xếp lại bàn ghế khu A',
    doer: 1,
    more: { handedOver: true },
  });
  await signIn(page, 'waiter');
  await openTask(page, hers);
  await item(page, (await read(backEnd, 'waiter', hers)).checklist[0]!.id, '-outcome-pass').click();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  // The waiter's own result has just been accepted, so the connection works. If the cook's history
  // still has one entry, his results were held back because of who is signed in, not for lack of a
  // network.
  expect((await read(backEnd, 'cook', id)).history).toHaveLength(1);

  await signIn(page, 'cook');
  await openTask(page, id);
  // The queue is sent in the background once the cook is back, hence the poll. The report is the
  // last action in it, so this status means that the results before it have been dealt with.
  await expect.poll(async () => (await read(backEnd, 'cook', id)).status, { timeout: 20_000 }).toBe('pending_approval');
  await expect(page.getByText('Chờ duyệt')).toBeVisible();
  await expect(page.getByText('Chưa gửi')).toHaveCount(0);

  const task = await read(backEnd, 'cook', id);
  // For items A and B the expected order is A, A, B, B, “Báo xong”: twice for each item, for the
  // slip and its correction, and each time under the cook's name.
  expect(task.history!.slice(1).map(({ description, actor }) => [description, actor?.fullName])).toEqual(
    [...checklist.flatMap(({ name }) => Array<string>(2).fill(`Ghi kết quả: ${name}`)), 'Báo xong'].map((done) => [
      done,
      assignee!.fullName,
    ]),
  );
  // The correction came last, so every item must have passed. Only evidences with a url count as
  // stored, and where a photo is required there must be exactly one despite the double tap.
  for (const { outcome, evidences, requiredEvidenceTypes } of task.checklist) {
    expect(outcome).toMatchObject({ passed: true, recordedBy: { id: assignee!.id } });
    expect(evidences.filter(({ url }) => url)).toHaveLength(requiredEvidenceTypes.includes('photo') ? 1 : 0);
  }
});

test('a measurement recorded without a network asks before it replaces a colleague’s', async ({ page, backEnd }) => {
  const id = await backEnd.placeTask({
    name: 'Kiểm tra nhiệt độ kho lạnh',
    doer: COOK,
    more: { handedOver: true },
  });
  const freezer = (await read(backEnd, 'cook', id)).checklist[1]!.id;
  await signIn(page, 'cook');
  await openTask(page, id);
  await item(page, freezer).click();
  const service = `**${TASKS}**`;
  // Cuts off only the page. The waiter's measurement further down doesn't go through the page, so
  // it reaches the server while the cook has no connection.
  await page.route(service, (route) => route.abort());
  // Both values are entered while offline. The second takes the place of the first in the queue,
  // so -12 must not reach the history.
  for (const value of ['-12', '-17']) {
    await item(page, freezer, '-outcome-input').fill(value);
    await item(page, freezer, '-outcome-submit').click();
    await expect(item(page, freezer)).toContainText(`${value} °C`);
  }
  await backEnd.request('waiter', 'POST', `${TASKS}${id}/dau-viec/${freezer}/ket-qua`, {
    measuredValue: -20,
    actedAt: new Date().toISOString(),
  });

  await page.unroute(service);
  // Lifting the block sends nothing by itself as far as the test relies on it; returning to the
  // app is what sets off the next attempt. The server then holds -20 and the phone -17, which
  // brings up the question.
  await leaveAndComeBack(page);
  const question = page.getByRole('dialog');
  await expect(question).toContainText('“-20 °C”');
  await expect(question).toContainText('“-17 °C”');
  await question.getByRole('button', { name: 'Của tôi' }).click();
  await expect(page.getByText('Chưa gửi')).toHaveCount(0);
  const { checklist, history } = await read(backEnd, 'cook', id);
  expect(checklist[1]!.outcome).toMatchObject({ measuredValue: -17 });
  // Hers and his second one: the first of his own two was never sent.
  expect(history!.slice(1)).toHaveLength(2);
});

test('a video is saved, and a corrected photo is stored once although an answer gets lost', async ({
  page,
  backEnd,
  showCode,
}) => {
  showCode('kho');
  const name = 'Quay lại toàn cảnh lối thoát hiểm và tủ báo cháy';
  const film = await backEnd.placeTask({ name, doer: COOK, more: { handedOver: true } });
  const filmItem = (await read(backEnd, 'cook', film)).checklist[0]!.id;
  await signIn(page, 'cook');
  await openTask(page, film);
  await item(page, filmItem, '-evidence-video').click();
  // For a video the sign of success is the stop button, since the button for using it is needed
  // only after the recording has ended. The next press of the same shutter ends it.
  await shoot(page, page.getByLabel('Dừng quay'));
  await page.getByTestId('evidence-camera-shutter').click();
  await page.getByTestId('evidence-camera-use').click();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  const [video] = (await read(backEnd, 'cook', film)).checklist[0]!.evidences;
  // The url shows that the film itself was uploaded and not just announced. If there is no
  // evidence at all, the pair becomes undefined and false, and the comparison fails readably
  // instead of throwing.
  expect([video?.type, !!video?.url]).toEqual(['video', true]);

  const id = await backEnd.placeTask({ name: 'Đổ rác và phân loại', status: 'passed', doer: COOK });
  const itemId = (await read(backEnd, 'cook', id)).checklist[0]!.id;
  await openTask(page, id);
  await item(page, itemId).last().click();
  await item(page, itemId, '-correction-photo').click();
  await page.getByTestId('evidence-correction-recapture').click();
  await shoot(page);
  await page.getByTestId('evidence-camera-use').click();
  await page.getByTestId('evidence-correction-reason-input').fill('Ảnh mờ');
  // The first attempt fails when the evidence is posted, and the second loses the answer to the
  // upload itself. The form has to keep the photo and the reason through both.
  await backEnd.fault({ method: 'POST', path: '/vask-task-execution/v1/bang-chung/', kind: 'failed' });
  await page.getByTestId('evidence-correction-confirm').click();
  await expect(page.getByRole('alert')).toBeVisible();
  await backEnd.fault({ method: 'PUT', path: '/public/store/', kind: 'lost' });
  await page.getByTestId('evidence-correction-confirm').dblclick();
  await expect(page.getByText(/^Lý do: Ảnh mờ/)).toBeVisible();
  const { evidences } = (await read(backEnd, 'cook', id)).checklist[0]!;
  // Confirm was tapped three times, once before the error and twice after it, yet one correction
  // may exist.
  expect(evidences.filter(({ isCorrection }) => isCorrection)).toHaveLength(1);
});

test('claiming, returning, describing, postponing and cancelling a task work once each although answers get lost', async ({
  page,
  backEnd,
}) => {
  const pooled = await backEnd.placeTask({
    name: 'Vệ sinh bếp nướng',
    status: 'unassigned',
    more: { handedOver: true },
  });
  const done = async (id: string) =>
    (await read(backEnd, 'manager', id)).history!.map(({ description }) => description);
  // Loses the answer to a POST on this task. The app can't know whether the action counted and has
  // to find out or ask again; a repeat that counted twice would show up in done. One call covers
  // one answer by default, so it is repeated before every action.
  const lose = (id: string, times = 1) => backEnd.fault({ method: 'POST', path: TASKS + id, kind: 'lost', times });
  await signIn(page, 'cook');
  await openTask(page, pooled);
  await lose(pooled);
  await page.getByTestId('task-detail-claim').dblclick();
  await expect(page.getByText('Việc này là của bạn.')).toBeVisible();
  await lose(pooled);
  await page.getByTestId('task-action-return').click();
  await page.getByTestId('return-task-confirm').dblclick();
  await expect(page.getByTestId('task-detail-claim')).toBeVisible();
  expect((await done(pooled)).slice(1)).toEqual(['Nhận việc', 'Trả lại việc']);

  // This task starts without any items, and the cook first describes the repair in a form of its
  // own.
  const repair = await backEnd.placeTask({
    name: 'Khắc phục: Khay hứng mỡ',
    doer: COOK,
    more: { handedOver: true, checklist: [], remediationBlankForm: { inheritedEvidenceTypes: ['photo'] } },
  });
  await openScreen(page, DETAIL + repair);
  await page.getByTestId('remediation-description-input').fill(' Thay khay mới ');
  await lose(repair);
  await page.getByTestId('remediation-blank-form-submit').dblclick();
  await expect(page.getByText('Thay khay mới', { exact: true })).toBeVisible();
  await expect(page.getByTestId('remediation-blank-form-submit')).toBeHidden();
  expect((await done(repair)).slice(1)).toEqual(['Mô tả cách xử']);

  const id = await backEnd.placeTask({
    name: 'Vệ sinh bếp nướng',
    doer: COOK,
    more: { handedOver: true, source: 'adhoc_manual' },
  });
  await signIn(page, 'manager');
  await openTask(page, id);
  await page.getByTestId('task-action-deadline').click();
  await page.getByTestId('deadline-extension-pick-date').click();
  // Of the 31 hours, 24 lead to the next day and 7 turn UTC into Vietnamese time. At 20:00 UTC on
  // the 1st it is already 03:00 on the 2nd in Vietnam; 31 hours later the UTC date reads the 3rd,
  // which is tomorrow there.
  const tomorrow = new Date(Date.now() + 31 * 3_600_000).toISOString().slice(0, 10);
  await page.locator('dialog input').fill(tomorrow);
  // Confirming the date brings up the time in a dialog of the same build, so the same two locators
  // serve for both steps.
  await page.locator('dialog').getByRole('button').last().click();
  await page.locator('dialog input').fill('21:30');
  await page.locator('dialog').getByRole('button').last().click();
  await page.getByTestId('deadline-extension-reason-input').fill('Chờ thợ');
  await lose(id);
  await page.getByTestId('deadline-extension-confirm').dblclick();
  await expect(page.getByText('Thao tác thành công')).toBeVisible();
  // Compares moments and not texts: 21:30 at +07:00 equals 14:30 UTC, however the back end writes
  // it.
  expect(Date.parse((await read(backEnd, 'manager', id)).dueAt)).toBe(Date.parse(`${tomorrow}T21:30:00+07:00`));
  await page.getByTestId('task-action-cancel').click();
  await page.getByTestId('cancel-task-reason-input').fill('Trùng việc');
  await lose(id);
  await page.getByTestId('cancel-task-confirm').dblclick();
  await expect(page.getByText('Đã huỷ').first()).toBeVisible();
  expect((await done(id)).slice(1)).toEqual(['Hạn đã đổi: Chờ thợ', 'Huỷ công việc']);
});

test('on the smallest phone the measurement and “Ghi” stay visible above the keyboard', async ({ page, backEnd }) => {
  await page.setViewportSize({ width: 320, height: 568 });
  const id = await backEnd.placeTask({
    name: 'Kiểm tra nhiệt độ kho lạnh',
    doer: COOK,
    more: { handedOver: true, source: 'adhoc_manual' },
  });
  // Skips the first item of the checklist; the measurement is the second.
  const [, freezer] = (await read(backEnd, 'cook', id)).checklist;
  await signIn(page, 'cook');
  await openTask(page, id);
  const field = item(page, freezer!.id, '-outcome-input');
  // Tries again, since the first screen's loading overlay may appear late and catch the tap.
  await expect(async () => {
    await item(page, freezer!.id).click();
    await expect(field).toBeVisible({ timeout: 500 });
  }).toPass();
  await field.focus();
  await raiseKeyboard(page);
  // True if the part starts no higher than 56 and ends above the report button: at y 300 with a
  // height of 48, the button must start at 348 or lower. A missing part gives y = -1 and a missing
  // button gives end = 0, so both yield false instead of throwing, and the poll can go on.
  const isInSight = async (part: string) => {
    const { y = -1, height = 0 } = (await item(page, freezer!.id, part).boundingBox()) ?? {};
    const { y: end = 0 } = (await report(page).boundingBox()) ?? {};
    return y >= 56 && y + height <= end;
  };
  // The layout needs a moment after the keyboard has come up, hence the poll. Once it has settled,
  // typing must not push the field or its button out of sight, so the second check doesn't wait.
  await expect.poll(() => isInSight('-outcome-input')).toBe(true);
  await field.pressSequentially('-2');
  expect([await isInSight('-outcome-input'), await isInSight('-outcome-submit')]).toEqual([true, true]);
  await item(page, freezer!.id, '-outcome-submit').click();
  await expect(page.getByText('Ngoài vùng đạt')).toBeVisible();
});
