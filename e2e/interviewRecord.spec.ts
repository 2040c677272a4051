/*
 * Drives the screen on which a manager records an interview, then compares what the page says with
 * what the service holds. Interviews are looked up by candidate name and opened by id. Lost,
 * failed or slow answers are arranged before the press that is meant to run into them, because a
 * fault only affects requests that come after it. Most tests end by reading the notes or
 * recordings straight from the service, so a success message alone doesn't count as proof that
 * something was stored exactly once.
 */
import type { Page } from '@playwright/test';
import {
  type BackEnd,
  expect,
  expireAndSignIn,
  holdRequests,
  leaveAndComeBack,
  openScreen,
  pressAfterLook,
  raiseKeyboard,
  signIn,
  tapTwice,
  test,
} from './fixtures';

const SERVICE = '/hrm-recruitment/v1';
type Interview = { id: string; candidate: { fullName: string } };
/**
 * `result` is optional because a draft can be stored without one; only recording the note demands
 * a choice.
 */
type Note = { mine: boolean; status: string; result?: string; comment: string; attachments: { fileName: string }[] };

/**
 * `find` compares these names with `===`, so they have to match the service's data letter by
 * letter. The tests also need their states: the first interview can be recorded now, the second
 * has a colleague's note, and the third has an appointment that hasn't begun.
 */
const [running, drafted, later] = ['Tôn Thất Nguyễn Phúc Khánh Minh Đăng', 'Huỳnh Tấn Phát', 'Phạm Gia Bảo'];
/**
 * Searches at most 100 interviews of the manager and takes the first with this name. If there is
 * none, reading `id` of undefined throws here, before the page is touched.
 */
const find = async (backEnd: BackEnd, name: string) =>
  (
    await backEnd.request<{ data: Interview[] }>('manager', 'GET', `${SERVICE}/interviews?mine=true&limit=100`)
  ).data.find(({ candidate }) => candidate.fullName === name)!.id;
/**
 * Asks as the manager, whoever is signed in on the page. `T` isn't checked at run time; where a
 * test only counts the items it is left out.
 */
const held = async <T>(backEnd: BackEnd, id: string, what: 'notes' | 'recordings') =>
  (await backEnd.request<{ data: { items: T[] } }>('manager', 'GET', `${SERVICE}/interviews/${id}/${what}`)).data.items;

/** Starts an audio recording of the interview that is taking place. `open` opens its screen again. */
async function startRecording(page: Page, backEnd: BackEnd) {
  const id = await find(backEnd, running);
  await signIn(page, 'manager');
  const open = () => openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  await open();
  await page.getByTestId('recording-consent').click();
  await page.getByTestId('recorder-start').click();
  return { id, open };
}

test('an interview’s result and recording are saved once although refetches fail and an answer gets lost', async ({
  page,
  backEnd,
}) => {
  const { id } = await startRecording(page, backEnd);
  await page.getByTestId('result-pass').click();
  const comment = page.getByTestId('note-comment');
  await comment.fill('Nhanh nhẹn, hay cười');
  // The high count keeps the refetches after the save failing until `mend` is called, so the form
  // can't lean on a fresh list to show its new state.
  await backEnd.fault({ path: `${SERVICE}/interviews`, method: 'GET', kind: 'failed', times: 99 });
  await page.getByTestId('note-save').click();
  await expect(page.getByText(`Đã ghi kết quả buổi với ${running}.`)).toBeVisible();
  // The changed label shows that the form knows its note is stored, and the text must survive
  // although it couldn't be fetched again.
  await expect(page.getByTestId('note-save')).toHaveText('Lưu thay đổi');
  await expect(comment).toHaveValue('Nhanh nhẹn, hay cười');
  await page.getByTestId('recorder-stop').click();

  // The path of the start request begins with the path of the next fault, so it gets a fault of
  // its own, a delay of zero, before the lost answer is arranged for the POSTs under
  // `recordings/`.
  await backEnd.fault({ path: `${SERVICE}/interviews/${id}/recordings/start`, kind: 'slow', milliseconds: 0 });
  await backEnd.fault({ path: `${SERVICE}/interviews/${id}/recordings/`, method: 'POST', kind: 'lost' });
  const upload = page.getByTestId('recording-upload');
  await upload.click();
  await expect(page.getByText(/^Mất kết nối nên chưa rõ/)).toBeVisible();
  // After a lost answer the app can't tell whether the recording arrived. The same button offers
  // another try, and that try must not leave a second copy.
  await expect(upload).toHaveText('Thử lại');
  await backEnd.mend();
  await upload.click();
  await expect(page.getByText('Đã tải file ghi âm lên.')).toBeVisible();
  await expect(page.getByText('Bản ghi âm của bạn')).toBeVisible();

  // `toMatchObject` compares the length of arrays too, so a duplicate note would fail here even if
  // its fields were right.
  expect(await held<Note>(backEnd, id, 'notes')).toMatchObject([
    { mine: true, status: 'recorded', result: 'pass', comment: 'Nhanh nhẹn, hay cười' },
  ]);
  expect(await held(backEnd, id, 'recordings')).toHaveLength(1);
});

test('an interview interrupted by the end of the session goes on after signing in again', async ({ page, backEnd }) => {
  const { id, open } = await startRecording(page, backEnd);
  await page.getByTestId('result-pass').click();
  const comment = page.getByTestId('note-comment');
  await comment.fill('Nhanh nhẹn, hay cười');
  // Nobody has pressed `recorder-stop`, so the session ends while the recording is still running.
  await expireAndSignIn(page, backEnd, 'manager');
  // Android closes the app twice before anything is saved.
  for (let start = 0; start < 2; start++) {
    // A reload wipes the page's memory, and the service has no note yet, so the text can only come
    // from what the device kept. The second round shows that restoring it once doesn't use it up.
    await page.reload();
    await open();
    await expect(comment).toHaveValue('Nhanh nhẹn, hay cười');
  }
  // The recording goes up before the note is saved, the reverse of the first test, so neither step
  // may depend on the other having gone first.
  await page.getByTestId('recording-upload').click();
  await expect(page.getByText('Đã tải file ghi âm lên.')).toBeVisible();
  await page.getByTestId('note-save').click();
  await expect(page.getByText(`Đã ghi kết quả buổi với ${running}.`)).toBeVisible();
  expect(await held<Note>(backEnd, id, 'notes')).toMatchObject([{ result: 'pass', comment: 'Nhanh nhẹn, hay cười' }]);
  expect(await held(backEnd, id, 'recordings')).toHaveLength(1);
});

test('an interview goes on after Android has closed the app in the background', async ({ page, backEnd }) => {
  const { id, open } = await startRecording(page, backEnd);
  await page.getByTestId('note-comment').fill('Nhanh nhẹn, hay cười');
  await leaveAndComeBack(page);
  // The file appears without a press on stop. Waiting for it matters: an earlier reload could cut
  // in before the recording has been put away.
  await expect(page.getByTestId('recording-file')).toBeVisible();
  await page.reload();
  await open();
  await expect(page.getByTestId('note-comment')).toHaveValue('Nhanh nhẹn, hay cười');
  await page.getByTestId('recording-upload').click();
  await expect(page.getByText('Đã tải file ghi âm lên.')).toBeVisible();
  expect(await held(backEnd, id, 'recordings')).toHaveLength(1);
});

test('an interrupted interview’s notes and recording are gone once somebody else has signed in', async ({
  page,
  backEnd,
}) => {
  const { open } = await startRecording(page, backEnd);
  await page.getByTestId('note-comment').fill('Nhanh nhẹn, hay cười');
  // The order counts. The recruiter must not see the manager's work, and when the manager returns
  // in the second round it must still be gone, which shows that it was erased and not just hidden
  // from others.
  for (const next of ['recruiter', 'manager'] as const) {
    await expireAndSignIn(page, backEnd, next);
    await open();
    await expect(page.getByTestId('note-comment')).toHaveValue('');
    await expect(page.getByTestId('recording-consent')).toBeVisible();
    await expect(page.getByTestId('recording-file')).toBeHidden();
  }
});

test('a draft keeps its text on a slow connection, and once it is recorded the colleague’s note appears', async ({
  page,
  backEnd,
}) => {
  const id = await find(backEnd, drafted);
  await signIn(page, 'manager');
  // The list is opened first so that the form has a screen to go back to once the draft is saved.
  await openScreen(page, '/hrm-recruit');
  const open = () => openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  await open();
  const comment = page.getByTestId('note-comment');
  await comment.fill('Hỏi thêm về ca tối');
  // Until the manager's own note is recorded, the colleague's is only counted; its heading appears
  // after the save at the end.
  await expect(page.getByText('Còn 1 nhận xét của người khác', { exact: false })).toBeVisible();
  await page.getByTestId('note-draft').click();
  await expect(page.getByText(`Đã lưu nháp buổi với ${drafted}.`)).toBeVisible();
  await expect(comment).toBeHidden();

  // The delay of 1.5 seconds keeps the loading text up long enough to be seen, and the draft's
  // text must be there once it is over.
  await backEnd.fault({ path: `${SERVICE}/interviews/${id}/notes`, kind: 'slow', milliseconds: 1500 });
  // If the same screen were opened again at once, the app would ignore that as the second of two hurried taps.
  await page.waitForTimeout(700);
  await open();
  await expect(page.getByText('Đang tải buổi phỏng vấn…')).toBeVisible();
  await expect(comment).toHaveValue('Hỏi thêm về ca tối');
  await page.getByTestId('note-save').click();
  await expect(page.getByText('Chọn kết quả của bạn trước khi ghi.')).toBeVisible();
  await page.getByTestId('result-need_more').click();
  await page.getByTestId('note-save').click();
  await expect(page.getByText('Nhận xét của người khác trong buổi')).toBeVisible();
  // The colleague's note may now be in the list as well, so this looks for one matching item
  // instead of comparing the whole array.
  expect(await held<Note>(backEnd, id, 'notes')).toContainEqual(
    expect.objectContaining({ mine: true, status: 'recorded', comment: 'Hỏi thêm về ca tối' }),
  );
});

test('saving a draft before the appointment asks first, and leaving warns of a recording not yet uploaded', async ({
  page,
  backEnd,
}) => {
  const id = await find(backEnd, later);
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit');
  await openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  await page.getByTestId('recording-consent').click();
  await page.getByTestId('recorder-start').click();
  await page.getByTestId('recorder-stop').click();
  const draft = page.getByTestId('note-draft');
  // The second tap must not answer the question that the first one brings up, so the question
  // still has to be there afterwards.
  await tapTwice(draft);
  // The time is fixed but the day depends on when the test runs: T with a digit covers Monday to
  // Saturday, CN is Sunday.
  await expect(page.getByText(/^Buổi hẹn lúc 14:30 (T\d|CN) \d\d\/\d\d, chưa tới giờ\./)).toBeVisible();
  await pressAfterLook(page.getByTestId('early-yes'));
  await page.getByRole('button', { name: 'Ở lại' }).click();
  await expect(page.getByTestId('recording-file')).toBeVisible();
  // This press needs no second `early-yes`; only the warning about the recording comes up again.
  await draft.click();
  await page.getByRole('button', { name: 'Rời màn' }).click();
  await expect(draft).toBeHidden();
  // Two presses and a cancelled departure leave one draft, and the abandoned recording was not
  // uploaded behind the user's back.
  expect(await held<Note>(backEnd, id, 'notes')).toMatchObject([{ status: 'draft' }]);
  expect(await held(backEnd, id, 'recordings')).toEqual([]);
});

test('notes aren’t lost if saving fails before or after leaving, or if they are typed while a save is in progress', async ({
  page,
  backEnd,
}) => {
  const id = await find(backEnd, drafted);
  const path = `${SERVICE}/interviews/${id}/notes/me`;
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit');
  const open = () => openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  await open();
  const comment = page.getByTestId('note-comment');
  await comment.fill('Hợp ca tối');
  // Playwright asks the newest matching route first, so the abort is registered before the hold: a
  // request waits in the hold and meets the abort when `fail` releases it.
  await page.route(`**${path}`, (route) => route.abort());
  const fail = await holdRequests(page, `**${path}`);
  await page.getByTestId('note-draft').click();
  const leave = async () => {
    await page.getByRole('button', { name: 'Quay lại' }).last().click();
    await expect(comment).toBeHidden();
  };
  // Leaving comes before `fail`, so the error arrives when the form is gone. That is why the
  // message has to name the candidate.
  await leave();
  fail();
  await expect(page.getByText(`Chưa ghi xong nhận xét buổi với ${drafted}`)).toBeVisible();

  // Tries again: opening the same screen so soon is ignored as the second of two hurried taps.
  const findNotes = () =>
    expect(async () => {
      await open();
      // The short timeout ends an attempt whose opening was ignored, so that `toPass` soon gets to
      // open the screen again.
      await expect(comment).toHaveValue('Hợp ca tối', { timeout: 2000 });
    }).toPass();
  await findNotes();
  // This time saving fails before the form is left.
  await page.getByTestId('note-draft').click();
  await expect(page.getByTestId('save-bar')).toContainText('Đã xảy ra lỗi');
  await leave();
  // Without a handler, `unroute` removes every route for this pattern, so later saves can reach
  // the service.
  await page.unroute(`**${path}`);
  await findNotes();
  // Nothing is saved this time.
  await leave();
  await findNotes();
  const save = await holdRequests(page, `**${path}`);
  // The wait is set up before the click, or a fast request could be missed. Awaiting it before
  // typing makes sure that the new text comes after the request with the old one.
  const sent = page.waitForRequest(`**${path}`);
  await page.getByTestId('note-draft').click();
  await sent;
  await comment.fill('Hợp ca tối, ở gần');
  save();
  // The answer confirms only the older text, so the form stays open; the next save, with nothing
  // typed meanwhile, closes it.
  await expect(page.getByText('Phần bạn sửa sau đó chưa được lưu.')).toBeVisible();
  await page.getByTestId('note-draft').click();
  await expect(comment).toBeHidden();
  expect(await held<Note>(backEnd, id, 'notes')).toMatchObject([{ status: 'draft', comment: 'Hợp ca tối, ở gần' }]);
});

test('a photo of the paper sheet whose answer gets lost is attached once', async ({ page, backEnd }) => {
  const id = await find(backEnd, drafted);
  await signIn(page, 'manager');
  await openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  const attach = async () => {
    // The listener has to exist before the click that opens the chooser. The picture's path is
    // relative to the directory the tests run in.
    const chosen = page.waitForEvent('filechooser');
    await page.getByTestId('paper-library').click();
    await (await chosen).setFiles('docs/app.png');
  };
  const notes = `${SERVICE}/interviews/${id}/notes`;
  // The notes can still be fetched here, so the app can find out by itself that the photo arrived
  // and report success despite the lost answer.
  await backEnd.fault({ path: `${notes}/`, method: 'POST', kind: 'lost' });
  await attach();
  await expect(page.getByText('Đã đính phiếu đánh giá.')).toBeVisible();
  const sheets = page.getByTestId('sheet').getByText('app.png');
  await expect(sheets).toHaveCount(1);

  // The notes can't be fetched at first either: photographing the sheet again shows that the first photo has arrived.
  await backEnd.fault({ path: `${notes}/`, method: 'POST', kind: 'lost' });
  await backEnd.fault({ path: notes, method: 'GET', kind: 'failed', times: 9 });
  await attach();
  await expect(page.getByText(/^Mất kết nối nên chưa rõ/)).toBeVisible();
  await backEnd.mend();
  await attach();
  await expect(page.getByText(/^Ảnh gửi lần trước đã đính được/)).toBeVisible();
  // Three photos were sent in all, but the third repeats the second, whose answer was lost, so two
  // sheets remain.
  await expect(sheets).toHaveCount(2);
  const [mine] = await held<Note>(backEnd, id, 'notes');
  expect(mine!.attachments).toHaveLength(2);
});

test('on a small phone the note that is being typed and the save bar stay in sight', async ({ page, backEnd }) => {
  const id = await find(backEnd, running);
  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, `/hrm-recruit/record-live?id=${id}`);
  for (const field of ['note-comment', 'note-content', 'note-next-step']) {
    await page.getByTestId(field).click();
    await raiseKeyboard(page);
    // Retried as a whole because the field and the bar may still be moving; both boxes are read
    // together so that they describe the same layout.
    await expect(async () => {
      const [input, bar] = await Promise.all([
        page.getByTestId(field).boundingBox(),
        page.getByTestId('save-bar').boundingBox(),
      ]);
      expect(input!.y).toBeGreaterThan(56);
      expect(input!.y + input!.height).toBeLessThanOrEqual(bar!.y);
      // Of the 568 pixels, 250 go to the keyboard, so the bar must end at 318 or higher, and the
      // field above must end where the bar begins.
      expect(bar!.y + bar!.height).toBeLessThanOrEqual(568 - 250);
    }).toPass();
    // Lowers the keyboard so that the next field starts from the full height again.
    await raiseKeyboard(page, 0);
  }
});
