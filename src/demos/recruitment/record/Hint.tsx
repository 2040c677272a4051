/*
 * Shows one string as small grey text beneath fields and recordings.
 */
import { Text } from '@/components/hrm';
import { RC } from '@/features/recruitment/kit/recruitLook';

export const Hint = ({ children }: { children: string }) => (
  <Text size={12} color={RC.grey.g600}>
    {children}
  </Text>
);
