/*
 * Times saving a menu of 5,000 dishes, the first search after a save and later searches. The steps
 * depend on their order: the searches at the end use the menu that the earlier steps saved, after
 * a first search has already been made.
 */
import { performance } from 'node:perf_hooks';
import { saveMenu, searchProducts } from '@/services/database/productDatabase';
import type { MenuProduct } from '@/utils/transform/transformProduct';

const FIRST = ['Phở', 'Bún', 'Cơm', 'Lẩu', 'Gỏi', 'Chè', 'Nước', 'Bánh', 'Cháo', 'Miến'];
const SECOND = ['bò', 'gà', 'chả cá', 'đậu hũ', 'sườn nướng', 'hải sản', 'rau muống', 'trứng', 'ếch', 'tôm'];
const THIRD = ['tái', 'đặc biệt', 'xào tỏi', 'cỡ lớn', 'ít đường', 'mang về', 'cay', 'thập cẩm'];

/**
 * The steps of 7 and 3 share no factor with the list lengths, so each word gets used. Dish 1
 * becomes “Bún trứng cỡ lớn 1”; the number at the end keeps names unique.
 */
const menu = Array.from({ length: 5000 }, (_, i): MenuProduct => ({
  id: i + 1,
  shortName: `M${i}`,
  name: `${FIRST[i % 10]} ${SECOND[(i * 7) % 10]} ${THIRD[(i * 3) % 8]} ${i}`,
  price: 50_000,
  priceDiscount: null,
  unitId: 1,
  sellingUnitType: 1,
  productExtras: [{ id: 1, name: 'Thêm bánh' }],
  preparationTime: 10,
  needProcess: true,
  returnable: false,
  restaurantIds: '1,2,3',
  isBestSeller: i % 50 === 0,
  productUnit: { id: 1, name: 'Phần', type: 1 },
}));

async function median(runs: number, task: (run: number) => Promise<unknown>) {
  const times: number[] = [];
  for (let run = 0; run < runs; run++) {
    const start = performance.now();
    await task(run);
    times.push(performance.now() - start);
  }
  return times.sort((a, b) => a - b)[runs >> 1]!;
}

export default async function productDatabase() {
  const save = await median(5, () => saveMenu({ productList: menu }));
  const words = ['pho bo', 'com ga', 'dau hu', 'bun cha ca', 'rau 12', 'khong co'];
  // Saves again before each search, so that each one is a first search. The time includes that
  // save, which is why the median of saving alone is subtracted in the result.
  const first = await median(3, async () => {
    await saveMenu({ productList: menu });
    await searchProducts({ keySearch: 'pho', restaurantId: '1' });
  });
  // 60 runs go through the six texts ten times.
  const search = await median(60, (run) => searchProducts({ keySearch: words[run % 6]!, restaurantId: '1' }));
  return [
    { name: 'save a menu of 5,000 dishes', unit: 'ms', median: save, limit: 2000 },
    { name: 'first search after a save', unit: 'ms', median: first - save },
    { name: 'search 5,000 dishes without accents', unit: 'ms', median: search, limit: 30 },
  ];
}
