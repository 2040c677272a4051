import { expect, signIn, test } from './fixtures';

test('a menu of 5,000 dishes is fetched, kept and searched without accents', async ({ page, backEnd }) => {
  await backEnd.growMenu(5000);
  await signIn(page, 'waiter');
  await page.getByTestId('Tab/account').click();
  await page.getByRole('button', { name: 'Dữ liệu món ăn' }).click();
  await page.getByRole('button', { name: 'Cập nhật', exact: true }).click();
  await expect(page.getByText('Cập nhật dữ liệu hoàn tất')).toBeVisible({ timeout: 30_000 });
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
  expect(found.filter((name) => !/^Cơm chiên .* XO .* \d*49\d*$/.test(name))).toEqual([]);
});
