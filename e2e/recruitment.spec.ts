/*
 * Checks the interview list and the no-show form against a service that loses answers, refuses or
 * fails. The tests share one pattern: the page works as one user, while requests sent beside it
 * read the stored interview or change it behind the page's back. All of them use the same
 * candidate, found by full name, so they rely on her interview still needing a result at the
 * start.
 */
import { expect, openScreen, pressAfterLook, signIn, tapTwice, test } from './fixtures';

type Interview = { id: string; status: string; statusReason: string | null; candidate: { fullName: string } };
const SERVICE = '/hrm-recruitment/v1';

test('a candidate’s no-show is recorded once although the first answer gets lost', async ({ page, backEnd }) => {
  // Called once for the id and once more at the end, so the final check sees what the service has
  // stored, not what the page believes.
  const find = async (name: string) =>
    (
      await backEnd.request<{ data: Interview[] }>('recruiter', 'GET', `${SERVICE}/interviews?mine=true&limit=100`)
    ).data.find(({ candidate }) => candidate.fullName === name)!;
  const name = 'Trần Ngọc Phương Linh';
  const { id } = await find(name);

  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit');
  await page.getByTestId('recruit-headline').click();
  await page.getByText(name).click();
  // The second of two hurried taps must not close the form again or press something in it.
  await tapTwice(page.getByTestId('interview-no-show'));
  // The spaces are there on purpose: the stored reason has to come back without them.
  await page.getByTestId('no-show-reason').fill(' Gọi không nghe máy ');
  // The path contains the id, so only this interview's no-show loses its answer. The first attempt
  // may already have been stored, and «Thử lại» must still end in success.
  await backEnd.fault({ path: `${SERVICE}/interviews/${id}/no-show`, kind: 'lost' });
  await pressAfterLook(page.getByTestId('no-show-confirm'));
  await page.getByText('Thử lại', { exact: true }).click();
  await expect(page.getByText(`Đã ghi ${name} không đến.`)).toBeVisible();
  await expect(page.getByTestId('no-show-confirm')).toBeHidden();
  expect(await find(name)).toMatchObject({ status: 'no_show', statusReason: 'Gọi không nghe máy' });

  // The list is up to date: the no-show needs no result any more.
  await expect(page.getByTestId('recruit-headline')).toHaveText(/^2 buổi cần ghi kết quả/);
  await page.getByTestId('recruit-filter-da-qua').click();
  await expect(page.getByText('Ứng viên không đến').first()).toBeVisible();
});

test('a no-show is refused if a colleague has just recorded a result', async ({ page, backEnd }) => {
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit');
  await page.getByTestId('recruit-headline').click();
  await page.getByText('Trần Ngọc Phương Linh').click();
  await page.getByTestId('interview-no-show').click();
  // The form is already open at this point, so the page still takes the interview for undecided
  // when the colleague's result is stored.
  const { data } = await backEnd.request<{ data: Interview[] }>(
    'recruiter',
    'GET',
    `${SERVICE}/interviews?mine=true&needsResult=true`,
  );
  const { id } = data.find(({ candidate }) => candidate.fullName === 'Trần Ngọc Phương Linh')!;
  const said = { resultReason: '', comment: '', content: '', nextStep: '' };
  // With draft set to false the note is final, which is what the refusal on the page refers to.
  await backEnd.request('recruiter', 'PUT', `${SERVICE}/interviews/${id}/notes/me`, {
    draft: false,
    result: 'pass',
    ...said,
  });
  await pressAfterLook(page.getByTestId('no-show-confirm'));
  await expect(page.getByText('Buổi đã có nhận xét chính thức', { exact: true })).toBeVisible();
  await expect(page.getByTestId('no-show-confirm')).toBeHidden();
  // The refusal also updates the screen below: the no-show is no longer offered, but a result
  // still is.
  await expect(page.getByTestId('interview-no-show')).toBeHidden();
  await expect(page.getByTestId('interview-record')).toHaveText('Ghi kết quả');
});

test('the interview list stays visible if a refresh fails, and shows a moved interview after the next one', async ({
  page,
  backEnd,
}) => {
  await signIn(page, 'recruiter');
  await openScreen(page, '/hrm-recruit');
  await page.getByText('Danh sách', { exact: true }).click();
  const card = page.getByText('Trần Ngọc Phương Linh');
  await expect(card).toBeVisible();
  const { data } = await backEnd.request<{ data: Interview[] }>(
    'recruiter',
    'GET',
    `${SERVICE}/interviews?mine=true&needsResult=true`,
  );
  const moved = data.find(({ candidate }) => candidate.fullName === 'Trần Ngọc Phương Linh')!;
  // This changes the service only. The page keeps showing the old time until a refresh succeeds.
  await backEnd.changeInterview(moved.id, { startsIn: 26 * 60 });
  // The pointer has to be over the list before the wheel turns, because wheel events go to what is
  // under it. Scrolling up at the top of the list stands in for pulling it down.
  const pull = async () => {
    await page.mouse.move(200, 500);
    await page.waitForTimeout(300);
    await page.mouse.wheel(0, -400);
  };
  // The first pull has to use up both failures, so that the second one gets a real answer.
  await backEnd.fault({ path: `${SERVICE}/interviews`, kind: 'failed', times: 2 });
  await pull();
  await expect(page.getByText('Chưa cập nhật được. Kiểm tra mạng rồi kéo xuống lần nữa.')).toBeVisible();
  await expect(card).toBeVisible();
  await pull();
  // The card was visible all along, so only its place under this filter shows that the new time
  // has arrived.
  await page.getByTestId('recruit-filter-sap-toi').click();
  await expect(card).toBeVisible();
});
