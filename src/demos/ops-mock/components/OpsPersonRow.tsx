import { View } from 'react-native';
import { Avatar, Label } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { OpsPerson } from '..';
import { OC, OPS_TEXT } from './opsLooks';

type Props = {
  person: OpsPerson;
  /** The job title that the task asks for. A person with another title gets a warning. */
  roleTitle?: string;
};

/** A person to choose. */
export const OpsPersonRow = ({ person: { name, title, inShift }, roleTitle = title }: Props) => (
  <View style={hrmLayout.row}>
    <Avatar name={name} />
    <View style={hrmLayout.fill}>
      <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} numberOfLines={1}>
        {name}
      </Text>
      <Text {...OPS_TEXT.small} color={OC.grey.g600}>
        {`${title} · ${inShift ? 'trong ca' : 'ngoài ca'}`}
      </Text>
      {title !== roleTitle && <Label color="warning">Lệch chức danh</Label>}
    </View>
  </View>
);
