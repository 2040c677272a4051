/*
 * Draws one approval session as a pressable card: kind and status on top, then the submitter, then
 * a wrapping line of facts, then a hint that it opens. It keeps no state and leaves the press to
 * its parent. The icon and its colours follow from the request's type code, while the title
 * prefers the name sent by the service, so an unfamiliar code still gets a neutral icon and a
 * readable title.
 */
import { type GestureResponderEvent, StyleSheet, View } from 'react-native';
import { HrmIcon, HrmIconChip, type HrmIconName, HrmStatusPill, PressableView, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmTone, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../../employees/EmployeeStatusPill';
import { SESSION_STATUS_LABEL, SESSION_STATUS_TONE } from '../approvalLabels';
import type { ApprovalSessionRow } from '../approvalsApi';
import { requestTypeTitle, requestTypeVisual } from '../requestTypes';

type Props = { request: ApprovalSessionRow; onPress: (event?: GestureResponderEvent) => void };

/**
 * Optional parts are guarded with `!!` because React Native fails on a bare string outside `Text`,
 * and `''` or `0` left of `&&` would be rendered itself. The submitter row appears as soon as one
 * of name, code or status is present. The step is shown during `processing` alone: a session at
 * step 2 with one escalation reads “Bước 2” and “Đã chuyển cấp 1”, and once it is approved the
 * step goes, even if `currentStepOrder` is still set.
 */
export function RequestCard({ request, onPress }: Props) {
  const { status, submitterName, submitterCode, submitterStatus, finalizedAt } = request;
  const { icon, iconColor, chipBg } = requestTypeVisual(request.requestTypeCode);
  // A missing or null count is taken as 0, which hides the escalation fact.
  const escalations = request.escalationCount ?? 0;
  return (
    <PressableView
      testID={`MyRequests#row-${request.id}`}
      style={[hrmLayout.card, styles.card]}
      pressedStyle={hrmLayout.pressedRow}
      onPress={onPress}
    >
      <View style={styles.head}>
        <HrmIconChip icon={icon} color={iconColor} background={chipBg} size={40} />
        <View style={hrmLayout.fill}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {requestTypeTitle(request)}
          </Text>
          <Text size={13} narrowSize={12} color="on-surface-variant" numberOfLines={1}>
            Nội dung đơn đang cập nhật
          </Text>
        </View>
        <HrmStatusPill label={SESSION_STATUS_LABEL[status] ?? ''} tone={SESSION_STATUS_TONE[status]} />
      </View>
      {!!(submitterName || submitterCode || submitterStatus) && (
        <View style={hrmLayout.row}>
          {!!submitterName && (
            <Text size={12} numberOfLines={1} style={hrmLayout.shrink}>
              {submitterName}
            </Text>
          )}
          {!!submitterCode && (
            <Text size={12} color="on-surface-variant">
              {submitterCode}
            </Text>
          )}
          <EmployeeStatusPill status={submitterStatus} />
        </View>
      )}
      <View style={styles.facts}>
        <Fact icon="calendar-outline" text={`Gửi ${formatVnDateTime(request.createdAt)}`} />
        {status === 'processing' && !!request.currentStepOrder && (
          <Fact icon="layers-outline" tone="info" text={`Bước ${request.currentStepOrder}`} />
        )}
        {escalations > 0 && (
          <Fact icon="arrow-up-circle-outline" tone="warning" text={`Đã chuyển cấp ${escalations}`} />
        )}
        {!!finalizedAt && (
          <Fact icon="checkmark-circle-outline" tone="success" text={`Hoàn tất ${formatVnDateTime(finalizedAt)}`} />
        )}
      </View>
      <View style={[hrmLayout.row, styles.foot]}>
        <Text weight="medium" size={13} color="primary">
          Xem chi tiết
        </Text>
        <HrmIcon name="chevron-forward" size={15} color="primary" />
      </View>
    </PressableView>
  );
}

/**
 * Without a `tone` the icon takes the neutral tone's colour but the text takes
 * `on-surface-variant`, the card's secondary text colour. With a tone, both colours come from the
 * tone tables.
 */
const Fact = ({ icon, tone, text }: { icon: HrmIconName; tone?: HrmTone; text: string }) => (
  <View style={styles.fact}>
    <HrmIcon name={icon} size={13} color={TONE_ICON_COLOR[tone ?? 'neutral']} />
    <Text size={12} color={tone ? TONE_TEXT[tone] : 'on-surface-variant'}>
      {text}
    </Text>
  </View>
);

/**
 * `facts` wraps because up to four facts can share the row: sent, step, escalations and finished.
 * The column gap parts neighbours, and the smaller row gap parts wrapped lines.
 */
const styles = StyleSheet.create({
  card: { gap: 8, padding: 14 },
  head: { flexDirection: 'row', alignItems: 'flex-start', gap: 10 },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: 12, rowGap: 4 },
  fact: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  foot: { justifyContent: 'flex-end', gap: 2 },
});
