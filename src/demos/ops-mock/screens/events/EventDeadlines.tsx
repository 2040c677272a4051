/*
 * Shows one editable deadline for each task of the chosen set, with a preview of the moment it
 * falls on. It holds no state: an edit builds a whole new anchor and hands it to changeAnchor, and
 * the form hook returns that anchor in items on a later render. The mode decides which input
 * appears, a clock time or a number of minutes. The last line of each task joins the description
 * of the anchor with the resolved time.
 */
import { StyleSheet, View } from 'react-native';
import { Label } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import {
  describeAnchor,
  OPS_MARK_LABEL,
  type OpsAnchor,
  type OpsAnchorMode,
  opsMinutes,
  opsWhen,
  resolveAnchor,
  useOpsData,
} from '../..';
import { OC, OPS_TEXT, OpsChoiceChips, OpsHint, OpsIconLine, OpsInput, OpsSection } from '../../components';
import type { EventForm, EventItem } from './useEventForm';

/**
 * The first two modes both use anchor.minutes, while 'co-dinh' uses anchor.fixedTime. The choice
 * of input below and the checks in eventBlockers depend on that split.
 */
const MODES: readonly { value: OpsAnchorMode; label: string }[] = [
  { value: 'truoc', label: 'Trước giờ sự kiện' },
  { value: 'sau', label: 'Sau giờ sự kiện' },
  { value: 'co-dinh', label: 'Giờ cố định' },
];

/**
 * changeAnchor stores the anchor it is given as a whole, so a field left out of it would be lost.
 */
type Props = { items: readonly EventItem[]; eventTimeIso?: string; changeAnchor: EventForm['changeAnchor'] };

/** The deadline of each task, reckoned from the event, or at a fixed time on the same day. */
export function EventDeadlines({ items, eventTimeIso, changeAnchor }: Props) {
  const { startIso } = useOpsData().shift;
  return (
    <OpsSection title="Hạn từng công việc">
      <OpsHint style={styles.hint}>
        Hạn neo theo mốc sự kiện — nhận gợi ý của bộ, sửa được. Không công việc nào sinh ra không hạn.
      </OpsHint>
      {items.map(({ templateId, name, important, roleTitle, anchor }) => {
        // The patch is laid over the present anchor, so a change of mode keeps the value typed for
        // the other mode. From { mode: 'sau', minutes: 30 }, choosing 'co-dinh' gives { mode:
        // 'co-dinh', minutes: 30 }, and going back to 'sau' shows 30 again.
        const change = (patch: Partial<OpsAnchor>) => changeAnchor(templateId, { ...anchor, ...patch });
        // Without an event time there is nothing to reckon from, so the line shows the description
        // alone. The text begins with a space because it is appended directly to the description.
        const due = eventTimeIso ? ` → ${opsWhen(resolveAnchor(anchor, eventTimeIso), startIso)}` : '';
        return (
          <View key={templateId} style={styles.item}>
            <View style={hrmLayout.spread}>
              <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} style={hrmLayout.shrink}>
                {name}
              </Text>
              {important && (
                <Label variant="outlined" color="error">
                  {OPS_MARK_LABEL.important}
                </Label>
              )}
            </View>
            <OpsHint>{roleTitle}</OpsHint>
            <OpsChoiceChips items={MODES} value={anchor.mode} onChange={(mode) => change({ mode })} />
            {anchor.mode === 'co-dinh' ? (
              <OpsInput
                testID={`EventBundleScreen#fixed-${templateId}`}
                accessibilityLabel={`Giờ cố định của ${name}`}
                keyboardType="numbers-and-punctuation"
                placeholder="HH:mm"
                value={anchor.fixedTime ?? ''}
                onChangeText={(fixedTime) => change({ fixedTime })}
              />
            ) : (
              <OpsInput
                testID={`EventBundleScreen#minutes-${templateId}`}
                accessibilityLabel={`Số phút của ${name}`}
                keyboardType="number-pad"
                placeholder="Số phút"
                value={String(anchor.minutes ?? '')}
                onChangeText={(typed) => change({ minutes: opsMinutes(typed) })}
              />
            )}
            <OpsIconLine icon="solar:clock-circle-bold-duotone">{describeAnchor(anchor) + due}</OpsIconLine>
          </View>
        );
      })}
    </OpsSection>
  );
}

const styles = StyleSheet.create({
  hint: { paddingHorizontal: 16, paddingVertical: 12 },
  item: { gap: 8, padding: 16, borderTopWidth: 1, borderTopColor: OC.divider },
});
