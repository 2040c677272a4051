/*
 * Draws the two cards that lead to the walk-in routes, one for a candidate already in the system
 * and one for a newcomer. Both pass through `AllowedCard`, which looks for the interview
 * permission among the person's access codes before it draws the shared `WalkInCard`. `WalkInCard`
 * makes no such check itself, so a caller that uses it directly has to decide who sees it.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { HRM_PERMISSIONS } from '@/utils/permissions';
import { RC } from '../kit/recruitLook';
import { goWalkInCandidate, goWalkInExisting } from '../recruitmentRoutes';
import { useRecruitmentAccessQuery } from '../useRecruitmentAccessQuery';

type Props = { icon: string; title: string; text: string; onPress: () => void; testID: string };

export const WalkInCard = ({ icon, title, text, onPress, testID }: Props) => (
  <Pressable testID={testID} accessibilityRole="button" onPress={onPress} style={styles.card}>
    <View style={styles.tile}>
      <Icon name={icon} size={22} color={RC.primary.main} />
    </View>
    <View style={hrmLayout.texts}>
      <Text weight="bold" size={14} color={RC.text.primary}>
        {title}
      </Text>
      <Text size={13} narrowSize={12} color={RC.grey.g600}>
        {text}
      </Text>
    </View>
    <Icon name="solar:add-circle-bold-duotone" size={22} color={RC.primary.main} />
  </Pressable>
);

/** Shown only to people with the right to hold interviews. */
function AllowedCard(card: Props) {
  const { data } = useRecruitmentAccessQuery();
  // Without data, as while the first answer is on its way, the optional chain gives undefined and
  // no card is drawn. The card therefore appears once the right is known, and doesn't show first
  // and vanish later.
  return data?.codes?.includes(HRM_PERMISSIONS.RECRUITMENT_INTERVIEW) ? <WalkInCard {...card} /> : null;
}

export const WalkInExistingButton = () => (
  <AllowedCard
    testID="walk-in-existing"
    icon="solar:users-group-rounded-bold-duotone"
    title="Ghi buổi gặp không hẹn trước"
    text="Ứng viên đã có trong hệ thống, bạn vừa gặp tại cửa hàng"
    onPress={goWalkInExisting}
  />
);

export const WalkInCandidateButton = () => (
  <AllowedCard
    testID="walk-in-candidate"
    icon="solar:user-plus-bold-duotone"
    title="Ghi ứng viên tự đến"
    text="Người chưa có trong hệ thống — nhân sự sẽ nhận và phụ trách"
    onPress={goWalkInCandidate}
  />
);

/**
 * The place of the spreads matters: in `card` the shadow's keys win over those above them, while
 * in `tile` the explicit values win over `hrmLayout.center`.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    padding: 12,
    borderWidth: 1,
    borderColor: RC.primary.main,
    borderRadius: 14,
    backgroundColor: RC.bg.paper,
    ...PShadow.z1,
  },
  tile: { ...hrmLayout.center, width: 40, height: 40, borderRadius: 10, backgroundColor: RC.primary.lighter },
});
