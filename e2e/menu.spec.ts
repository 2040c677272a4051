/*
 * Checks the copy of the menu that the app stores in the browser: that a large one can be fetched
 * and searched, and that a damaged one is replaced. The tests fetch the menu through the account
 * tab and then query it inside the page through `window.journeyHooks`, which has to be waited for
 * after each load of the app.
 */
import { expect, signIn, test } from './fixtures';

test('a menu of 5,000 dishes is fetched, kept and searched without accents', async ({ page, backEnd }) => {
  await backEnd.growMenu(5000);
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await page.getByRole('button', { name: 'Cập nhật', exact: true }).click();
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });
  // The reload drops what the app held in memory, so the search below has to work from the stored
  // menu.
  await page.reload();

  const hooks = await page.waitForFunction(() => window.journeyHooks);
  const { all, found, searching, saving } = await hooks.evaluate(async ({ openMenu }) => {
    const { saveMenu, searchProducts } = await openMenu();
    const search = (keySearch: string) => searchProducts({ keySearch, restaurantId: '1' });
    const time = async (task: () => Promise<unknown>) => {
      const start = performance.now();
      await task();
      return performance.now() - start;
    };
    const productList = await search('');
    const times = [];
    // The four searches take turns. After sorting, index 15 of 30 is the upper of the two middle
    // values, so a few slow runs hardly affect it. The times are only printed, as they depend on
    // the machine.
    for (let run = 0; run < 30; run++)
      times.push(await time(() => search(['lau thai', 'ga la e', 'tra dao', 'khong co'][run % 4]!)));
    return {
      all: productList.length,
      found: (await search('com xo 49')).map(({ name }) => name),
      searching: times.sort((a, b) => a - b)[15]!,
      saving: await time(() => saveMenu({ productList })),
    };
  });
  console.log(`5,000 dishes: a search takes ${searching.toFixed(1)} ms, saving them all ${saving.toFixed(0)} ms`);
  expect(all).toBe(5000);
  expect(found).not.toEqual([]);
  // Lists the names that don't fit, so a failure shows them. “com” must find “Cơm” and “xo” must
  // find “XO”, and 49 may be part of a longer number such as 1490.
  expect(found.filter((name) => !/^Cơm chiên .* XO .* \d*49\d*$/.test(name))).toEqual([]);
});

test('a damaged copy of the menu is deleted and fetched again', async ({ page }) => {
  const search = async () => {
    const hooks = await page.waitForFunction(() => window.journeyHooks);
    return hooks.evaluate(async ({ openMenu }) =>
      (await (await openMenu()).searchProducts({ keySearch: '', restaurantId: '1' })).map(({ id }) => id),
    );
  };
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await page.getByRole('button', { name: 'Cập nhật', exact: true }).click();
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible();
  const menu = await search();
  expect(menu).not.toEqual([]);

  // On a page without the app, the database files aren't locked.
  await page.goto('/local/handbook');
  const damaged = await page.evaluate(async () => {
    let count = 0;
    async function damage(folder: FileSystemDirectoryHandle) {
      for await (const entry of (folder as unknown as { values: () => AsyncIterable<FileSystemHandle> }).values()) {
        if (entry.kind === 'directory') await damage(entry as FileSystemDirectoryHandle);
        else {
          const file = entry as FileSystemFileHandle;
          const { size } = await file.getFile();
          if (size <= 4096) continue; // only the header, which names the stored file
          const writer = await file.createWritable({ keepExistingData: true });
          // Overwrites what follows the first 4,096 bytes and keeps the file's length: of 12,288
          // bytes, 8,192 become 7. `keepExistingData` is needed because a writer otherwise starts
          // from an empty file, which would lose the header too.
          await writer.write({ type: 'write', position: 4096, data: new Uint8Array(size - 4096).fill(7) });
          await writer.close();
          count++;
        }
      }
    }
    await damage(await navigator.storage.getDirectory());
    return count;
  });
  // If no file had been damaged, the comparison at the end would pass without testing anything.
  expect(damaged).toBeGreaterThan(0);
  await page.goto('/');
  await page.getByTestId('Tab/account').click();
  await expect(page.getByText('Dữ liệu món ăn')).toBeVisible();
  expect(await search()).toEqual(menu);
});
