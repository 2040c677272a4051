import { View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OPS_MARK_LABEL } from '..';
import { OC, OPS_TEXT, RED } from './opsLooks';

/** The name of a template or its task, with a flag if the work is important. */
export const OpsFlaggedName = ({ name, important }: { name: string; important: boolean }) => (
  <View style={hrmLayout.row}>
    <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary} style={hrmLayout.shrink}>
      {name}
    </Text>
    {important && (
      <View accessible accessibilityRole="image" accessibilityLabel={OPS_MARK_LABEL.important}>
        <Icon name="solar:flag-bold-duotone" size={15} color={RED.color} />
      </View>
    )}
  </View>
);
