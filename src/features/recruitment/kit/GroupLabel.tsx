import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

/** The title above a group of choices in a filter. */
export const GroupLabel = ({ children }: { children: string }) => (
  <Text weight="bold" size={12} color={RC.grey.g600}>
    {children}
  </Text>
);
