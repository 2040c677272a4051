/*
 * Returns a store's planned tasks for a range of days, after checking the permission, the store
 * and the range.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import { PLAN_HORIZON_DAYS } from '@/features/vask/plan/planPeriods';
import { periodDays } from '@/utils/calendarDays';
import { ok } from '../answers';
import { vnDay } from '../data/hrmEmployees';
import { planOf } from '../data/vaskPlan';
import { dayField, fields, queryOf } from '../requests';
import { EXECUTION, need, needStore, stop } from '../vaskAnswers';

/** A store's recurring tasks in the coming days. */
export default function vaskPlan(app: Hono) {
  app.get(`${EXECUTION}/ke-hoach-viec`, (c) => {
    const {
      location_id: place,
      tu_ngay: from,
      den_ngay: to,
    } = queryOf(c, fields({ location_id: z.guid(), tu_ngay: dayField, den_ngay: dayField }));
    need(c, 'staff.manager.vask.dispatch');
    needStore(c, place);
    // The range may start today at the earliest and may be a single day. The limit comes from
    // PLAN_HORIZON_DAYS, but the message spells out 30 days, so the two must be changed together.
    if (from < vnDay() || to < from || to > vnDay(PLAN_HORIZON_DAYS))
      stop('PLAN_RANGE_INVALID', 'Kế hoạch chỉ có từ hôm nay tới 30 ngày sau', 400);
    return ok(c, planOf(place, periodDays({ startKey: from, endKey: to })));
  });
}
