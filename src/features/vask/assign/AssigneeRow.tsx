/*
 * Draws one person as a pressable row with name, subtitle and, if needed, a warning about the job
 * title. It keeps no state: the caller decides whether the row is selected and what a tap does.
 * The row's styles are exported for rows that should look the same without showing a person.
 */
import { StyleSheet, View } from 'react-native';
import { Avatar, Icon } from '@/components/design';
import { HrmStatusPill, PressableView } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { VaskEligibleAssignee } from '@/utils/vask/operationRecords';
import { assigneeSubtitle } from './assigneeRules';

type Props = {
  option: VaskEligibleAssignee;
  /** Their job title isn't one that the task asks for. */
  mismatch?: boolean;
  selected?: boolean;
  /**
   * Without a value, a selected row gets the check mark and any other row none. The assign page
   * passes 'chevron' for its selected person, because a tap there opens the picker again.
   */
  mark?: 'check' | 'chevron';
  onPress: () => void;
};

/** A person who may do a task. */
export const AssigneeRow = ({
  option,
  mismatch = false,
  selected = false,
  mark = selected ? 'check' : undefined,
  onPress,
}: Props) => (
  <PressableView
    testID={`AssigneeRow#${option.id}`}
    aria-selected={selected}
    onPress={onPress}
    style={[assigneeStyles.row, selected && assigneeStyles.selected]}
    pressedStyle={assigneeStyles.pressed}
  >
    <Avatar size="sm" name={option.fullName} />
    <View style={styles.texts}>
      <Text weight="bold" size={14} color={NC.text.primary} numberOfLines={2}>
        {option.fullName}
      </Text>
      <Text size={12} color={NC.text.secondary} numberOfLines={1}>
        {assigneeSubtitle(option)}
      </Text>
      {mismatch && <HrmStatusPill tone="warning" label="Lệch chức danh" />}
    </View>
    {mark === 'check' && <Icon name="solar:check-circle-bold-duotone" size={20} color={NC.primary.main} />}
    {mark === 'chevron' && <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={NC.grey.g500} />}
  </PressableView>
);

/**
 * Also used by the "nobody" row of the event sheet, so a change here alters both.
 */
export const assigneeStyles = StyleSheet.create({
  row: {
    minHeight: 56,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
  selected: { borderColor: NC.primary.main, backgroundColor: NC.primary.lighter },
  pressed: { opacity: 0.8 },
});
/**
 * A column stretches its children by default; `flex-start` keeps the warning pill as narrow as its
 * label.
 */
const styles = StyleSheet.create({ texts: { ...hrmLayout.fill, gap: 2, alignItems: 'flex-start' } });
