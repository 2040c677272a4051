/*
 * An error text that Android's screen reader announces without interrupting other speech.
 */
import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

export const FailureLine = ({ children }: { children: string }) => (
  <Text accessibilityLiveRegion="polite" size={13} narrowSize={12} color={RC.error.dark}>
    {children}
  </Text>
);
