/*
 * Builds the three blocks of the violation screen: the headline, the bar of the measured value,
 * and the list of facts. Each reads the same violation and leaves out what it can't show, from a
 * single row up to the whole bar card. Labels and tones are looked up by the codes in the record,
 * with fallbacks for codes the tables lack. The facts go through DetailRow, which puts a
 * placeholder where a value is missing.
 */
import { StyleSheet, View } from 'react-native';
import {
  HrmAvatarInitials,
  HrmIcon,
  HrmInfoRow,
  HrmProgressBar,
  HrmSectionCard,
  HrmStatusPill,
  PressableView,
  Text,
} from '@/components/hrm';
import { goHrm } from '@/components/layout/navigation';
import { hrmLayout } from '@/theme/hrmLayout';
import type { HrmColorRole } from '@/theme/hrmPalette';
import { TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { violationPath } from '@/utils/routePaths';
import { formatVnDateTime } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import type { ComplianceViolation } from './complianceApi';
import { CONTEXT_LABEL, OUTCOME_LABEL, OUTCOME_TONE, SEVERITY_LABEL } from './complianceLabels';
import { barOf, callerBcLabel, detailNumber, relatedEntityLabel } from './violationReading';

type Props = { violation: ComplianceViolation };

export function ViolationHero({ violation }: Props) {
  const { severity, context, occurredAt, employeeName, employeeCode, orgUnitName, employeeStatus } = violation;
  // Only 'hard' is shown as danger; any other severity counts as a warning. The headline, the dot
  // and the pill share this tone.
  const tone = severity === 'hard' ? 'danger' : 'warning';
  // A context without a label shortens the headline to "Vi phạm", so no separator is left hanging.
  const category = CONTEXT_LABEL[context];
  return (
    <View style={[hrmLayout.card, styles.hero]}>
      <Text weight="semibold" size={12} color={TONE_TEXT[tone]} style={styles.capitals}>
        {category ? `Vi phạm · ${category}` : 'Vi phạm'}
      </Text>
      <View style={styles.line}>
        <View style={[styles.dot, { backgroundColor: TONE_SOLID[tone] }]} />
        <HrmStatusPill size="md" label={SEVERITY_LABEL[severity] ?? ''} tone={tone} />
        {!!occurredAt && (
          <Text size={13} color="on-surface-variant">
            {formatVnDateTime(occurredAt)}
          </Text>
        )}
      </View>
      {!!employeeName && (
        <View style={hrmLayout.row}>
          <HrmAvatarInitials name={employeeName} size={28} />
          <View style={styles.person}>
            <Text size={13} numberOfLines={2} style={hrmLayout.shrink}>
              {[employeeName, employeeCode, orgUnitName].filter(Boolean).join(' · ')}
            </Text>
            <EmployeeStatusPill status={employeeStatus} />
          </View>
        </View>
      )}
    </View>
  );
}

export function ViolationMeasure({ violation: { actualValue, thresholdLimit } }: Props) {
  // The parsed numbers serve only the bar, while the text shows actualValue as it was received. If
  // barOf returns nothing, the whole card is left out.
  const bar = barOf(detailNumber(actualValue), detailNumber(thresholdLimit));
  return (
    bar && (
      <View style={[hrmLayout.card, styles.measure]}>
        <View style={hrmLayout.spread}>
          <Text size={12} color="on-surface-variant">
            Thực tế
          </Text>
          <Text weight="semibold" size={14} color={TONE_TEXT.danger} style={hrmLayout.shrink}>
            {actualValue}
          </Text>
        </View>
        <HrmProgressBar {...bar} tone="danger" />
      </View>
    )
  );
}

type FactProps = {
  label: string;
  /**
   * An empty string counts as missing, just like null.
   */
  value?: string | null;
  /**
   * Either a palette role or a plain colour. It applies only to a real value, as the placeholder
   * is always drawn in 'outline'.
   */
  color?: HrmColorRole | string;
  bold?: boolean;
  /**
   * For the row that ends the card. Which one that is depends on whether a correction link
   * follows.
   */
  last?: boolean;
};

const DetailRow = ({ label, value, color = 'on-surface', bold, last }: FactProps) => (
  <HrmInfoRow
    label={label}
    last={last}
    value={
      <Text size={14} weight={bold ? 'bold' : 'medium'} color={value ? color : 'outline'} style={styles.value}>
        {value || 'Đang cập nhật'}
      </Text>
    }
  />
);

/**
 * Only these two tones have a colour of their own here. An outcome with the tone 'warning' isn't
 * found, so outcomeColor falls back to the info colour, and so does an outcome with no tone at
 * all.
 */
const OUTCOME_COLOR = { success: TONE_TEXT.success, danger: TONE_TEXT.danger };
const outcomeColor = (outcome: string): string =>
  OUTCOME_COLOR[OUTCOME_TONE[outcome] as keyof typeof OUTCOME_COLOR] ?? TONE_TEXT.info;

/**
 * The actual value and the limit appear as a pair: if one is missing, both rows are left out. The
 * other rows stay and show the placeholder, except for the related record, whose row disappears
 * without a label. A masked rule shows a dash, since the placeholder would suggest that the code
 * is still to come.
 */
export function ViolationFacts({ violation, masked }: Props & { masked: boolean }) {
  const { actualValue, thresholdLimit, context, relatedEntityType, callerBc, outcome, ruleCode } = violation;
  const related = relatedEntityLabel(relatedEntityType);
  // Needs both the flag and an id in the list, and links only to the first: ['8', '9'] opens '8'.
  // With the flag off or the list empty there is no link, and the row with the rule becomes the
  // last one.
  const correctionId = violation.hasCorrection && violation.correctionIds?.[0];
  return (
    <HrmSectionCard>
      {!!actualValue && !!thresholdLimit && (
        <>
          <DetailRow bold label="Giá trị thực tế" value={actualValue} color={TONE_TEXT.danger} />
          <DetailRow label="Ngưỡng quy định" value={thresholdLimit} />
        </>
      )}
      <DetailRow label="Bối cảnh" value={CONTEXT_LABEL[context]} />
      {related && <DetailRow label="Đối tượng liên quan" value={related} />}
      <DetailRow label="Nguồn phát hiện" value={callerBcLabel(callerBc)} />
      <DetailRow label="Kết quả xử lý" value={OUTCOME_LABEL[outcome]} color={outcomeColor(outcome)} />
      <DetailRow label="Điều luật" value={masked ? '—' : ruleCode} color={TONE_TEXT.info} last={!correctionId} />
      {!!correctionId && (
        <PressableView testID="ViolationDetailScreen#correction" onPress={() => goHrm(violationPath(correctionId))}>
          <HrmInfoRow
            last
            label="Có đính chính"
            value="Xem bản đính chính"
            valueTone="primary"
            trailing={<HrmIcon name="chevron-forward" size={16} color="primary" />}
          />
        </PressableView>
      )}
    </HrmSectionCard>
  );
}

/**
 * The dot is a circle because its radius of 5 is half its size of 10. The person block takes the
 * width beside the avatar, and the status wraps below the name when both don't fit.
 */
const styles = StyleSheet.create({
  hero: { gap: 10 },
  capitals: { textTransform: 'uppercase', letterSpacing: 0.4 },
  line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 },
  dot: { width: 10, height: 10, borderRadius: 5 },
  person: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 4 },
  measure: { gap: 8 },
  value: { textAlign: 'right' },
});
