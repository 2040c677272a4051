import { HrmStatusPill } from '@/components/hrm';
import type { HrmTone } from '@/theme/hrmTones';
import type { VaskShiftSession } from '@/utils/vask/operationRecords';
import { useNowSelector } from '@/hooks/useNow';
import { sessionTiming, type SessionTiming } from './ledgerView';

const LOOK: Record<SessionTiming, { label: string; tone: HrmTone }> = {
  ended: { label: 'Đã kết thúc', tone: 'neutral' },
  coming: { label: 'Sắp tới', tone: 'info' },
  running: { label: 'Đang diễn ra', tone: 'success' },
};

/** Whether a shift session is over, in progress or to come. Updates itself with the clock. */
export const SessionPill = ({ session }: { session: VaskShiftSession }) => (
  <HrmStatusPill dot {...LOOK[useNowSelector((now) => sessionTiming(session, now))]} />
);
