/*
 * Stacks the role titles from the left, or draws nothing for an empty list, so the caller's style
 * takes no space then.
 */
import { View, type ViewProps } from 'react-native';
import type { ProfileRole } from '@/services/apis/userProfile';
import RoleItem from './RoleItem';

export default function RoleList({ roleList, style }: { roleList: ProfileRole[]; style?: ViewProps['style'] }) {
  if (!roleList.length) return null;
  return (
    <View style={[{ alignItems: 'flex-start' }, style]}>
      {roleList.map(({ id, title }) => (
        <RoleItem key={id} role={title} />
      ))}
    </View>
  );
}
