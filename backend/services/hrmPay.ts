/*
 * Answers questions about the caller's own payslips and pay adjustments. The employee comes from
 * myEmployee in every route, not from the address, and one check of the viewing permission stands
 * before all of them.
 */
import type { Context, Hono } from 'hono';
import { z } from 'zod';
import { ok } from '../answers';
import { adjustmentsOf, payslipOf, payslipsOf, asListed } from '../data/hrmPay';
import { forbidden, holds, myEmployee, notFound } from '../hrmAnswers';
import { fields, queryOf } from '../requests';
import { answerEvidence } from './objectStore';

const ROOT = '/hrm-pay-periods/employees/me';

/** The person's own pay; nobody else's can be asked for. */
export default function hrmPay(app: Hono) {
  // Hono runs handlers in the order they were registered, so a route moved above this line would
  // skip the permission check.
  app.use(`${ROOT}/*`, (c, next) => (holds(c, 'staff.hrm.payslip.view') ? next() : Promise.resolve(forbidden(c))));

  app.get(`${ROOT}/payslips`, (c) => {
    queryOf(c, fields({}));
    return ok(c, payslipsOf(myEmployee(c)));
  });
  app.get(`${ROOT}/payslips/:id`, (c) => {
    const payslip = payslipOf(myEmployee(c), c.req.param('id'));
    return payslip ? ok(c, payslip) : notFound(c, 'kỳ lương');
  });

  app.get(`${ROOT}/adjustment-entries`, (c) => {
    const { targetPeriodId } = queryOf(c, fields({ targetPeriodId: z.guid().optional() }));
    const entries = adjustmentsOf(myEmployee(c));
    return ok(c, entries.filter((each) => !targetPeriodId || each.targetPeriodId === targetPeriodId).map(asListed));
  });
  // Searches only the caller's entries, so the id of somebody else's entry is answered like an
  // unknown one.
  const entryOf = (c: Context) => adjustmentsOf(myEmployee(c)).find(({ id }) => id === c.req.param('id'));
  app.get(`${ROOT}/adjustment-entries/:id`, (c) => {
    const entry = entryOf(c);
    if (!entry) return notFound(c, 'bút toán');
    const { employeeCode, employeeStatus, auditTrail, evidence } = entry;
    // These are only the storage keys; the evidence-urls route below answers for the files
    // themselves.
    return ok(c, { employeeCode, employeeStatus, auditTrail, evidenceS3Keys: evidence });
  });
  app.get(`${ROOT}/adjustment-entries/:id/evidence-urls`, (c) => {
    const entry = entryOf(c);
    return entry ? answerEvidence(c, entry.evidence) : notFound(c, 'bút toán');
  });
}
