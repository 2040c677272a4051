/*
 * Plays through the interview demo as a manager, mostly offline, and proves that it works on its
 * own data. The service's interviews and applications are read before the demo opens and again at
 * the end, and must be equal. In between, one planned interview and one walk-in are recorded, and
 * both must survive a reload.
 */
import { expect, openScreen, signIn, tapTwice, test } from './fixtures';

const SERVICE = '/hrm-recruitment/v1';

test('the interview demo records interviews without a network, and sends nothing to the service', async ({
  page,
  context,
  backEnd,
}) => {
  const held = () =>
    Promise.all(
      ['interviews?mine=true&limit=100', 'applications?ownerId=all&limit=100'].map((list) =>
        backEnd.request('manager', 'GET', `${SERVICE}/${list}`),
      ),
    );
  const before = await held();

  await page.setViewportSize({ width: 320, height: 568 });
  await signIn(page, 'manager');
  await openScreen(page, '/account');
  await page.getByText('Phỏng vấn của tôi (mockup)').click();
  await page.getByTestId('recruit-headline').getByText('3 buổi cần ghi kết quả').click();
  await page.getByTestId('recruit-record-iv-chau').click();
  await expect(page.getByTestId('result-dat')).toBeVisible();
  // A browser fetches the icons' fonts when they first show; phones have them.
  await page.evaluate(() => document.fonts.ready);
  // From here on, a step that needed the network would fail.
  await context.setOffline(true);

  await page.getByTestId('note-save').click();
  await expect(page.getByText('Chọn kết quả của buổi trước khi ghi.')).toBeVisible();
  await page.getByTestId('result-dat').click();
  await page.getByTestId('note-reason').fill('Nhanh nhẹn');
  // The headline goes from 3 to 2, not to 1, so the second tap has recorded nothing more.
  await tapTwice(page.getByTestId('note-save'));
  await expect(page.getByText('Đã ghi kết quả buổi với Lê Minh Châu: Đạt.')).toBeVisible();
  await expect(page.getByText('2 buổi cần ghi kết quả')).toBeVisible();

  await page.getByText('Danh sách', { exact: true }).click();
  await page.getByTestId('demo-walk-in').click();
  await page.getByTestId('walk-in-a-nam').click();
  await page.getByTestId('recording-consent').click();
  // The second tap must neither stop nor restart the recording, so the clock still gets to 00:01.
  await tapTwice(page.getByTestId('recorder-start'));
  await expect(page.getByTestId('recorder-clock')).toHaveText('00:01');
  // A draft is refused while the recorder runs, which is why it is stopped before the result is
  // chosen.
  await page.getByTestId('note-draft').click();
  await expect(page.getByText('Đang ghi âm — bấm Dừng và lưu ở thẻ Ghi âm trước.')).toBeVisible();
  await page.getByTestId('recorder-stop').click();
  await page.getByTestId('result-khong-dat').click();
  await tapTwice(page.getByTestId('note-save'));
  await expect(page.getByText('Đã ghi kết quả buổi với Lý Hoài Nam: Không đạt.')).toBeVisible();

  // The reload fetches the app itself, so the network has to be back by then.
  await context.setOffline(false);
  await page.reload();
  await openScreen(page, '/hrm-recruit/demo');
  await expect(page.getByText('2 buổi cần ghi kết quả')).toBeVisible();
  await page.getByText('Danh sách', { exact: true }).click();
  // Only one more than before, although buttons were tapped twice.
  await expect(page.getByTestId('recruit-filter-tat-ca')).toHaveText('Tất cả17');
  // The search ignores case: "hoài nam" finds "Lý Hoài Nam".
  await page.getByTestId('demo-search').fill('hoài nam');
  await expect(page.getByLabel('Có bản ghi âm')).toBeVisible();
  await page.getByText('Lý Hoài Nam').click();
  // Result and recording are still there after the reload, so they were stored and not just held
  // in memory.
  await expect(page.getByTestId('result-khong-dat')).toBeChecked();
  await expect(page.getByText('Sửa được khi ghi bù')).toBeVisible();

  expect(await held()).toEqual(before);
});
