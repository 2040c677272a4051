import { R } from '@/theme/R';
import type { MenuRowProps } from './MenuRow';

export type MenuLook = Pick<MenuRowProps, 'icon' | 'iconBg' | 'iconHex'>;
type Icon = MenuLook['icon'];

export const orange = (icon: Icon): MenuLook => ({ icon, iconBg: '#FFF0E6', iconHex: R.colors.primaryStrong });
export const teal = (icon: Icon): MenuLook => ({ icon, iconBg: '#E0F5F6', iconHex: '#007A84' });
export const grey = (icon: Icon): MenuLook => ({
  icon,
  iconBg: R.colors.slate100,
  iconHex: R.colors.slate600,
});
