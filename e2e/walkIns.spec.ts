/*
 * Checks how managers record meetings with candidates who walk in: a new person, an applicant with
 * an appointment, and a meeting whose form was given up. The danger in all three is a second
 * meeting for the same visit, so meetingsOf asks the back end for the manager's interviews and the
 * tests check how many there are. A lost answer leaves the record stored, and a failed look-up on
 * top of it keeps the app from finding out at once.
 */
import { type BackEnd, expect, openScreen, pressAfterLook, signIn, tapTwice, test } from './fixtures';

type Interview = { id: string; walkIn: boolean; myResult?: string; candidate: { fullName: string } };
const SERVICE = '/hrm-recruitment/v1';
/**
 * Compares full names exactly, so it would also count the meetings of a namesake.
 */
const meetingsOf = async (backEnd: BackEnd, name: string) => {
  const { data } = await backEnd.request<{ data: Interview[] }>('manager', 'GET', `${SERVICE}/interviews?mine=true`);
  return data.filter(({ candidate }) => candidate.fullName === name);
};

test('a walk-in candidate is registered and their meeting recorded once although answers get lost', async ({
  page,
  backEnd,
}) => {
  const name = 'Tôn Nữ Ngọc Phương Khánh';
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit');
  await page.getByText('Danh sách', { exact: true }).click();
  // A short list, so that the button at its end doesn't move.
  await page.getByTestId('recruit-filter-da-huy').click();
  await page.getByTestId('walk-in-candidate').click();
  await page.getByTestId('walk-in-register').click();
  await expect(page.getByText('Nhập họ và tên ứng viên.')).toBeVisible();
  // The blanks around the name must be cut off before it is stored, or meetingsOf wouldn't find
  // the candidate below.
  await page.getByTestId('walk-in-name').fill(` ${name} `);
  await page.getByTestId('walk-in-phone').fill('+84 901-234-567');
  await page.getByTestId('walk-in-title').click();
  await page.getByRole('radio', { name: /Nhân viên bếp/ }).click();
  await page.getByTestId('walk-in-consent').click();
  await page.getByTestId('walk-in-method-signed_paper').click();
  // The answer gets lost: when the form is sent again, the service knows the phone number already.
  await backEnd.fault({ path: `${SERVICE}/applications`, method: 'POST', kind: 'lost' });
  await page.getByTestId('walk-in-register').click();
  await expect(page.getByText(/^Chưa lưu được/)).toBeVisible();
  await page.getByTestId('walk-in-register').click();
  await expect(page.getByText(`Đã ghi ${name}, nhưng cần lưu ý.`)).toBeVisible();

  // The answer gets lost, and the meeting can't be looked up either. Then the form is changed.
  await backEnd.fault({ path: `${SERVICE}/applications`, method: 'POST', kind: 'lost' });
  await backEnd.fault({ path: `${SERVICE}/interviews`, kind: 'failed' });
  await pressAfterLook(page.getByTestId('walk-in-record'));
  await expect(page.getByText(/^Mất kết nối nên chưa rõ/)).toBeVisible();
  // Changing the length must not make the next press count as a new meeting. The one from the
  // first press stays as it was, with 30 minutes instead of 45.
  await page.getByTestId('length-45').click();
  await page.getByTestId('walk-in-record').click();
  await expect(page.getByText(`Buổi gặp ${name} đã được ghi từ lần bấm trước.`)).toBeVisible();

  await page.getByTestId('result-pass').click();
  await page.getByTestId('note-save').click();
  await expect(page.getByText(`Đã ghi kết quả buổi với ${name}.`)).toBeVisible();
  // An array has to match in length too, so this also proves that there is exactly one meeting.
  expect(await meetingsOf(backEnd, name)).toMatchObject([{ walkIn: true, durationMinutes: 30, myResult: 'pass' }]);
  // Going back skips the forms.
  await page.goBack();
  await expect(page.getByTestId('recruit-headline')).toBeVisible();
});

test('an applicant who has an appointment now is met there, without a second meeting', async ({ page, backEnd }) => {
  const name = 'Trần Ngọc Phương Linh';
  const [appointment] = await meetingsOf(backEnd, name);
  // A negative start lies in the past, so the appointment has just begun. It is moved before the
  // app opens the list.
  await backEnd.changeInterview(appointment!.id, { startsIn: -10 });
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit/walk-in-existing');
  // Seeing another applicant first proves that the list has loaded; only then does her vanishing
  // show that the search works.
  await expect(page.getByText('Võ Thị Thanh Hằng')).toBeVisible();
  // Small letters without accents and with stray blanks must still find "Phương Linh".
  await page.getByTestId('applicant-search').fill('  phuong linh ');
  await expect(page.getByText('Võ Thị Thanh Hằng')).toBeHidden();
  await page.getByText(name).click();
  await page.getByTestId('walk-in-open').click();
  await expect(page.getByTestId('result-pass')).toBeVisible();
  expect(await meetingsOf(backEnd, name)).toHaveLength(1);
});

test('a meeting that was given up after a lost answer is found at the next try', async ({ page, backEnd }) => {
  const name = 'Lương Thế Anh';
  // This applicant may have meetings already, so the test compares with what was there before.
  const before = await meetingsOf(backEnd, name);
  await signIn(page, 'manager');
  await openScreen(page, '/hrm-recruit/walk-in-existing');
  await page.getByText(name).click();
  // Waits for the form, so that the faults hit only what follows.
  await expect(page.getByTestId('walk-in-record')).toBeVisible();
  await backEnd.fault({ path: `${SERVICE}/applications`, method: 'POST', kind: 'lost' });
  await backEnd.fault({ path: `${SERVICE}/interviews`, kind: 'failed' });
  await pressAfterLook(page.getByTestId('walk-in-record'));
  await expect(page.getByText(/^Mất kết nối nên chưa rõ/)).toBeVisible();
  // The answer was lost but the meeting stored, so it is the one whose id wasn't there before.
  const met = (await meetingsOf(backEnd, name)).find(({ id }) => !before.some((each) => each.id === id))!;
  // Just after midnight, a meeting that began half an hour ago would be yesterday's, and not be offered.
  await backEnd.changeInterview(met.id, { startsIn: -10 });
  // The second tap must not choose a candidate.
  await tapTwice(page.getByTestId('walk-in-later'));
  await page.getByText(name).click();
  await page.getByTestId('walk-in-open').click();
  await expect(page.getByTestId('result-pass')).toBeVisible();
  // Opening the meeting again must not add another: one more than before, not two.
  expect(await meetingsOf(backEnd, name)).toHaveLength(before.length + 1);
});
