/** The colour roles of the HRM kit. Texts keep a contrast of at least 4.5 on the surfaces they stand on. */
export const hrmPalette = {
  surface: '#F8FAFA',
  'surface-container-lowest': '#FFFFFF',
  'surface-container-low': '#F2F4F4',
  'surface-container': '#ECEEEE',
  'surface-container-high': '#E6E8E9',
  'surface-container-highest': '#E0E3E3',
  'surface-variant': '#DBE4E6',
  'on-surface': '#191C1D',
  'on-surface-variant': '#3F484A',
  outline: '#5F6A6B',
  'outline-variant': '#BEC8C9',
  primary: '#C2410C',
  'on-primary': '#FFFFFF',
  'primary-container': '#FFEDE5',
  'on-primary-container': '#5B1A00',
  tertiary: '#7A2AA6',
  'tertiary-container': '#F5E6FB',
  success: '#008539',
  'success-container': '#DDF5E5',
  'success-strong': '#067A33',
  'warning-amber': '#F59E0B',
  'warning-container': '#FEF0CF',
  'warning-amber-strong': '#92400E',
  error: '#E0001D',
  'error-container': '#FFE3E3',
  'error-strong': '#B00016',
  info: '#007E88',
  'info-container': '#D9F3F5',
  'info-strong': '#005F66',
} as const;

export type HrmColorRole = keyof typeof hrmPalette;

/** The colour of a role; any other colour is returned unchanged. */
export const hrmColor = (color: HrmColorRole | (string & {})): string =>
  Object.hasOwn(hrmPalette, color) ? hrmPalette[color as HrmColorRole] : color;
