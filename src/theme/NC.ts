import { PT } from './PT';

const { bg, primary, secondary, domain, status } = PT.color;

const approved = { fg: '#1B7A46', bg: '#E3F6EA' };
const pending = { fg: '#9A5A00', bg: '#FFF4E5' };
const rejected = { fg: '#B3261E', bg: '#FDE4E1' };

/** The colours of the store-task kit: those of the design kit, with calmer ones for states and texts. */
export const NC = {
  bg: { ...bg, neutral: '#FFFFFF' },
  divider: '#EEEEEE',
  primary: { ...primary, main: '#F9660C', dark: '#C2500A', light: '#FDBA8C', lighter: '#FFF4EC' },
  secondary,
  info: { main: '#1A56B0', dark: '#123F82', light: '#9DBDEB', lighter: '#E6F0FF' },
  success: { main: approved.fg, dark: '#145C35', light: '#8FD3AC', lighter: approved.bg },
  warning: { main: pending.fg, dark: '#7A4B00', light: '#FFD591', lighter: pending.bg },
  error: { main: rejected.fg, dark: '#8C1D18', light: '#F3C5C0', lighter: rejected.bg, contrast: '#FFFFFF' },
  grey: { g200: '#F2F2F4', g300: '#E6E6E6', g400: '#C4C4C8', g500: '#8A8A8F', g600: '#6B6B70', g700: '#444448' },
  text: { primary: '#1D1D1F', secondary: '#55555A', disabled: '#C4C4C8' },
  domain,
  status: {
    ...status,
    pending: pending.fg,
    pendingBg: pending.bg,
    approved: approved.fg,
    approvedBg: approved.bg,
    completed: approved.fg,
    completedBg: approved.bg,
    working: approved.fg,
    workingBg: approved.bg,
    rejected: rejected.fg,
    rejectedBg: rejected.bg,
    late: rejected.fg,
    lateBg: rejected.bg,
  },
} as const;

/** The frame around a store task's cards, tiles and fields. */
export const VASK_BOX = {
  borderWidth: 1,
  borderColor: NC.grey.g300,
  borderRadius: 12,
  backgroundColor: NC.bg.paper,
} as const;

/** The count badges on chips. */
export const VASK_BADGE_RED = '#FF3B30';
