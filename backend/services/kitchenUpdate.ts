/*
 * Answers an update request with a list of the registered devices used by people in department 1,
 * at one restaurant or, without a `restaurantId`, at all of them. The body is read first, then the
 * permission is checked, and people are joined to devices by user id.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import { ok, refuse } from '../answers';
import { people } from '../data/people';
import { bodyOf, fields } from '../requests';
import { me } from '../session';
import { devices } from './core';

/** Tells the kitchens' devices to fetch the newest version of the app. */
export default function kitchenUpdate(app: Hono) {
  app.post('/fnb/v1/admin/system/pushOtaUpdate', async (c) => {
    const body = fields({
      restaurantId: z.number().int().positive().optional(),
      version: z.string().min(1).optional(),
    });
    const { restaurantId } = await bodyOf(c, body);
    if (!me(c).permission.includes('admin.system')) return refuse(c, 'Bạn không có quyền cập nhật máy bếp', 403);
    const cooks = people.value.filter(
      ({ roleList, restaurantList }) =>
        roleList.some((role) => role.responsible_department === 1) &&
        (!restaurantId || restaurantList.some(({ id }) => id === restaurantId)),
    );
    const reached = [...devices.value.values()].filter(({ userId }) => cooks.some(({ id }) => id === userId));
    // The ids count the rows of this answer from 1, so they don't identify a device between
    // requests.
    return ok(c, {
      devices: reached.map(({ device_name, platform, userId }, i) => ({
        id: i + 1,
        device_name,
        user_id: userId,
        platform,
      })),
    });
  });
}
