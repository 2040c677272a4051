/*
 * Offers the ways to create a task as a column of cards. The first two only report the chosen way
 * through onChoose, and the parent then swaps this chooser for the form. The event card works
 * differently: it leaves for another route and never calls onChoose, so CreationWay has no value
 * for it. The cards share one component, whose flags change the look and not the behaviour.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { PATH } from '@/utils/routePaths';
import { useHasOpsRole } from '../..';
import { OC, OPS_BOX, OpsBody, OpsHint, ORIGIN_CFG } from '../../components';
import { goOps } from '../../opsNavigation';
import type { CreationWay } from './useTaskForm';

/** Asks how to create a task outside the schedule: from a template, by hand, or as part of an event. */
export function WayChooser({ onChoose }: { onChoose: (way: CreationWay) => void }) {
  // The event screen asks for this same role before it shows its form. Keep the two checks equal,
  // or the card would lead people to a refusal.
  const mayStartEvents = useHasOpsRole('khoi-tao-bo');
  // The event card takes its icon and colours from the shared origin settings, so a change there
  // reaches this card too.
  const event = ORIGIN_CFG['su-kien'];
  return (
    <OpsBody>
      <View style={styles.cards}>
        <Way
          isMain
          testID="laneTemplate"
          icon="solar:document-text-bold-duotone"
          title="Chạy theo khuôn có sẵn"
          text="Tình huống có khuôn chuẩn thì dùng khuôn chuẩn — đầu việc, hướng dẫn, điều kiện đạt, bộ bằng chứng y nguyên."
          onPress={() => onChoose('khuon')}
        />
        <Way
          testID="laneCustom"
          icon="solar:pen-new-round-bold-duotone"
          title="Tự soạn việc mới"
          text="Chỉ khi không có công việc mẫu nào khớp"
          onPress={() => onChoose('tu-soan')}
        />
        {mayStartEvents && (
          <Way
            leadsOn
            testID="laneBundle"
            icon={event.icon}
            color={event.hex}
            background={event.bg}
            title="Khởi tạo bộ cho sự kiện"
            text="Tiệc ngoài, chuẩn bị tiệc lớn — một thao tác sinh trọn các công việc của bộ"
            onPress={() => goOps(PATH.OPS_TASKS.EVENT_BUNDLE)}
          />
        )}
      </View>
    </OpsBody>
  );
}

type WayProps = {
  /**
   * Only the last part of the ID. The card puts "CreateTaskScreen#" in front, so "laneCustom"
   * becomes "CreateTaskScreen#laneCustom".
   */
  testID: string;
  icon: string;
  /**
   * Both colours are optional and fall back to the primary palette.
   */
  color?: string;
  background?: string;
  title: string;
  text: string;
  /** The way that most people should choose. */
  isMain?: boolean;
  /** Opens another screen. */
  leadsOn?: boolean;
  /**
   * Decides alone what a tap does. Setting leadsOn only adds the arrow at the right edge.
   */
  onPress: () => void;
};

/**
 * On the main card the icon's tile uses the paper colour and ignores the background prop. The card
 * itself is filled with the light primary colour, which is also the default tile colour, so the
 * tile would otherwise vanish into it.
 */
const Way = ({
  testID,
  icon,
  color = OC.primary.dark,
  background = OC.primary.lighter,
  title,
  text,
  isMain = false,
  leadsOn = false,
  onPress,
}: WayProps) => (
  <Pressable
    testID={`CreateTaskScreen#${testID}`}
    accessibilityRole="button"
    onPress={onPress}
    style={({ pressed }) => [styles.card, isMain && styles.main, pressed && hrmLayout.pressed]}
  >
    <View style={[styles.icon, { backgroundColor: isMain ? OC.bg.paper : background }]}>
      <Icon name={icon} size={24} color={color} />
    </View>
    <View style={hrmLayout.fill}>
      <Text weight="bold" size={isMain ? 16 : 15} color={OC.text.primary}>
        {title}
      </Text>
      <OpsHint>{text}</OpsHint>
    </View>
    {leadsOn && <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={OC.grey.g500} />}
  </Pressable>
);

/**
 * In the main card, paddingVertical 20 takes precedence over the padding of 14, so the card grows
 * taller while its sides stay at 14. It must come after "card" in the style array for its border
 * and background colours to win.
 */
const styles = StyleSheet.create({
  cards: { gap: 12, paddingHorizontal: 16 },
  card: { ...OPS_BOX, flexDirection: 'row', alignItems: 'center', gap: 12, padding: 14, borderRadius: 16 },
  main: { paddingVertical: 20, borderColor: OC.primary.main, backgroundColor: OC.primary.lighter },
  icon: { width: 44, height: 44, alignItems: 'center', justifyContent: 'center', borderRadius: 12 },
});
