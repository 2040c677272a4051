/*
 * Shows the approver background for the decision, in one of two forms. If there are rows, a single
 * card lists them; if not, three cards with fixed texts take their place, and the last of them
 * changes with `hasWarning`. Everything comes in through props, and nothing is fetched or stored
 * here.
 */
import { StyleSheet, View } from 'react-native';
import { HrmIconChip, type HrmIconName, SectionLabel, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmTone } from '@/theme/hrmTones';
import type { FieldRow } from './sessionReading';

type CardProps = {
  icon: HrmIconName;
  tone: HrmTone;
  title: string;
  /**
   * Left out when missing or empty, so a card may consist of a title and rows alone.
   */
  text?: string;
  /**
   * Colours `text` and nothing else; the icon and its tone have to be set to match by the caller.
   */
  isAlarming?: boolean;
  /**
   * Each row's `key` is used as its React key, so it must be unique within the card.
   */
  rows?: readonly FieldRow[];
};

/**
 * `rows` defaults to an empty list so that cards with text alone can go through the same `map`.
 */
const SupportCard = ({ icon, tone, title, text, isAlarming = false, rows = [] }: CardProps) => (
  <View style={[hrmLayout.card, styles.card]}>
    <HrmIconChip icon={icon} tone={tone} size={36} />
    <View style={[hrmLayout.fill, styles.texts]}>
      <Text weight="semibold" size={14}>
        {title}
      </Text>
      {!!text && (
        <Text size={13} narrowSize={12} color={isAlarming ? 'error-strong' : 'on-surface-variant'}>
          {text}
        </Text>
      )}
      {rows.map(({ key, label, value }) => (
        <View key={key} style={hrmLayout.spread}>
          <Text size={13} narrowSize={12} color="on-surface-variant" style={hrmLayout.shrink}>
            {label}
          </Text>
          <Text weight="medium" size={13} narrowSize={12} style={styles.value}>
            {value}
          </Text>
        </View>
      ))}
    </View>
  </View>
);

/** What the approver should know; `rows` are the facts that the service has sent. */
export function DecisionSupport({ rows, hasWarning }: { rows: readonly FieldRow[]; hasWarning: boolean }) {
  // Shared by the leave and overtime cards; the compliance card has its own texts. Its icon, tone
  // and text are spread from one choice, so they can't contradict each other. With two rows, say,
  // one card with two lines appears and `hasWarning` changes nothing here; the screen then shows
  // the warning in its own callout.
  const coming = 'Đang cập nhật từ hệ thống.';
  return (
    <>
      <SectionLabel>Dữ liệu hỗ trợ quyết định</SectionLabel>
      {rows.length > 0 ? (
        <SupportCard icon="analytics-outline" tone="info" title="Bối cảnh đơn" rows={rows} />
      ) : (
        <>
          <SupportCard icon="sunny-outline" tone="purple" title="Quỹ phép năm" text={coming} />
          <SupportCard icon="trending-up-outline" tone="warning" title="Tăng ca tích lũy" text={coming} />
          <SupportCard
            title="Tuân thủ luật lao động"
            isAlarming={hasWarning}
            {...(hasWarning
              ? {
                  icon: 'warning-outline',
                  tone: 'danger',
                  text: 'Có cảnh báo tuân thủ — duyệt cần lý do phê chuẩn ngoại lệ.',
                }
              : {
                  icon: 'shield-checkmark-outline',
                  tone: 'success',
                  text: 'Đang cập nhật — hãy đối chiếu thêm trước khi quyết định.',
                })}
          />
        </>
      )}
    </>
  );
}

/**
 * `value` may shrink, so a long one wraps inside the card instead of pushing past its edge, and
 * its lines stay aligned to the right.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: 12, marginBottom: 8, padding: 12 },
  texts: { gap: 4 },
  value: { flexShrink: 1, textAlign: 'right' },
});
