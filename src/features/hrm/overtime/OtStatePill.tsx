import { HrmStatusPill } from '@/components/hrm';
import { OT_STATE_LABEL, OT_STATE_TONE } from './overtimeLabels';

/** `unknown`: the text for a state without a label. */
export const OtStatePill = ({ state, unknown = '' }: { state: string; unknown?: string }) => (
  <HrmStatusPill label={OT_STATE_LABEL[state] ?? unknown} tone={OT_STATE_TONE[state]} />
);
