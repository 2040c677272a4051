/*
 * Lets a test add a task, clear all tasks or move the end of a store's session.
 */
import type { Hono } from 'hono';
import { sessionNow, storeNumber } from '../data/vaskStores';
import { tasks } from '../data/vaskTasks';
import { inMinutes, placeTask, type PlacedTask } from '../data/vaskTaskMaking';

/** Store tasks and shift sessions around now, for tests. */
export default function placedTasks(app: Hono) {
  app.post('/local/vask/tasks', async (c) => {
    const task = placeTask(await c.req.json<PlacedTask>());
    tasks.value.push(task);
    return c.json(task.id);
  });
  app.delete('/local/vask/tasks', (c) => ((tasks.value = []), c.body(null, 204)));
  app.put('/local/vask/sessions/:store/end/:minutes', (c) => {
    const session = sessionNow(storeNumber(Number(c.req.param('store')) as 1 | 2));
    // Changes the session that `sessionNow` returns in place; the minutes in the path go through
    // `inMinutes` to become its new end.
    session.endAt = inMinutes(Number(c.req.param('minutes')));
    return c.json(session.id);
  });
}
