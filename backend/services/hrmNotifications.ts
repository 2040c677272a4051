/*
 * Answers requests for the caller's own inbox: a page of it, the unread count, and marking one or
 * all entries as read. Every route starts from the same per-caller filter, and the read routes
 * change the listed records in place.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { done, myId, notFound } from '../hrmAnswers';
import { notifications } from '../data/hrmNotifications';
import { fields, queryOf } from '../requests';

const ROOT = '/hrm-notifications/v1/notifications';

const mine = (c: Context) => notifications.value.filter(({ employeeId }) => employeeId === myId(c));
const number = z.string().regex(/^\d+$/).transform(Number);
const page = fields({ offset: number.default(0), limit: number.default(20) });

/** The inbox with all notifications of the services. */
export default function hrmNotifications(app: Hono) {
  app.get(ROOT, (c) => {
    const { offset, limit } = queryOf(c, page);
    const all = mine(c).map(({ employeeId: _employeeId, ...each }) => each);
    // The total counts the whole inbox, not the page: with 45 entries, offset 40 and limit 20 give
    // 5 items and a total of 45.
    return ok(c, { items: all.slice(offset, offset + limit), total: all.length });
  });
  app.get(`${ROOT}/unread-count`, (c) => ok(c, { count: mine(c).filter(({ isRead }) => !isRead).length }));
  app.post(`${ROOT}/read`, (c) => {
    for (const each of mine(c)) each.isRead = true;
    return done(c);
  });
  app.post(`${ROOT}/:id/read`, (c) => {
    const found = mine(c).find(({ id }) => id === c.req.param('id'));
    if (!found) return notFound(c, 'thông báo');
    found.isRead = true;
    return done(c);
  });
}
