import { dateAsWritten } from '../vietnamTime';

type Text = string | null | undefined;

/** An appointment as the profile and the employee lists give it. */
type NestedAppointment = {
  orgUnit: { id?: Text; name?: Text } | null;
  jobTitle?: { name?: Text } | null;
  startDate?: Text;
  endDate?: Text;
};
export type SecondaryAppointmentSummary = {
  orgUnitId: string;
  orgUnitName: string;
  jobTitleName?: string;
  effectiveFrom?: Text;
  /** Null while no end is set. */
  effectiveTo: string | null;
};
export type SecondaryAppointment = NestedAppointment | SecondaryAppointmentSummary;
/** Appointments by employee id; an employee without any has no entry. */
export type SecondaryBadges = ReadonlyMap<string, readonly SecondaryAppointment[]>;

type Appointments = readonly SecondaryAppointment[] | null | undefined;

export function toSecondaryAppointmentSummary(appointment: SecondaryAppointment): SecondaryAppointmentSummary {
  if (!('orgUnit' in appointment)) return appointment;
  const { orgUnit, jobTitle, startDate, endDate } = appointment;
  return {
    orgUnitId: orgUnit?.id ?? '',
    orgUnitName: orgUnit?.name ?? '',
    jobTitleName: jobTitle?.name ?? undefined,
    effectiveFrom: startDate,
    effectiveTo: endDate ?? null,
  };
}

export const toSecondaryAppointmentSummaries = (appointments: Appointments): SecondaryAppointmentSummary[] =>
  (appointments ?? []).map(toSecondaryAppointmentSummary);

/** The badge names only one unit, if possible not one of the viewer's own. */
export function formatSecondaryBadge(appointments: Appointments, viewerOrgUnitIds?: readonly string[]): string | null {
  const named = toSecondaryAppointmentSummaries(appointments).filter(({ orgUnitName }) => orgUnitName);
  const shown = named.find(({ orgUnitId }) => !viewerOrgUnitIds?.includes(orgUnitId)) ?? named[0];
  if (!shown) return null;
  const end = dateAsWritten(shown.effectiveTo ?? '');
  return `Kiêm nhiệm: ${shown.orgUnitName}${end && ` · đến ${end}`}`;
}

type Row = { id: string; secondaryAppointments?: Appointments };

export const buildSecondaryBadgeMap = (employees: readonly Row[] | null | undefined): SecondaryBadges =>
  new Map(
    (employees ?? []).flatMap(({ id, secondaryAppointments: held }) => (held?.length ? [[id, held] as const] : [])),
  );
