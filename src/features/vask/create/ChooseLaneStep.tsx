/*
 * Shows the first choice when someone creates work outside the schedule: a heading and a column of
 * cards, each of which hands its tap straight to a callback from the parent. It keeps no state, so
 * the parent that passes the callbacks decides what opens next. The card for event sets is drawn
 * only when its callback is given, so leaving that prop out is how a caller hides the option. One
 * card is emphasized to steer people towards templates before they write a task by hand.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { HrmStatusPill, PressableView } from '@/components/hrm';
import { NC, Text, VASK_BOX } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';

type Props = {
  onPickRunNow: () => void;
  onPickAdhoc: () => void;
  /** Undefined if the person may not start event sets. */
  onInitEventSet?: () => void;
};

export const ChooseLaneStep = ({ onPickRunNow, onPickAdhoc, onInitEventSet }: Props) => (
  <ScrollView contentContainerStyle={hrmLayout.form}>
    <View style={styles.head}>
      <Text accessibilityRole="header" weight="bold" size={17} narrowSize={16} color={NC.text.primary}>
        Bạn muốn tạo việc thế nào?
      </Text>
      <Text size={13} color={NC.text.secondary}>
        Việc phát sinh trong ca, ngoài lịch đã ban hành.
      </Text>
    </View>
    <LaneSelectCard
      emphasized
      icon="solar:document-text-bold-duotone"
      title="Chạy theo khuôn có sẵn"
      subtitle="Dùng công việc mẫu chuẩn, có sẵn đầu việc, hướng dẫn và điều kiện đạt."
      onPress={onPickRunNow}
    />
    <LaneSelectCard
      icon="solar:pen-new-round-bold-duotone"
      title="Tự soạn việc mới"
      subtitle="Chỉ khi không có công việc mẫu nào khớp"
      onPress={onPickAdhoc}
    />
    {onInitEventSet && (
      <LaneSelectCard
        icon="solar:star-bold-duotone"
        title="Khởi tạo bộ cho sự kiện"
        subtitle="Tiệc ngoài, chuẩn bị tiệc lớn: sinh đủ các việc của bộ trong một lần."
        onPress={onInitEventSet}
      />
    )}
  </ScrollView>
);

/**
 * `emphasized` only changes the looks: a coloured border, a tinted badge and a pill beside the
 * title. A tap works the same either way.
 */
type CardProps = { icon: string; title: string; subtitle: string; emphasized?: boolean; onPress: () => void };

/**
 * The text column takes the width left between the badge and the arrow, so a long subtitle wraps
 * instead of pushing the arrow off the card.
 */
const LaneSelectCard = ({ icon, title, subtitle, emphasized = false, onPress }: CardProps) => (
  <PressableView onPress={onPress} style={[styles.card, emphasized && styles.emphasized]} pressedStyle={styles.pressed}>
    <View style={[styles.badge, emphasized && styles.brand]}>
      <Icon name={icon} size={22} color={emphasized ? NC.primary.main : NC.grey.g600} />
    </View>
    <View style={styles.texts}>
      <View style={hrmLayout.wrap}>
        <Text weight="bold" size={15} narrowSize={14} color={NC.text.primary}>
          {title}
        </Text>
        {emphasized && <HrmStatusPill tone="brand" label="Nên dùng" />}
      </View>
      <Text size={13} narrowSize={12} color={NC.text.secondary}>
        {subtitle}
      </Text>
    </View>
    <Icon name="solar:alt-arrow-right-bold-duotone" size={18} color={NC.grey.g500} />
  </PressableView>
);

/**
 * Order matters here: the fields after `...VASK_BOX` win over it, and `emphasized` comes after
 * `card` in the style array, so its border wins over one from the box.
 */
const styles = StyleSheet.create({
  head: { gap: 4, paddingHorizontal: 16, paddingBottom: 16 },
  card: {
    ...VASK_BOX,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    marginHorizontal: 16,
    marginBottom: 12,
    padding: 16,
  },
  emphasized: { borderWidth: 1.5, borderColor: NC.primary.main },
  pressed: { opacity: 0.8 },
  badge: { width: 44, height: 44, borderRadius: 22, ...hrmLayout.center, backgroundColor: NC.grey.g200 },
  brand: { backgroundColor: NC.primary.lighter },
  texts: { flex: 1, gap: 4 },
});
