/*
 * Checks what the payslip screens show and whose figures they show. The first test goes from a pay
 * period without figures to an earlier one, and from its adjustments to one entry with its photo.
 * The second reads the base salaries of two roles straight from the back end, uses them as the
 * texts to look for, and then changes the signed-in person on the same page.
 */
import type { Payslip } from '@/features/hrm/pay/payApi';
import { expect, expireAndSignIn, openScreen, signIn, test } from './fixtures';

const LAST = '/(screens)/hrm/pay/payslips';

test('a pay period without figures leads to the other ones, and an adjustment shows its evidence and history', async ({
  page,
}) => {
  await signIn(page, 'waiter');
  await openScreen(page, LAST);
  await expect(page.getByText('Kỳ lương chưa chốt')).toBeVisible();
  await page.getByTestId('Payslip#tab-history').click();
  await page.getByText('Tạm tính').nth(1).click();
  await expect(page.getByText('Lương cơ bản')).toBeVisible();
  await page.getByTestId('Payslip#adjustments').click();
  await expect(page.getByText('Tổng điều chỉnh tăng')).toBeVisible();
  await page.getByText('Tăng ca', { exact: true }).last().click();
  await expect(page.getByText('Tạo bút toán')).toBeVisible();
  await expect(page.getByLabel('Xem ảnh đính kèm 1')).toBeVisible();
  await page.getByRole('button', { name: 'Bỏ lọc theo kỳ' }).click();
  await expect(page.getByTestId(/^AdjustmentRow#/).filter({ hasText: '0 ngày' })).toBeVisible();
});

test('on a shared phone nobody sees the last person’s salary, also after an expired session', async ({
  page,
  backEnd,
}) => {
  // Takes the second period of the list and writes its base salary with dots between the
  // thousands, so that the string can be searched for in the page as it stands.
  const salaryOf = async (role: 'waiter' | 'cashier') => {
    const root = '/hrm-pay-periods/employees/me/payslips';
    const { data } = await backEnd.request<{ data: { periodId: string }[] }>(role, 'GET', root);
    const { periodId } = data[1]!;
    const answer = await backEnd.request<{ data: Payslip }>(role, 'GET', `${root}/${periodId}`);
    return { periodId, amount: answer.data.details!.salaryGrade!.baseSalary!.amount.toLocaleString('de-DE') };
  };
  const [first, next] = [await salaryOf('waiter'), await salaryOf('cashier')];
  // Equal amounts would make the later checks meaningless, as they tell the two people apart by
  // this text.
  expect(first.amount).not.toBe(next.amount);
  await signIn(page, 'waiter');
  await openScreen(page, `${LAST}/${first.periodId}`);
  await expect(page.getByText(first.amount)).toBeVisible();

  // The session ends while the payslip is open, and a colleague takes the phone.
  await expireAndSignIn(page, backEnd, 'cashier');

  // A salary that flashes up and is replaced would escape a check of the final text, so an
  // observer is set up before the payslip is opened again. The flag starts with what the page
  // shows now, and the observer can only turn it to true.
  await page.evaluate((amount) => {
    const seen = () => document.body.innerText.includes(amount);
    Object.assign(window, { sawOldSalary: seen() });
    new MutationObserver(() => seen() && Object.assign(window, { sawOldSalary: true })).observe(document.body, {
      subtree: true,
      childList: true,
      characterData: true,
    });
  }, first.amount);
  // Slow answers lengthen the time in which old figures could still be on the screen.
  await backEnd.fault({ path: '/hrm-pay-periods', kind: 'slow', milliseconds: 700, times: 3 });
  await openScreen(page, `${LAST}/${first.periodId}`);
  await expect(page.getByText(next.amount)).toBeVisible();
  expect(await page.evaluate(() => 'sawOldSalary' in window && window.sawOldSalary)).toBe(false);
});
