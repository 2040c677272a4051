import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

/** An error message, shown beside what has failed. */
export const FailureLine = ({ children }: { children: string }) => (
  <Text accessibilityLiveRegion="polite" size={13} narrowSize={12} color={RC.error.dark}>
    {children}
  </Text>
);
