/*
 * Draws the heading of a group, with its count behind it if there is one; testing the type instead
 * of the value lets a count of 0 show.
 */
import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

type Props = { title: string; count?: number };

export const RecruitGroupLabel = ({ title, count }: Props) => (
  <Text accessibilityRole="header" weight="bold" size={14} narrowSize={13} color={RC.text.primary}>
    {title}
    {typeof count === 'number' && (
      <Text weight="semibold" size={13} narrowSize={12} color={RC.grey.g500}>
        {`  ${count}`}
      </Text>
    )}
  </Text>
);
