import type { Hono } from 'hono';
import { ok } from '../answers';
import { held } from '../held';
import { type Dish, menu, timeText } from '../data/orders';

const changedAt = held(() => timeText(-60));

/** A dish as in the menu file: without the fields that only the kitchen needs. */
const inFile = ({ kitchen_name, kitchen_area, categories: _, ...dish }: Dish) => dish;

export default function menuService(app: Hono) {
  const path = '/fnb/v1/staff/product';

  app.get(`${path}/generateMenuLink`, (c) =>
    ok(c, { link: `${new URL(c.req.url).origin}/public/menu.json`, updated_at: changedAt.value }),
  );
  app.get('/public/menu.json', (c) => c.json(menu.value.map(inFile)));

  app.get(`${path}/getFilterList`, (c) => ok(c, ['lẩu', 'nướng', 'hải sản', 'cơm', 'gỏi', 'bia', 'combo']));
  app.get(`${path}/getProductUnitList`, (c) =>
    ok(c, [...new Map(menu.value.map(({ product_unit }) => [product_unit.id, product_unit])).values()]),
  );
  app.get(`${path}/getProductList`, (c) =>
    ok(c, c.req.query('isBestSeller') ? menu.value.filter(({ best_seller }) => best_seller) : menu.value),
  );

  /** For tests: a menu of `count` dishes, with the known dishes repeated under other names. */
  app.post('/local/menu/:count', (c) => {
    const dishes = menu.value.filter(({ restaurant_ids }) => restaurant_ids.includes(1));
    menu.value = Array.from({ length: Number(c.req.param('count')) }, (_, i) => {
      const same = dishes[i % dishes.length]!;
      return i < dishes.length ? same : { ...same, id: i + 1, name: `${same.name} ${i + 1}` };
    });
    return c.body(null, 204);
  });
}
