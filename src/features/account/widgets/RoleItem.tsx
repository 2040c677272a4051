/*
 * Draws one role title as small text in the primary colour.
 */
import { CText } from '@/components/CText';
import { R } from '@/theme/R';

export default function RoleItem({ role }: { role: string }) {
  return (
    <CText size="small" color={R.colors.primary}>
      {role}
    </CText>
  );
}
