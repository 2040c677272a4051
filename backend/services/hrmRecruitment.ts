import type { Hono } from 'hono';
import { ok } from '../answers';
import { me } from '../session';

/** Who holds interviews. */
export default function hrmRecruitment(app: Hono) {
  app.get('/hrm-recruitment/v1/me/access', (c) =>
    ok(c, { codes: me(c).permission.filter((code) => code.startsWith('staff.hrm.recruitment.')) }),
  );
}
