/*
 * Shows one step of a task as a card that folds under its header. The header sums the step up with
 * its number or verdict mark, its name and its labels; the guide, the result form and the evidence
 * are mounted only while the card is open. Because closing unmounts the form, the typed
 * measurement lives here and is handed down with its setter. Recording and adding evidence go
 * straight through to the callbacks of the parent.
 */
import { type ComponentProps, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Card, Icon, Label } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OPS_EVIDENCE_LABEL, OPS_MARK_LABEL, type OpsStep } from '../..';
import { OC, OPS_TEXT, RED, TEAL } from '../../components';
import { StepEvidence } from './StepEvidence';
import { StepGuide } from './StepGuide';
import { StepResult } from './StepResult';

/**
 * Built from the props of the two children, so a prop added to either must also be supplied by
 * whoever renders the card. The two left out are the ones the card provides from its own state.
 */
type Props = Omit<ComponentProps<typeof StepResult>, 'typed' | 'onType'> &
  ComponentProps<typeof StepEvidence> & {
    /** Counted from 1. */
    index: number;
  };

/** One step of a task: how to do it, its result, its evidence. */
export function OpsStepCard({ index, amendable, onAddEvidence, onAmendEvidence, ...result }: Props) {
  // The name result stands here for the remaining props meant for StepResult, not for the result
  // of the step, which is step.result.
  const { step, shiftDayIso, editable } = result;
  // Read on the first render only: a step without a result starts open, one with a result starts
  // closed. Recording a result later does not fold the card under the user's hand.
  const [isOpen, setIsOpen] = useState(!step.result);
  // Also read only once, so a later change of the stored measure does not overwrite what is being
  // typed. A stored 0 becomes "0" because ?? replaces just null and undefined; without a measure
  // the field starts empty.
  const [typed, setTyped] = useState(String(step.result?.measure ?? ''));
  return (
    <Card padding="none" variant="outlined" style={styles.card}>
      <Pressable
        testID={`OpsStepCard#toggle-${step.id}`}
        accessibilityRole="button"
        aria-expanded={isOpen}
        onPress={() => setIsOpen(!isOpen)}
        style={({ pressed }) => [styles.header, pressed && hrmLayout.pressed]}
      >
        <Mark step={step} index={index} />
        <View style={[hrmLayout.fill, styles.texts]}>
          <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} numberOfLines={2}>
            {step.name}
          </Text>
          <Labels step={step} />
        </View>
        <Icon name={`solar:alt-arrow-${isOpen ? 'left' : 'right'}-bold-duotone`} size={18} color={OC.grey.g500} />
      </Pressable>
      {isOpen && (
        <View style={styles.body}>
          <StepGuide guide={step.guide} />
          {!!step.passCondition && (
            <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary}>
              {`Điều kiện đạt: ${step.passCondition}`}
            </Text>
          )}
          <StepResult {...result} typed={typed} onType={setTyped} />
          <StepEvidence
            step={step}
            shiftDayIso={shiftDayIso}
            editable={editable}
            amendable={amendable}
            onAddEvidence={onAddEvidence}
            onAmendEvidence={onAmendEvidence}
          />
        </View>
      )}
    </Card>
  );
}

/**
 * Shows the number of the step until there is a result, then an icon in its place, so a step that
 * is done no longer shows its number.
 */
function Mark({ step: { result }, index }: { step: OpsStep; index: number }) {
  if (!result)
    return (
      <View style={[styles.mark, { backgroundColor: OC.grey.g200 }]}>
        <Text weight="bold" {...OPS_TEXT.small} color={OC.grey.g700}>
          {index}
        </Text>
      </View>
    );
  // Colours and icon are chosen as a pair so that they cannot disagree. A verdict other than 'dat'
  // takes the red pair.
  const [{ color, bg }, icon] = result.verdict === 'dat' ? [TEAL, 'check-circle'] : [RED, 'close-circle'];
  return (
    <View style={[styles.mark, { backgroundColor: bg }]}>
      <Icon name={`solar:${icon}-bold-duotone`} size={18} color={color} />
    </View>
  );
}

/**
 * The labels are independent of each other: a step can be important, already have a result and
 * still lack evidence, and then shows three of them.
 */
function Labels({ step: { important, result, evidenceRequired, evidences } }: { step: OpsStep }) {
  // Required kinds of which there is no evidence yet, in the order of evidenceRequired. With 'anh'
  // and 'video' required and two photos given, this leaves 'video'. One piece of a kind is enough,
  // and an amendment counts like any other piece.
  const missing = evidenceRequired.filter((kind) => !evidences.some((evidence) => evidence.kind === kind));
  return (
    <View style={styles.labels}>
      {important && (
        <Label variant="outlined" color="error">
          {OPS_MARK_LABEL.important}
        </Label>
      )}
      {!result ? (
        <Label startDot>Chưa ghi kết quả</Label>
      ) : result.verdict === 'dat' ? (
        <Label startDot color="success">
          Đã ghi kết quả
        </Label>
      ) : (
        <Label startDot color="error">
          Không đạt
        </Label>
      )}
      {missing.length > 0 && (
        <Label color="warning">
          {`Thiếu ${missing.map((kind) => OPS_EVIDENCE_LABEL[kind].toLowerCase()).join(', ')}`}
        </Label>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: 16, marginBottom: 12 },
  header: { flexDirection: 'row', alignItems: 'center', gap: 10, padding: 12 },
  mark: { width: 32, height: 32, borderRadius: 16, ...hrmLayout.center },
  texts: { gap: 6 },
  labels: { flexDirection: 'row', flexWrap: 'wrap', gap: 6 },
  body: { gap: 16, padding: 12, borderTopWidth: 1, borderTopColor: OC.divider },
});
