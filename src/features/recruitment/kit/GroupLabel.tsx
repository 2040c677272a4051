import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

/** Over a group of a filter's choices. */
export const GroupLabel = ({ children }: { children: string }) => (
  <Text weight="bold" size={12} color={RC.grey.g600}>
    {children}
  </Text>
);
