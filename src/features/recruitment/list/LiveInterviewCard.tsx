/*
 * Draws one interview as a card that can be pressed: the candidate, the job title, the times with
 * the format, and pills for the state. The caller supplies both the bucket and the current time,
 * so the card neither works out the state nor reads the clock. The bucket alone decides the
 * colours, taken from STATUS_VIS.
 */
import { type GestureResponderEvent, Pressable, StyleSheet, View } from 'react-native';
import { Avatar, PShadow } from '@/components/design';
import { Text } from '@/components/hrm';
import { joinWithDots } from '@/utils/joinWithDots';
import { fullNameOf } from '../interviewNotes';
import { hhmm, relativeText } from '../interviewTimes';
import { RC, STATUS_VIS } from '../kit/recruitLook';
import { RecruitPill } from '../kit/RecruitPill';
import { FORMAT_LABEL, LIVE_BUCKET_LABEL, type LiveBucket } from '../liveInterviews';
import type { Interview } from '../recruitmentApi';

/**
 * The relative time is computed from nowIso, so it only moves on when the caller passes a newer
 * value.
 */
type Props = {
  iv: Interview;
  bucket: LiveBucket;
  nowIso: string;
  onPress: (event: GestureResponderEvent) => void;
};

/**
 * The candidate and the job title are read with care because they can be missing. Without a job
 * title, its line of text is drawn empty.
 */
export function LiveInterviewCard({ iv, bucket, nowIso, onPress }: Props) {
  // The bar colours the left border; fg and bg colour the pill. For "khong-den" these are
  // primary.main, primary.dark and primary.lighter.
  const { bar, fg, bg } = STATUS_VIS[bucket];
  // A cancelled interview stays pressable. It is only dimmed to an opacity of 0.85, with its times
  // in grey.
  const isCancelled = bucket === 'da-huy';
  return (
    <Pressable
      testID={`recruit-interview-${iv.id}`}
      accessibilityRole="button"
      onPress={onPress}
      style={[styles.card, { borderLeftColor: bar }, isCancelled && styles.cancelled]}
    >
      <Avatar name={iv.candidate?.fullName} />
      <View style={styles.texts}>
        <View style={styles.head}>
          <Text weight="bold" size={15} narrowSize={14} color={RC.text.primary} style={styles.fill}>
            {fullNameOf(iv.candidate)}
          </Text>
          <Text size={12} color={RC.grey.g600}>
            {relativeText(iv.startAt, nowIso)}
          </Text>
        </View>
        <Text size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={1}>
          {iv.jobTitle?.name}
        </Text>
        <Text size={13} narrowSize={12} color={isCancelled ? RC.grey.g500 : RC.text.primary}>
          {joinWithDots(`${hhmm(iv.startAt)}–${hhmm(iv.endAt)}`, FORMAT_LABEL[iv.format])}
        </Text>
        <View style={styles.chips}>
          <RecruitPill color={fg} background={bg}>
            {LIVE_BUCKET_LABEL[bucket]}
          </RecruitPill>
          {iv.walkIn && (
            <RecruitPill color={RC.secondary.dark} background={RC.secondary.lighter}>
              Không hẹn trước
            </RecruitPill>
          )}
        </View>
      </View>
    </Pressable>
  );
}

/**
 * The name has flex 1 and no limit on lines, so a long one wraps while the relative time stays at
 * the right. The card sets the width of the left border here, but its colour depends on the bucket
 * and is added in the component.
 */
const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    gap: 10,
    marginHorizontal: 16,
    marginBottom: 8,
    padding: 12,
    borderLeftWidth: 3,
    borderRadius: 12,
    backgroundColor: RC.bg.paper,
    ...PShadow.z1,
  },
  cancelled: { opacity: 0.85 },
  texts: { flex: 1, gap: 2 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  fill: { flex: 1 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 6, marginTop: 4 },
});
