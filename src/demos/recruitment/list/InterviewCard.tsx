/*
 * Draws one interview as a card, with the person, the time and place, and a pill for its state.
 * The texts and the state come ready from `cardView`, and this component adds only the icons,
 * colours and layout. If `cardView` returns an action, a strip with that label appears below the
 * body. Body and strip are separate pressables that call the same `onPress`, so the parent alone
 * decides where a tap leads.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Avatar, Icon, PShadow } from '@/components/design';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RC, STATUS_VIS } from '@/features/recruitment/kit/recruitLook';
import { RecruitPill } from '@/features/recruitment/kit/RecruitPill';
import type { MockInterview, RecruitMockData } from '../demoModel';
import { cardView, type CardView } from './cardView';

const { domain } = RC;
/**
 * Keyed by the mode type of `CardView`, so a new mode fails type checking until it has an entry
 * here. `ink` colours the icon and the time, `tint` the tile behind the icon.
 */
const MODES: Record<CardView['mode'], { icon: string; ink: string; tint: string }> = {
  'khong-hen': { icon: 'solar:shop-bold-duotone', ink: domain.swap, tint: domain.swapBg },
  'truc-tuyen': { icon: 'solar:videocamera-record-bold-duotone', ink: domain.overtime, tint: domain.overtimeBg },
  'truc-tiep': { icon: 'solar:calendar-bold-duotone', ink: domain.attendance, tint: domain.attendanceBg },
};

/**
 * `meId` matters because the bucket, the pill and the action are worked out for this person. The
 * same interview can look different to someone else.
 */
type Props = { data: RecruitMockData; iv: MockInterview; meId: string; onPress: () => void };

/** One interview in the demo's list. A tap anywhere on it opens the record screen. */
export function InterviewCard({ data, iv, meId, onPress }: Props) {
  // `view` keeps the plain display texts. `action` does double duty: its presence adds the strip
  // and the coloured left border, and its wording picks the icon. The icon for a new record
  // depends on the exact text 'Ghi kết quả', so a change of that label in `cardView` has to be
  // made here too.
  const { bucket, mode, mark, action, ...view } = cardView(data, iv, meId);
  const { icon, ink, tint } = MODES[mode];
  // A cancelled interview stays in the list and can still be pressed. The whole card is dimmed,
  // and the time turns grey and is struck through.
  const isCancelled = bucket === 'da-huy';
  return (
    <View style={[styles.card, !!action && styles.waiting, isCancelled && styles.cancelled]}>
      <Pressable testID={`recruit-interview-${iv.id}`} accessibilityRole="button" onPress={onPress} style={styles.body}>
        <Avatar name={view.candidate} />
        <View style={styles.texts}>
          <View style={styles.head}>
            <Text weight="bold" size={15} narrowSize={14} color={RC.text.primary} numberOfLines={2} style={styles.fill}>
              {view.candidate}
            </Text>
            <Text size={12} color={RC.grey.g600}>
              {view.relative}
            </Text>
          </View>
          <Text size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={1}>
            {view.subtitle}
          </Text>
          <View style={styles.meeting}>
            <View style={styles.part}>
              <View style={[styles.tile, { backgroundColor: tint }]}>
                <Icon name={icon} size={13} color={ink} />
              </View>
              <Text
                weight="bold"
                size={13}
                narrowSize={12}
                color={isCancelled ? RC.grey.g500 : ink}
                style={isCancelled && styles.struck}
              >
                {view.time}
              </Text>
              <View style={styles.dot} />
            </View>
            <Text size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={1} style={styles.place}>
              {view.place}
            </Text>
            {view.hasRecording && (
              <View accessible accessibilityRole="image" accessibilityLabel="Có bản ghi âm">
                <HrmIcon name="mic-outline" size={15} color={RC.grey.g600} />
              </View>
            )}
          </View>
          {mark && (
            <View style={hrmLayout.row}>
              <RecruitPill color={STATUS_VIS[mark.status].fg} background={STATUS_VIS[mark.status].bg}>
                {mark.text}
              </RecruitPill>
              {!!mark.tail && (
                <Text size={12} color={RC.grey.g600} numberOfLines={1} style={styles.fill}>
                  {`· ${mark.tail}`}
                </Text>
              )}
            </View>
          )}
        </View>
      </Pressable>
      {!!action && (
        <Pressable
          testID={`recruit-record-${iv.id}`}
          accessibilityRole="button"
          onPress={onPress}
          style={[hrmLayout.row, styles.strip]}
        >
          <Icon
            name={action === 'Ghi kết quả' ? 'solar:pen-new-round-bold-duotone' : 'solar:pen-bold-duotone'}
            size={16}
            color={RC.primary.dark}
          />
          <Text weight="bold" size={14} narrowSize={13} color={RC.primary.dark}>
            {action}
          </Text>
        </Pressable>
      )}
    </View>
  );
}

/**
 * The strip is drawn together with the `waiting` border, which takes 3 from the left side. The
 * inner corner there is therefore 12 - 3 = 9, while the right side has no border and keeps the
 * full 12.
 */
const styles = StyleSheet.create({
  card: { marginHorizontal: 16, borderRadius: 12, backgroundColor: RC.bg.paper, ...PShadow.z1 },
  waiting: { borderLeftWidth: 3, borderLeftColor: RC.warning.main },
  cancelled: { opacity: 0.72 },
  body: { flexDirection: 'row', gap: 10, padding: 12 },
  texts: { flex: 1, gap: 4 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  fill: { flex: 1 },
  // A place that doesn't fit beside the time stands under it.
  meeting: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  place: { flexShrink: 1 },
  tile: { ...hrmLayout.center, width: 22, height: 22, borderRadius: 6 },
  struck: { textDecorationLine: 'line-through' },
  dot: { width: 3, height: 3, borderRadius: 2, backgroundColor: RC.grey.g400 },
  strip: {
    minHeight: 48,
    justifyContent: 'center',
    borderTopWidth: 1,
    borderTopColor: RC.divider,
    borderBottomRightRadius: 12,
    borderBottomLeftRadius: 9,
    backgroundColor: RC.primary.lighter,
  },
});
