/*
 * Lays out a person as an avatar made from the name, the name above a detail line, and whatever
 * the caller puts at the end.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Avatar } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OC, OPS_TEXT } from './opsLooks';

/**
 * `right` comes after the texts; without it the row simply ends there. Nothing here handles a tap,
 * so choosing is up to the caller.
 */
type Props = { name: string; detail: string; right?: ReactNode };

/** A person to choose; `detail` is their job title and what else matters. */
export const OpsPersonRow = ({ name, detail, right }: Props) => (
  <View style={hrmLayout.row}>
    <Avatar size="sm" name={name} />
    <View style={hrmLayout.fill}>
      <Text weight="semibold" {...OPS_TEXT.title} color={OC.text.primary}>
        {name}
      </Text>
      <Text {...OPS_TEXT.small} color={OC.grey.g600}>
        {detail}
      </Text>
    </View>
    {right}
  </View>
);
