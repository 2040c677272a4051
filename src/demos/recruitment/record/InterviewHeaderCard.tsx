/*
 * Draws the top card of the interview form from a header view prepared elsewhere. The card keeps
 * no state and formats no dates: texts arrive finished in the header, while values such as badge
 * and whenStrike select the looks. Below the labelled rows come two slots for the caller, an
 * editor and a guide row. A tap leaves the card in two ways: a row marked as a link opens its own
 * value as a meeting link, and the guide row calls the callback it was given.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Avatar } from '@/components/design';
import { HrmIcon, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { RecruitCard } from '@/features/recruitment/kit/RecruitCard';
import { RC } from '@/features/recruitment/kit/recruitLook';
import { RecruitPill } from '@/features/recruitment/kit/RecruitPill';
import { RecruitCapsLabel } from '@/features/recruitment/kit/RecruitSection';
import type { InterviewHeaderView } from '../mockInterviews';
import { openMeetingLink } from '../openMeetingLink';

type Props = {
  header: InterviewHeaderView;
  /**
   * Keys of header rows to leave out because the editor slot already shows them. RecordForm passes
   * ['place'] along with its MeetingEditor, so the place doesn't appear twice. The default is an
   * empty list, which keeps every row.
   */
  hideRowKeys?: readonly string[];
  /** Under the rows. */
  editor?: ReactNode;
  /** Without `onOpen` the job title has no guide. */
  guide?: { onOpen?: () => void };
};

/** Whom the interview is with, when, how and where. */
export function InterviewHeaderCard({ header, hideRowKeys = [], editor, guide }: Props) {
  // With whenStrike the time is greyed and struck through, while the day beneath it is only
  // greyed. The mode column isn't affected.
  const { candidate, position, unit, badge, whenStrike } = header;
  // Only the 'da-huy' badge dims the whole card; for other values the style is false, which React
  // Native ignores. Position and unit are keyed by index because the two texts may be equal and
  // their order is fixed. The double negation before whenSub turns an empty string into false, so
  // no bare string ends up directly inside a View. Rows without a link get neither the link role
  // nor a press handler, so they stay plain text to screen readers too.
  return (
    <View style={badge === 'da-huy' && styles.cancelled}>
      <RecruitCard testID="interview-header">
        <View style={styles.head}>
          <Avatar name={candidate} />
          <View style={hrmLayout.fill}>
            <View style={styles.name}>
              <Text
                accessibilityRole="header"
                weight="bold"
                size={17}
                narrowSize={16}
                color={RC.text.primary}
                style={hrmLayout.fill}
              >
                {candidate}
              </Text>
              {badge && <Badge badge={badge} />}
            </View>
            {[position, unit].map((line, index) => (
              <Text key={index} size={13} narrowSize={12} color={RC.grey.g600} numberOfLines={1}>
                {line}
              </Text>
            ))}
          </View>
        </View>
        <View style={styles.facts}>
          <View style={styles.when}>
            <RecruitCapsLabel tight>Giờ gặp</RecruitCapsLabel>
            <Text
              weight="bold"
              size={15}
              narrowSize={14}
              color={whenStrike ? RC.grey.g600 : RC.text.primary}
              style={whenStrike && styles.struck}
            >
              {header.when}
            </Text>
            <Text size={13} narrowSize={12} color={whenStrike ? RC.grey.g500 : RC.grey.g700}>
              {header.whenDay}
            </Text>
            {!!header.whenSub && (
              <Text size={12} narrowSize={11} color={RC.grey.g600}>
                {header.whenSub}
              </Text>
            )}
          </View>
          <View style={hrmLayout.fill}>
            <RecruitCapsLabel tight>Hình thức</RecruitCapsLabel>
            <Text weight="bold" size={15} narrowSize={14} color={RC.text.primary}>
              {header.mode}
            </Text>
          </View>
        </View>
        {header.rows
          .filter(({ key }) => !hideRowKeys.includes(key))
          .map(({ key, label, value, link }) => (
            <View key={key}>
              <RecruitCapsLabel tight>{label}</RecruitCapsLabel>
              <Text
                accessibilityRole={link ? 'link' : undefined}
                size={14}
                narrowSize={13}
                color={link ? RC.info.main : RC.text.primary}
                style={link && styles.link}
                onPress={link ? () => openMeetingLink(value) : undefined}
              >
                {value}
              </Text>
            </View>
          ))}
        {editor}
        {guide && <GuideRow {...guide} />}
      </RecruitCard>
    </View>
  );
}

/**
 * Anything other than 'da-huy' falls into the second branch, so a third badge value would need its
 * own case here as well as in the type.
 */
const Badge = ({ badge }: { badge: 'da-huy' | 'khong-hen' }) =>
  badge === 'da-huy' ? (
    <RecruitPill color={RC.grey.g700} background={RC.grey.g200}>
      Đã huỷ
    </RecruitPill>
  ) : (
    <RecruitPill color={RC.domain.swap} background={RC.domain.swapBg}>
      Không hẹn trước
    </RecruitPill>
  );

/**
 * The presence of onOpen decides everything here: with it the row is a bold button with a chevron,
 * without it the row stays visible but disabled and says that this job title has no guide. Leaving
 * out the card's guide prop altogether is a third case, in which the row isn't drawn.
 */
const GuideRow = ({ onOpen }: { onOpen?: () => void }) => (
  <PressableView
    testID="record-guide"
    accessibilityRole="button"
    aria-disabled={!onOpen}
    disabled={!onOpen}
    onPress={onOpen}
    style={[hrmLayout.row, styles.guide, !onOpen && styles.noGuide]}
  >
    <HrmIcon name="book-outline" size={20} color={onOpen ? RC.primary.dark : RC.grey.g500} />
    <Text
      weight={onOpen ? 'bold' : 'regular'}
      size={14}
      narrowSize={13}
      color={onOpen ? RC.primary.dark : RC.grey.g600}
      style={hrmLayout.fill}
    >
      {onOpen ? 'Xem hướng dẫn phỏng vấn' : 'Chưa có hướng dẫn phỏng vấn cho chức danh này'}
    </Text>
    {onOpen && <HrmIcon name="chevron-forward" size={18} color={RC.primary.dark} />}
  </PressableView>
);

/**
 * In GuideRow noGuide comes after guide in the style array, so it replaces just the background and
 * keeps the height, padding and corners.
 */
const styles = StyleSheet.create({
  cancelled: { opacity: 0.85 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  name: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  facts: { flexDirection: 'row', gap: 12, paddingTop: 12, borderTopWidth: 1, borderTopColor: RC.divider },
  when: { flex: 1.6 },
  struck: { textDecorationLine: 'line-through' },
  link: { textDecorationLine: 'underline' },
  guide: { minHeight: 48, paddingHorizontal: 12, borderRadius: 12, backgroundColor: RC.primary.lighter },
  noGuide: { backgroundColor: RC.grey.g200 },
});
