import { NC, TONE_COLOR } from '@/components/vask';
import type { PlanChip, PlanDayBadge } from './planRules';

/** The colour of tasks that have already been created. */
export const PLAN_REAL_GREEN = '#1B7A46';

export const BADGE_LOOK: Readonly<Record<PlanDayBadge['tone'], { fg: string; bg: string }>> = {
  ok: { fg: PLAN_REAL_GREEN, bg: '#E3F1E9' },
  red: TONE_COLOR.error,
  grey: TONE_COLOR.neutral,
};

/** The colours of the chip with an item's state. */
export const CHIP_LOOK: Readonly<Record<PlanChip['tone'], { fg: string; bg: string }>> = {
  ...TONE_COLOR,
  forecast: { fg: NC.grey.g600, bg: NC.bg.paper },
};
