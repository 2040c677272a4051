/*
 * Pills for a leave request's state and urgency; a state without a known label gets an empty one.
 */
import { HrmStatusPill } from '@/components/hrm';
import { LEAVE_STATE_LABEL, LEAVE_STATE_TONE } from './leaveLabels';

export const LeaveStatusPill = ({ state }: { state: string }) => (
  <HrmStatusPill label={LEAVE_STATE_LABEL[state] ?? ''} tone={LEAVE_STATE_TONE[state]} />
);

export const UrgentPill = () => <HrmStatusPill label="Nghỉ gấp" tone="danger" icon="alarm" />;
