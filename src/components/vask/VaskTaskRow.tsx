import type { ReactNode } from 'react';
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { NC } from '@/theme/NC';
import { lastInitialsOf } from '@/utils/initials';
import type { VaskTask } from '@/utils/vask/taskRecords';
import { VASK_MARK_LABEL } from '@/utils/vask/taskTexts';
import { isFinishedStatus } from '@/utils/vask/vaskUrgency';
import { CardActions, type VaskCardAction } from './CardActions';
import { SEPARATOR, taskRowContent, type TaskRowOptions, unbroken } from './taskRowContent';
import { VaskCardFrame } from './VaskCardFrame';

type Props = TaskRowOptions & {
  task: VaskTask;
  onPress?: (event: GestureResponderEvent) => void;
  /** Shown at the end of the person's line. */
  note?: string;
  /** Links, shown instead of the task's age. */
  actions?: readonly VaskCardAction[];
  footer?: ReactNode;
  testID?: string;
};

/** A store task as every list shows it. */
export function VaskTaskRow({ task, onPress, note, actions = [], footer, testID, ...options }: Props) {
  // Without `now`, the content depends on the clock, which must be read at every render.
  'use no memo';
  const { pill, meta, name, person, marks, ago } = taskRowContent(task, options);
  return (
    <VaskCardFrame dimmed={isFinishedStatus(task.status)} onPress={onPress} testID={testID}>
      <View style={styles.content}>
        {/* An important task gets a third line: its mark follows the name, and would be cut off with a long one. */}
        <Text weight="bold" size={14} narrowSize={13} color={NC.text.primary} numberOfLines={task.important ? 3 : 2}>
          {task.name}
          {task.important && (
            <>
              {'  '}
              <Text
                testID={testID && `${testID}-important`}
                accessibilityLabel={VASK_MARK_LABEL.important}
                color={NC.status.rejected}
              >
                {unbroken(VASK_MARK_LABEL.important)}
              </Text>
            </>
          )}
        </Text>
        <View style={styles.facts}>
          <Text size={12} narrowSize={11} color={NC.grey.g500} numberOfLines={2} style={styles.meta}>
            {meta}
          </Text>
          {pill && (
            <View style={[styles.pill, { backgroundColor: pill.bg }]}>
              <Text weight="bold" size={11} color={pill.color}>
                {pill.label}
              </Text>
            </View>
          )}
        </View>
        <View style={styles.person}>
          <View style={styles.circle}>
            {name ? (
              <Text weight="bold" size={9} color={NC.grey.g700}>
                {lastInitialsOf(name)}
              </Text>
            ) : (
              <Icon name="solar:users-group-rounded-bold-duotone" size={12} color={NC.grey.g500} />
            )}
          </View>
          {task.handedOver && (
            <View testID={testID && `${testID}-handover`}>
              <Icon name="solar:refresh-circle-bold-duotone" size={13} color={NC.info.main} />
            </View>
          )}
          {/* The note stands last, and must not be cut off. */}
          <Text size={12} color={NC.grey.g600} numberOfLines={note ? undefined : 2} style={hrmLayout.fill}>
            {person}
            {marks.map(({ label, color, isQuiet }, index) => (
              <Text key={label} weight={isQuiet ? 'regular' : 'semibold'} color={color}>
                {(person || index > 0 ? SEPARATOR : '') + unbroken(label)}
              </Text>
            ))}
            {!!note && <Text color={NC.grey.g500}>{(person || marks.length > 0 ? SEPARATOR : '') + note}</Text>}
          </Text>
          {actions.length > 0 ? (
            <CardActions actions={actions} stem={testID} />
          ) : (
            !!ago && (
              <Text size={12} color={NC.grey.g500}>
                {ago}
              </Text>
            )
          )}
        </View>
        {footer}
      </View>
    </VaskCardFrame>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: 4 },
  // In a narrow window, no piece of the text fits beside a long pill: then the pill moves to the next line.
  facts: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  meta: { flexGrow: 1, flexShrink: 1, flexBasis: 144 },
  pill: { marginLeft: 'auto', paddingHorizontal: 8, paddingVertical: 2, borderRadius: 999 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  circle: { ...hrmLayout.center, width: 20, height: 20, borderRadius: 10, backgroundColor: NC.grey.g200 },
});
