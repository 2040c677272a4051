import { PT } from '@/theme/PT';

const { domain } = PT.color;

/** The kinds of request. */
export const DOMAINS = {
  leave: { label: 'Nghỉ phép', hex: domain.leave, bg: domain.leaveBg, icon: 'solar:sun-fog-bold-duotone' },
  ot: { label: 'Tăng ca', hex: domain.overtime, bg: domain.overtimeBg, icon: 'solar:clock-square-bold-duotone' },
  swap: { label: 'Đổi ca', hex: domain.swap, bg: domain.swapBg, icon: 'solar:refresh-circle-bold-duotone' },
  correction: { label: 'Chỉnh công', hex: domain.correction, bg: domain.correctionBg, icon: 'solar:pen-bold-duotone' },
} as const;

export type Domain = keyof typeof DOMAINS;

/** Colours for what concerns the employee's profile rather than a request. */
export const PROFILE_TONE = { hex: domain.profile, bg: '#DDE6EF' };
