/*
 * Lets a manager pick one subordinate from a bottom sheet. The spread query `state` and the length
 * of `members` go to `HrmScreenState`, which gets the error, empty and skeleton content along with
 * the rows. A tap passes the member's id through `choose` to `onSelect`; the selection itself
 * belongs to the parent and comes back as `selectedId`.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmPickerSkeleton,
  HrmScreenState,
  HrmSecondaryBadge,
  HrmSheet,
  PressableView,
  Text,
  useSheetChoice,
} from '@/components/hrm';
import type { joinQueries } from '@/services/query/joinQueries';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import type { Subordinate } from '../../employees/employeesApi';

type Props = {
  members: readonly Subordinate[];
  /**
   * Comes from the same queries as `members`. It is spread before the texts and `isEmpty`, so a
   * property of the same name in it would be overridden.
   */
  state: ReturnType<typeof joinQueries>;
  /**
   * While undefined, it equals no member's id, so no row is checked.
   */
  selectedId?: string;
  onSelect: (employeeId: string) => void;
  onClose: () => void;
};

/**
 * The dash stands in for a missing or empty job title, so the text is not empty even without a
 * unit. A member with no title in unit "Kho" gives "— · Kho"; one with a title but no unit gives
 * the title without a separator.
 */
export const positionOf = ({ jobTitleName, orgUnit }: Subordinate) =>
  [jobTitleName || '—', orgUnit?.name].filter(Boolean).join(' · ');

export function EmployeePickerSheet({ members, state, selectedId, onSelect, onClose }: Props) {
  const { sheet, choose, onClosed } = useSheetChoice(onClose);
  return (
    <HrmSheet ref={sheet} title="Chọn nhân viên" snapPoint={70} onClose={onClosed}>
      <HrmScreenState
        {...state}
        errorText="Không tải được danh sách nhân viên. Vui lòng thử lại."
        isEmpty={!members.length}
        emptyIcon="people-outline"
        emptyTitle="Chưa có nhân viên cấp dưới"
        emptyHint="Bạn chưa được phân quyền quản lý nhân viên nào."
        skeleton={<HrmPickerSkeleton rows={5} />}
      >
        {members.map((member) => (
          <PressableView
            key={member.id}
            testID={`EmployeePickerSheet#${member.id}`}
            accessibilityRole="radio"
            aria-checked={member.id === selectedId}
            onPress={() => choose(() => onSelect(member.id))}
            style={[styles.row, member.id === selectedId && styles.chosen]}
            pressedStyle={hrmLayout.pressedRow}
          >
            <HrmAvatarInitials name={member.fullName} uri={member.avatarUrl} />
            <View style={hrmLayout.fill}>
              <Text weight="medium" size={15} narrowSize={14} numberOfLines={2}>
                {member.fullName}
              </Text>
              <HrmSecondaryBadge items={member.secondaryAppointments} />
              <Text size={12} color="on-surface-variant">
                {positionOf(member)}
              </Text>
            </View>
            {member.id === selectedId && <HrmIcon name="checkmark-circle" size={22} color="primary" />}
          </PressableView>
        ))}
      </HrmScreenState>
    </HrmSheet>
  );
}

const styles = StyleSheet.create({
  row: { ...hrmLayout.row, gap: 12, minHeight: 56, paddingHorizontal: 16, paddingVertical: 10 },
  chosen: { backgroundColor: hrmPalette['primary-container'] },
});
