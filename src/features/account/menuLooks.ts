/*
 * Pairs an icon with the background and icon colours of a menu row. The results are spread into
 * row data, so the menus share three looks and pass only the icon.
 */
import { accents } from '@/theme/accents';
import { R } from '@/theme/R';
import type { MenuRowProps } from './MenuRow';

export type MenuLook = Pick<MenuRowProps, 'icon' | 'iconBg' | 'iconHex'>;
type Icon = MenuLook['icon'];

export const orange = (icon: Icon): MenuLook => ({ icon, iconBg: accents.menuOrange, iconHex: R.colors.primaryStrong });
export const teal = (icon: Icon): MenuLook => ({ icon, iconBg: accents.menuTeal, iconHex: accents.menuTealStrong });
export const grey = (icon: Icon): MenuLook => ({
  icon,
  iconBg: R.colors.slate100,
  iconHex: R.colors.slate600,
});
