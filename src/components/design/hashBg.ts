import { PT } from '@/theme/PT';

const { primary, secondary, info, success } = PT.color;
const COLORS = [primary.main, secondary.main, info.main, success.main] as const;

/** The avatar colour of a name, always the same one. */
export function hashBg(name: string) {
  let hash = 0;
  // Only the shifted part wraps at 32 bits; the sum doesn't.
  for (const character of name) hash = character.charCodeAt(0) + (hash << 5) - hash;
  return COLORS[Math.abs(hash) % COLORS.length] ?? primary.main;
}
