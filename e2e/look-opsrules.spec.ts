/*
 * Walks a manager through the ops task screens at two window sizes and saves a screenshot after
 * each stage. Nothing is compared: a run fails if an element can't be found or tapped in time. The
 * steps build on one another, since a claimed or dropped task changes what the next shots show, so
 * their order matters.
 */
import { openScreen, signIn, test } from './fixtures';

for (const [w, h] of [[393, 852], [320, 568]] as const)
  test(`look ${w}`, async ({ page }) => {
    test.setTimeout(120_000);
    page.on('pageerror', (e) => console.log('ERR', e.message));
    // Errors of the page are only printed, cut to 300 characters here, and don't fail the run.
    page.on('console', (m) => m.type() === 'error' && console.log('CONSOLE', m.text().slice(0, 300)));
    await page.setViewportSize({ width: w, height: h });
    await signIn(page, 'manager');
    await openScreen(page, '/(screens)/ops-tasks');
    // The pause lets animations settle before the picture is taken. The width in the file name
    // keeps the two sizes from overwriting each other's shots.
    const shot = async (name: string) => {
      await page.waitForTimeout(500);
      await page.screenshot({ path: `/tmp/opsrules/shots/${w}-${name}.png` });
    };
    await page.getByTestId('OpsRoleBar#toggle').waitFor();
    await shot('1-home');
    await page.getByText('Chưa ai nhận · 2').click();
    await shot('2-unclaimed');
    await page.getByTestId('MyShiftScreen#row-CV-21-action').click();
    await shot('3-claimed');
    await page.getByText(/^Việc của tôi/).click();
    await page.getByTestId('MyShiftScreen#others').click();
    await page.getByTestId('MyShiftScreen#others').scrollIntoViewIfNeeded();
    await shot('4-others');
    await page.getByTestId('OpsRoleBar#toggle').click();
    await shot('5-bar');
    await page.getByTestId('OpsRoleBar#reset').scrollIntoViewIfNeeded();
    await shot('5b-bar');
    await page.getByTestId('OpsRoleBar#dropPerson').click();
    await shot('6-drop');
    await page.getByTestId('OpsRoleBar#toggle').click();
    await page.getByRole('tab', { name: 'Điều phối ca' }).click();
    await shot('7-coordination');
    const scroll = page.getByTestId('CoordinationScreen#row-CV-03');
    for (const id of ['dropped-CV-10', 'bundle-CV-11', 'row-CV-03', 'row-CV-18']) {
      await page.getByTestId(`CoordinationScreen#${id}`).scrollIntoViewIfNeeded();
      await shot(`8-${id}`);
    }
    // Far more than a screenful in either direction, so the list stops at its end, and then at its
    // top.
    await page.mouse.wheel(0, 5000);
    await shot('9-end');
    await page.mouse.wheel(0, -9000);
    await page.getByTestId('CoordinationScreen#filter-cho-duyet').scrollIntoViewIfNeeded();
    await page.getByTestId('CoordinationScreen#filter-cho-duyet').click();
    await shot('10-filter');
    void scroll;
  });
