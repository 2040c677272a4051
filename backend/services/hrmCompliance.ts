/*
 * Lists violations for those who lead a team and shows single ones, without changing them. Both
 * routes pass what they send through withException, which looks up the matching overtime session,
 * so syncSessions has to run first.
 */
import type { Hono } from 'hono';
import { z } from 'zod';
import type { ComplianceViolation } from '@/features/hrm/compliance/complianceApi';
import { ok } from '../answers';
import { syncSessions } from '../data/hrmApprovalLinks';
import { sessions } from '../data/hrmApprovals';
import { violations } from '../data/hrmCompliance';
import { forbidden, leadsTeam, maySee, myId, notFound } from '../hrmAnswers';
import { checked, fields } from '../requests';

const ROOT = '/hrm-compliance/v1';

/**
 * Query values arrive as arrays, one per key, because a key may be repeated. The tuple therefore
 * demands exactly one scope.
 */
const listQuery = fields({
  scope: z.tuple([z.literal('my_team')]),
  severity: z.array(z.enum(['hard', 'warning'])).optional(),
  outcomes: z.array(z.enum(['pending', 'approved', 'rejected', 'auto_blocked', 'marked'])).optional(),
});

/** Overtime against the rules needs an exception, which is decided in the session of the overtime request. */
const withException = (violation: ComplianceViolation): ComplianceViolation => ({
  ...violation,
  exceptionApprovalId:
    violation.relatedEntityType === 'overtime_request'
      ? (sessions.value.find(
          ({ submitterId, requestTypeCode }) =>
            submitterId === violation.employeeId && requestTypeCode === violation.relatedEntityType,
        )?.id ?? null)
      : null,
});

/** Violations of labour rules. The phone can only read them. */
export default function hrmCompliance(app: Hono) {
  app.use(`${ROOT}/*`, (_c, next) => {
    syncSessions();
    return next();
  });

  app.get(`${ROOT}/violations`, (c) => {
    if (!leadsTeam(c)) return forbidden(c);
    const { severity, outcomes } = checked(listQuery, c.req.queries());
    // The caller's own violations are left out, as the scope is the team. A filter that is absent
    // lets everything through.
    const found = violations.value.filter(
      (each) =>
        each.employeeId !== myId(c) &&
        maySee(c, each.employeeId) &&
        (!severity || severity.includes(each.severity)) &&
        (!outcomes || outcomes.includes(each.outcome)),
    );
    return ok(c, found.map(withException), { pagination: { total: found.length } });
  });

  app.get(`${ROOT}/violations/:id`, (c) => {
    // The same answer covers an unknown id and a violation the caller may not see.
    const violation = violations.value.find(({ id }) => id === c.req.param('id'));
    return violation && maySee(c, violation.employeeId) ? ok(c, withException(violation)) : notFound(c, 'vi phạm');
  });
}
