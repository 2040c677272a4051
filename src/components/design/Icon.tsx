/*
 * Draws a named icon from one of two icon fonts. resolveGlyph translates the app's name into a
 * glyph, whose prefix chooses the font. The icon is hidden from screen readers, so whatever
 * surrounds it has to carry the meaning.
 */
import Ionicons from '@expo/vector-icons/Ionicons';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';
import type { ComponentProps } from 'react';
import { resolveGlyph } from './glyphs';
import { PT } from '@/theme/PT';

type Ionicon = ComponentProps<typeof Ionicons>['name'];
type CommunityIcon = ComponentProps<typeof MaterialCommunityIcons>['name'];

type Props = {
  /** "solar:…-bold-duotone" or a Lucide name. */
  name?: string;
  size?: number;
  color?: string;
};

export function Icon({ name, size = 20, color = PT.color.text.primary }: Props) {
  if (!name) return null;
  // 'solar:baby-bold-duotone' becomes 'mci:baby-carriage', and slice(4) leaves 'baby-carriage' for
  // MaterialCommunityIcons. A glyph without the prefix goes to Ionicons as it is. The casts switch
  // off the compiler's check of glyph names.
  const glyph = resolveGlyph(name);
  return glyph.startsWith('mci:') ? (
    <MaterialCommunityIcons aria-hidden name={glyph.slice(4) as CommunityIcon} size={size} color={color} />
  ) : (
    <Ionicons aria-hidden name={glyph as Ionicon} size={size} color={color} />
  );
}
