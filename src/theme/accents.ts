/** Colours with a single purpose. Shared colours are in `R.colors` or `hrmPalette`. */
export const accents = {
  startGradient: ['#FF9351', '#FD6000'],
  flashSaleGradient: ['#F59E0B', '#DC2626'],
  menuOrange: '#FFF0E6',
  menuTeal: '#E0F5F6',
  menuTealStrong: '#007A84',
  chatMuted: '#A8BBCD',
  /** On the kitchen's board: a picked dish, an order that has waited too long, a favourite dish, a warning. */
  pickedDish: '#FFF8F3',
  lateOrder: '#FFE4E6',
  star: '#FFD700',
  boardWarning: '#B45309',
  /** Highlights in the wide roster: today's column, the chosen place. */
  rosterMark: '#FFF3EB',
  /** The home's shift card when the check-in time is over or the person is late, and the dot for its state. */
  heroExpired: ['#7A1F1F', '#B91C1C'],
  heroLate: ['#7A3D00', '#D97706'],
  heroDot: { expired: '#EF4444', late: '#F59E0B', live: '#34D399' },
  /** How close overtime is to its limit: a person's own bars, and the team's on a dark card. */
  ownOvertime: { safe: '#00B937', warning: '#FFAB00', danger: '#B71D18' },
  teamOvertime: { safe: 'rgba(255,255,255,0.8)', warning: '#FFAB00', danger: '#FF5630' },
  medals: ['#FFD700', '#C0C0C0', '#CD7F32'],
} as const;
