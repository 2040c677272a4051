/*
 * Provides the demo's control panel, a card that folds out to switch the person, the view state
 * and the amount of data. Its choices go into `useRecruitStore`, which the interviews screen reads
 * too, so a choice here takes effect there without any props between them. Only the folding is
 * local state. The screen draws the bar below its body in every view state, and this is the way
 * out of 'dang-tai', whose body offers no button.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { HrmChipGroup, HrmIcon, HrmIconChip, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RecruitCard } from '@/features/recruitment/kit/RecruitCard';
import { RC } from '@/features/recruitment/kit/recruitLook';
import { personName, unitName } from '../mockInterviews';
import { ME_MANAGER_A, ME_MANAGER_B } from '../seed/seedPeople';
import { type DemoViewState, useRecruitStore } from '../useRecruitStore';

/**
 * The values are what the interviews screen branches on: 'dang-tai' draws a skeleton, 'loi' the
 * message with a retry button, and 'rong' the normal screen with its interviews emptied. The chips
 * appear in this order.
 */
const VIEW_STATES: readonly { value: DemoViewState; label: string }[] = [
  { value: 'binh-thuong', label: 'Bình thường' },
  { value: 'dang-tai', label: 'Đang tải' },
  { value: 'loi', label: 'Lỗi tải' },
  { value: 'rong', label: 'Chưa có buổi nào' },
];

/** Chooses who counts as signed in to the demo, and whether the screen pretends to load or to fail. */
export function RecruitDemoBar() {
  // This is the store's full data, so the names and the unit stay visible even when the screen
  // pretends to be empty.
  const { data, meId, viewState, setMe, setViewState, addBulk, resetDemo } = useRecruitStore();
  // Closed at first, and closed again whenever the bar is mounted anew, as the store doesn't keep
  // it.
  const [isOpen, setIsOpen] = useState(false);
  // An id without a matching person passes undefined on to `unitName` instead of throwing here.
  const unit = unitName(data, data.people.find(({ id }) => id === meId)?.unitId);
  return (
    <View style={hrmLayout.inset}>
      <RecruitCard>
        <PressableView
          testID="demo-bar"
          aria-expanded={isOpen}
          onPress={() => setIsOpen(!isOpen)}
          style={[hrmLayout.row, styles.head]}
        >
          <HrmIconChip icon="settings-outline" color={RC.grey.g700} background={RC.grey.g200} />
          <View style={hrmLayout.fill}>
            <Text size={12} color={RC.grey.g600}>
              Thanh demo
            </Text>
            <Text weight="bold" size={14} narrowSize={13} color={RC.text.primary} numberOfLines={1}>
              {`${personName(data, meId)} · ${unit}`}
            </Text>
          </View>
          <HrmIcon name={isOpen ? 'chevron-down' : 'chevron-forward'} size={18} color={RC.grey.g500} />
        </PressableView>
        {isOpen && (
          <>
            <Group title="Người đăng nhập">
              <HrmChipGroup
                testID="demo-me"
                items={[ME_MANAGER_A, ME_MANAGER_B].map((value) => ({ value, label: personName(data, value) }))}
                value={meId}
                onChange={setMe}
              />
            </Group>
            <Group title="Trạng thái màn">
              <HrmChipGroup testID="demo-view" items={VIEW_STATES} value={viewState} onChange={setViewState} />
            </Group>
            <View style={hrmLayout.wrap}>
              <Button testID="demo-bulk" size="sm" variant="soft" color="info" onPress={addBulk}>
                Thêm 30 buổi cũ
              </Button>
              <Button testID="demo-reset" size="sm" variant="soft" color="info" onPress={resetDemo}>
                Gieo lại dữ liệu
              </Button>
            </View>
          </>
        )}
      </RecruitCard>
    </View>
  );
}

/**
 * Ties a heading to the controls below it, so that both chip groups in the open panel look alike.
 */
const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <View>
    <Text weight="semibold" size={13} narrowSize={12} color={RC.grey.g700}>
      {title}
    </Text>
    {children}
  </View>
);

/**
 * The header row is itself the button that folds the panel, so the minimum height keeps it easy to
 * hit.
 */
const styles = StyleSheet.create({ head: { minHeight: 48 } });
