import type { Hono } from 'hono';
import { z } from 'zod';
import type { VaskShiftSession } from '@/utils/vask/operationRecords';
import { ok } from '../answers';
import { workedSessions } from '../data/vaskSessions';
import { dayField, fields, queryOf } from '../requests';
import { EXECUTION, need, needStore } from '../vaskAnswers';

const LEDGER = 'staff.manager.vask.shiftledger';

/** The sessions of a store's day, and how each was closed. */
export default function vaskClosing(app: Hono) {
  app.get(`${EXECUTION}/phien-ca`, (c) => {
    const { location_id: place, ngay_ca: day } = queryOf(c, fields({ location_id: z.guid(), ngay_ca: dayField }));
    need(c, LEDGER);
    needStore(c, place);
    return ok(
      c,
      workedSessions(place, day).map(({ code, groupName, startAt, endAt }): VaskShiftSession => ({
        code,
        groupName,
        startAt,
        endAt,
      })),
    );
  });
}
