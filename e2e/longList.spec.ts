/*
 * Scrolls through a long list in search of blank places, then refreshes it once with the mouse
 * wheel and once with a finger. Each row's text begins with the number of the load it came from,
 * so a refresh shows as “Lần 2” or “Lần 3”.
 */
import { expect, test } from './fixtures';

test('a list of 1,000 rows loads page by page without a blank area, and pulling it down refreshes it', async ({
  page,
}) => {
  await page.goto('/');
  const hooks = await page.waitForFunction(() => window.journeyHooks);
  await hooks.evaluate(({ showLongList }) => showLongList());
  // The first rows are drawn first, those below the window a moment later.
  await expect(page.getByText('Lần 1, dòng 20', { exact: true })).toBeAttached();

  const blank = await page.evaluate(async () => {
    const rowAt = (y: number) => document.elementFromPoint(100, y)?.textContent ?? '';
    let scroller = document.elementFromPoint(100, 100)!;
    // Climbs from the element at that point to the nearest ancestor with more than 1,000 pixels
    // left to scroll.
    while (scroller.scrollHeight <= scroller.clientHeight + 1000) scroller = scroller.parentElement!;
    const blank = [];
    while (!rowAt(890).endsWith(' 1000')) {
      scroller.scrollTop += 200;
      await new Promise(requestAnimationFrame);
      // Looks at three heights one frame after each step of 200 pixels, so a row drawn later than
      // that counts as blank.
      for (const y of [5, 400, 800])
        if (!/^Lần 1, dòng \d+$/.test(rowAt(y))) blank.push(`${y} at ${scroller.scrollTop}`);
    }
    scroller.scrollTop = 0;
    return blank;
  });
  expect(blank).toEqual([]);

  await page.mouse.move(200, 400);
  await expect(async () => {
    await page.mouse.wheel(0, -200);
    await expect(page.getByText('Lần 2, dòng 1', { exact: true })).toBeVisible({ timeout: 1000 });
  }).toPass();

  const finger = await page.context().newCDPSession(page);
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...ys: number[]) =>
    finger.send('Input.dispatchTouchEvent', { type, touchPoints: ys.map((y) => ({ x: 200, y })) });
  await touch('touchStart', 300);
  for (let y = 320; y <= 500; y += 20) await touch('touchMove', y);
  await touch('touchEnd');
  await expect(page.getByText('Lần 3, dòng 1', { exact: true })).toBeVisible();
});
