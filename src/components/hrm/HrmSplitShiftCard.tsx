/*
 * Draws a card for a shift that is split into parts: a head line with the number of parts, then
 * one row per part in the given order. A row's icon depends on the two clock times alone, while
 * the status text is shown as it comes, so the two can say different things. The component keeps
 * no state and formats nothing, so the caller passes times that are ready to read.
 */
import { StyleSheet, View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, HrmIconChip } from './HrmIcon';
import { Text } from './Text';

export type HrmSplitShiftPart = {
  label: string;
  /** As planned. */
  time: string;
  /**
   * Null, undefined and an empty string all count as not recorded. The line with both times
   * appears as soon as one is there, with a dash for the other: "08:02" and null give "CI 08:02 ·
   * CO —".
   */
  checkIn?: string | null;
  checkOut?: string | null;
  status?: string | null;
};

/** @public */
export const HrmSplitShiftCard = ({ parts }: { parts: readonly HrmSplitShiftPart[] }) => (
  <View style={styles.card}>
    <View style={styles.head}>
      <HrmIcon name="calendar-outline" size={14} color={TONE_ICON_COLOR.info} />
      <Text weight="semibold" size={12} color="info-strong">
        {`Ca gãy — ${parts.length} phần`}
      </Text>
    </View>
    {parts.map(({ label, time, checkIn, checkOut, status }, i) => {
      // A part with only one of the two times still counts as open and keeps the warning look.
      const isComplete = !!checkIn && !!checkOut;
      return (
        <View key={`${i} ${label}`} style={[styles.part, i > 0 && styles.divided]}>
          <HrmIconChip
            round
            icon={isComplete ? 'checkmark' : 'ellipse-outline'}
            tone={isComplete ? 'success' : 'warning'}
            size={24}
            iconSize={14}
          />
          <View style={styles.texts}>
            <Text weight="medium" size={13} narrowSize={12}>
              {`${label}: ${time}`}
            </Text>
            {(!!checkIn || !!checkOut) && (
              <Text size={11} color="on-surface-variant">
                {`CI ${checkIn || '—'} · CO ${checkOut || '—'}`}
              </Text>
            )}
          </View>
          {!!status && (
            <View style={styles.status}>
              <Text weight="semibold" size={10} color="warning-amber-strong">
                {status}
              </Text>
            </View>
          )}
        </View>
      );
    })}
  </View>
);

const styles = StyleSheet.create({
  card: { ...hrmLayout.cardFace, paddingHorizontal: 14, paddingVertical: 10 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 6, paddingVertical: 4 },
  part: { flexDirection: 'row', alignItems: 'center', gap: 10, paddingVertical: 8 },
  divided: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: hrmPalette['outline-variant'] },
  texts: { flex: 1 },
  status: {
    maxWidth: '40%',
    paddingHorizontal: 8,
    paddingVertical: 3,
    borderRadius: 8,
    backgroundColor: hrmPalette['warning-container'],
  },
});
