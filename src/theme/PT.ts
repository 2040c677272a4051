/*
 * Defines the base values of the design and derives the shadows from its colours. `NC` builds on
 * the colours here: it takes `secondary` and `domain` unchanged and overrides parts of `bg`,
 * `primary` and `status`, so an edit can show there too. `as const` makes the values readonly
 * literals for the type checker.
 */
import { shadow } from './shadow';

/** The design kit's tokens: colours by role, radii, spacing. */
export const PT = {
  color: {
    bg: { default: '#FFFFFF', neutral: '#F9F9F9', paper: '#FFFFFF' },
    divider: 'rgba(30,72,143,0.16)',
    text: { primary: '#001F3F', secondary: '#1E488F', disabled: '#9EDBF2' },
    primary: { main: '#EC842F', dark: '#B85E1A', light: '#F5A668', lighter: '#FFEFD1', contrast: '#FFFFFF' },
    secondary: { main: '#25C0D9', dark: '#06908F', light: '#75E2E0', lighter: '#D9F5F0' },
    info: { main: '#1E488F', dark: '#0E2E66', light: '#9EDBF2', lighter: '#E0FFFF' },
    success: { main: '#06908F', dark: '#024F4E', light: '#35C8B4', lighter: '#D9F5F0' },
    warning: { main: '#FFAB00', dark: '#B76E00', light: '#FFD666', lighter: '#FFF5CC' },
    error: { main: '#FF5630', dark: '#B71D18', light: '#FFAC82', lighter: '#FFE9D5', contrast: '#FFFFFF' },
    grey: { g200: '#F4F6F8', g300: '#DFE3E8', g400: '#C4CDD5', g500: '#919EAB', g600: '#637381', g700: '#454F5B' },
    domain: {
      attendance: '#EC842F',
      attendanceBg: '#FFEFD1',
      leave: '#7B1FA2',
      leaveBg: '#F3E5F5',
      overtime: '#1E488F',
      overtimeBg: '#E3F2FD',
      swap: '#00A0AC',
      swapBg: '#D9F5F0',
      correction: '#455A64',
      correctionBg: '#ECEFF1',
      profile: '#001F3F',
      profileBg: '#E3F2FD',
    },
    status: {
      pending: '#B76E00',
      pendingBg: '#FFF5CC',
      approved: '#06908F',
      approvedBg: '#D9F5F0',
      completed: '#00B937',
      completedBg: '#E8F5E9',
      working: '#00B937',
      workingBg: '#F0FFF4',
      rejected: '#B71D18',
      rejectedBg: '#FFE9D5',
      late: '#FF5630',
      lateBg: '#FFE9D5',
      dayoff: '#919EAB',
      dayoffBg: '#F4F6F8',
      cancelled: '#919EAB',
      cancelledBg: '#F4F6F8',
      swapPending: '#7B1FA2',
      swapPendingBg: '#F3E5F5',
    },
  },
  radius: { xs: 4, sm: 8, md: 12, lg: 16, xl: 24, full: 9999 },
  spacing: { xs: 4, sm: 8, md: 16, lg: 24, xl: 32 },
  viewport: { width: 393, height: 852 },
} as const;

/**
 * Every shadow but `primary` is made from this text colour, so changing `text.primary` changes
 * those shadows as well.
 */
const navy = PT.color.text.primary;

/**
 * Built once when the module loads, so the users of an entry share one object. The entries `z1`,
 * `z4` and `z8` pass their own number as the second argument; `card`, `primary` and `navy` pass 8
 * like `z8` and differ from it in later arguments.
 */
export const PShadow = {
  z1: shadow(navy, 1, 0.16, 2, 1),
  z4: shadow(navy, 4, 0.16, 8, 3),
  z8: shadow(navy, 8, 0.16, 16, 6),
  card: shadow(navy, 8, 0.1, 14, 4),
  primary: shadow(PT.color.primary.main, 8, 0.32, 12, 6),
  navy: shadow(navy, 8, 0.36, 18, 8),
};

/** A six-digit colour with two hexadecimal digits of opacity. */
export const alpha = (color: string, opacity: string) => color + opacity;
