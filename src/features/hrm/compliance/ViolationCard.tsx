/*
 * Draws one violation as a card in the list. The top row shows severity, date and outcome, and
 * below it stand the title and, through Person, whom and what it concerns. Measured adds a bar of
 * the actual value against the limit. Person can turn out empty, and Measured is left out without
 * an actual value or when the violation is masked, so cards differ in height.
 */
import type { GestureResponderEvent } from 'react-native';
import { Pressable, StyleSheet, View } from 'react-native';
import { HrmAvatarInitials, HrmIcon, HrmProgressBar, HrmStatusPill, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { HRM_NEUTRAL_ICON, SHADOW_CARD, TONE_SOLID, TONE_TEXT } from '@/theme/hrmTones';
import { formatVnDate } from '@/utils/vietnamTime';
import { EmployeeStatusPill } from '../employees/EmployeeStatusPill';
import type { ComplianceViolation } from './complianceApi';
import { OUTCOME_LABEL, OUTCOME_TONE, SEVERITY_LABEL, SEVERITY_TONE } from './complianceLabels';
import { barOf, cardNumber, cardRelatedLabel } from './violationReading';
import { isMasked, violationTitle } from './violationTitle';

/**
 * The handler receives the press event and not the violation, so the parent has to bind the record
 * it wants to open.
 */
type Props = { violation: ComplianceViolation; onOpen: (event: GestureResponderEvent) => void };

export function ViolationCard({ violation, onOpen }: Props) {
  const { severity, outcome, occurredAt } = violation;
  // Everything except 'hard' gets the warning dot and the soft pill. A severity without a label
  // leaves the pill's text empty instead of failing.
  const isHard = severity === 'hard';
  return (
    <Pressable
      testID={`ViolationsListScreen#row-${violation.id}`}
      accessibilityRole="button"
      onPress={onOpen}
      style={({ pressed }) => [styles.card, isHard && styles.hard, pressed && styles.pressed]}
    >
      <View style={hrmLayout.row}>
        <View style={[hrmLayout.dot, { backgroundColor: TONE_SOLID[isHard ? 'danger' : 'warning'] }]} />
        <View style={styles.pills}>
          <HrmStatusPill
            label={SEVERITY_LABEL[severity] ?? ''}
            tone={SEVERITY_TONE[severity]}
            variant={isHard ? 'solid' : 'soft'}
          />
          <Text size={12} color="on-surface-variant">
            {formatVnDate(occurredAt)}
          </Text>
        </View>
        <HrmStatusPill label={OUTCOME_LABEL[outcome] ?? ''} tone={OUTCOME_TONE[outcome]} dot={outcome === 'pending'} />
      </View>
      <View style={hrmLayout.row}>
        <View style={styles.texts}>
          <Text weight="semibold" size={15} narrowSize={14} numberOfLines={2}>
            {violationTitle(violation)}
          </Text>
          <Person violation={violation} />
        </View>
        <HrmIcon name="chevron-forward" size={18} color={HRM_NEUTRAL_ICON} />
      </View>
      {!!violation.actualValue && !isMasked(violation) && <Measured violation={violation} />}
    </Pressable>
  );
}

/**
 * Gathers the person, the unit and the related record in one line, cut off at the end if it is too
 * long. The avatar needs a name, so without one only the text and the status remain.
 */
function Person({ violation }: { violation: ComplianceViolation }) {
  const { employeeName, employeeCode, employeeStatus, orgUnitName, relatedEntityType } = violation;
  // Missing parts are dropped before joining. A name and a unit without a code give "name · unit",
  // with no doubled separator.
  const text = [employeeName, employeeCode, orgUnitName, cardRelatedLabel(relatedEntityType)]
    .filter(Boolean)
    .join(' · ');
  // A status alone is still worth a row. With neither, null is returned, because an empty row
  // would still take up the gap below the title.
  if (!text && !employeeStatus) return null;
  return (
    <View style={styles.person}>
      {!!employeeName && <HrmAvatarInitials name={employeeName} size={20} />}
      <Text size={12} color="on-surface-variant" numberOfLines={1} style={styles.name}>
        {text}
      </Text>
      <EmployeeStatusPill status={employeeStatus} />
    </View>
  );
}

/**
 * In the bar, max={0} comes before the spread, so the values from barOf replace it. If barOf
 * returns nothing, the spread adds nothing and the 0 stays.
 */
function Measured({ violation: { actualValue, thresholdLimit, severity } }: { violation: ComplianceViolation }) {
  // The fallback is needed because the tone is also used to look up the text colour.
  const tone = SEVERITY_TONE[severity] ?? 'warning';
  return (
    <View style={hrmLayout.row}>
      <Text size={12} color="on-surface-variant">
        Thực tế
      </Text>
      <View style={hrmLayout.fill}>
        <HrmProgressBar max={0} {...barOf(cardNumber(actualValue), cardNumber(thresholdLimit))} tone={tone} />
      </View>
      <Text weight="semibold" size={12} color={TONE_TEXT[tone]} style={styles.value}>
        {actualValue}
      </Text>
    </View>
  );
}

/**
 * The hard style follows card in the style array, so its border and padding win. The measured
 * value may take at most 45% of its row, which leaves width for the bar however long the text is.
 */
const styles = StyleSheet.create({
  card: { ...hrmLayout.outlinedCard, gap: 8, ...SHADOW_CARD },
  // Less padding makes up for the thicker border, so that the contents of all cards line up.
  hard: { borderWidth: 2, padding: 11, borderColor: hrmPalette.error },
  pressed: { opacity: 0.85 },
  pills: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8, rowGap: 2 },
  texts: { flex: 1, gap: 4 },
  person: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 4 },
  // If the text needs the full width, the status wraps to the next line.
  name: { flexGrow: 1, flexShrink: 1, flexBasis: '75%' },
  value: { maxWidth: '45%' },
});
