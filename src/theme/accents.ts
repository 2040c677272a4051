/** Colours of single things. Those that several screens share stand in `R.colors` or the HRM palette. */
export const accents = {
  startGradient: ['#FF9351', '#FD6000'],
  flashSaleGradient: ['#F59E0B', '#DC2626'],
  menuOrange: '#FFF0E6',
  menuTeal: '#E0F5F6',
  menuTealStrong: '#007A84',
  chatMuted: '#A8BBCD',
  /** The kitchen's board: a dish with a tick, an order that waits too long, a favourite, a warning across the screen. */
  pickedDish: '#FFF8F3',
  lateOrder: '#FFE4E6',
  star: '#FFD700',
  boardWarning: '#B45309',
  /** What the wide roster marks: today's column, the chosen place. */
  rosterMark: '#FFF3EB',
  /** The home's card of a shift whose time to check in has passed, or who is late for it; and the dot of its state. */
  heroExpired: ['#7A1F1F', '#B91C1C'],
  heroLate: ['#7A3D00', '#D97706'],
  heroDot: { expired: '#EF4444', late: '#F59E0B', live: '#34D399' },
  /** Overtime against its limits: one's own bars, and the team's on a dark hero. */
  ownOvertime: { safe: '#00B937', warning: '#FFAB00', danger: '#B71D18' },
  teamOvertime: { safe: 'rgba(255,255,255,0.8)', warning: '#FFAB00', danger: '#FF5630' },
  medals: ['#FFD700', '#C0C0C0', '#CD7F32'],
} as const;
