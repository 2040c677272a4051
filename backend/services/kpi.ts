/*
 * Derives sales figures from a target, the month and today's date, and measures them against three
 * levels, for a restaurant or its product groups. No orders are read, so a request repeated on the
 * same day gives the same figures. The routes build their records first and send them if `refusal`
 * returns nothing.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import type { KpiFigures, KpiProductGroupTracking, KpiTracking } from '@/services/apis/kpiApi';
import { ok, refuse } from '../answers';
import { worksAt } from '../data/people';
import { held } from '../held';
import { fields, idField, queryOf } from '../requests';
import { me } from '../session';

// Sales against the month's target levels. Last month's sales are above the highest level.

const MILLION = 1_000_000;
/**
 * A group's id is its position here plus one, so a new order gives the ids other names.
 */
const groupNames = held(() => [
  'Lẩu',
  'Món nướng',
  'Hải sản',
  'Cơm và mì',
  'Gỏi và khai vị',
  'Bia và nước ngọt',
  'Combo',
]);
const month = { year: idField, month: idField.refine((value) => value >= 1 && value <= 12) };

/** A month's number of days, how many months ago it was, and how many of its days are left. */
function daysOf(year: number, of: number) {
  // Shifted so that the UTC getters below read the calendar of UTC+7.
  const now = new Date(Date.now() + 7 * 3600_000);
  const monthsAgo = (now.getUTCFullYear() - year) * 12 + now.getUTCMonth() + 1 - of;
  // Day 0 of the following month is the last day of this one: (2024, 2, 0) gives 29 February, as
  // Date.UTC counts months from 0.
  const length = new Date(Date.UTC(year, of, 0)).getUTCDate();
  const remaining = monthsAgo > 0 ? 0 : monthsAgo < 0 ? length : length - now.getUTCDate();
  return { length, monthsAgo, remaining };
}

/**
 * Spreads a whole month's sales evenly over its days, today included. With a target of 1,500
 * million on day 15 of 30, the current month gives 1,650 × 15 / 30 = 825 million, which is 55% of
 * level 1. A future month has no elapsed days and gives 0.
 */
function figures(target: number, year: number, of: number, share = 1): KpiFigures {
  const { length, monthsAgo, remaining } = daysOf(year, of);
  const wholeMonth = target * (monthsAgo === 1 ? 1.72 : monthsAgo > 1 ? 0.85 + (monthsAgo % 5) / 20 : 1.1) * share;
  const current_revenue = Math.round((wholeMonth * (length - remaining)) / length / 1000) * 1000;
  const levels = [1, 1.25, 1.5].map((factor, index) => ({ level: index + 1, threshold: target * factor }));
  const achieved = levels.filter(({ threshold }) => current_revenue >= threshold).at(-1);
  const next = levels.find(({ threshold }) => current_revenue < threshold);
  // Progress is measured towards the next level, so it falls when a level is reached: sales equal
  // to the target are 80% of level 2. Beyond level 3 it exceeds 100. The levels aren't sent in
  // ascending order.
  return {
    current_revenue,
    target_levels: [levels[1]!, levels[2]!, levels[0]!],
    progress_percentage: (current_revenue / (next ?? levels.at(-1)!).threshold) * 100,
    achieved_level: achieved?.level ?? null,
    next_level: next?.level ?? null,
    gap_to_next_level: next ? next.threshold - current_revenue : null,
  };
}

const targetOf = (restaurant: number) => (restaurant === 1 ? 2400 : 1500) * MILLION;

function groupFigures(restaurant: number, id: number, year: number, of: number): KpiProductGroupTracking {
  const names = groupNames.value;
  // 1,500 million over 7 groups gives 214 million. With thousands of groups the rounding reaches
  // 0, and one million then stands in to avoid dividing by a zero threshold.
  const target = Math.round(targetOf(restaurant) / names.length / MILLION) * MILLION || MILLION;
  return {
    product_group_id: id,
    product_group_name: names[id - 1]!,
    month: `${year}-${String(of).padStart(2, '0')}`,
    ...figures(target, year, of, 0.7 + ((id * 3) % 7) / 10),
  };
}

export default function kpi(app: Hono) {
  const path = '/report/v1/admin/kpi';
  const refusal = (c: Context, restaurant: number) => {
    if (!me(c).permission.includes('staff.report.kpi')) return refuse(c, 'Bạn không có quyền xem chỉ số KPI', 403);
    return worksAt(me(c), restaurant) ? undefined : refuse(c, 'Không tìm thấy nhà hàng', 404);
  };

  app.get(`${path}/tracking`, (c) => {
    const { restaurant_id, year, month: of } = queryOf(c, fields({ restaurant_id: idField, ...month }));
    const record: KpiTracking = {
      ...figures(targetOf(restaurant_id), year, of),
      remaining_days: daysOf(year, of).remaining,
    };
    return refusal(c, restaurant_id) ?? ok(c, record);
  });

  app.get(`${path}/product-group-tracking`, (c) => {
    const query = queryOf(c, fields({ restaurant_id: idField, product_group_id: idField, ...month }));
    if (!groupNames.value[query.product_group_id - 1]) return refuse(c, 'Không tìm thấy nhóm sản phẩm', 404);
    const record = groupFigures(query.restaurant_id, query.product_group_id, query.year, query.month);
    return refusal(c, query.restaurant_id) ?? ok(c, record);
  });

  app.get(`${path}/product-group-tracking/dashboard`, (c) => {
    const query = queryOf(c, fields({ restaurant_ids: z.string().regex(/^\d+$/), limit: idField, ...month }));
    // One restaurant's id, despite the plural name: the pattern accepts digits without commas.
    const id = Number(query.restaurant_ids);
    const groups = groupNames.value.slice(0, query.limit);
    return (
      refusal(c, id) ??
      ok(
        c,
        groups.map((_, index) => groupFigures(id, index + 1, query.year, query.month)),
      )
    );
  });

  /** For tests: replaces the product groups by `count` others. */
  app.post('/local/kpi/groups/:count', (c) => {
    groupNames.value = Array.from({ length: Number(c.req.param('count')) }, (_, index) => `Nhóm món ${index + 1}`);
    return c.body(null, 204);
  });
}
