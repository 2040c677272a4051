/*
 * Lets the user record the result of a step and shows what came of it. The kind of the step picks
 * the form: two verdict buttons for 'danh-dau', a number field for the rest. Both forms report
 * through onRecord, and the outcome below is drawn from step.result, so it changes only when the
 * parent passes an updated step. The typed text belongs to the parent as well, which keeps this
 * component free of state.
 */
import { StyleSheet, View } from 'react-native';
import { Button } from '@/components/design';
import { HrmIcon, Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { opsMeasure, type OpsStep, type OpsVerdict, opsWhen, rangeNote } from '../..';
import { AMBER, OC, OPS_TEXT, OpsIconLine, OpsInput, OpsLink, RED, TEAL } from '../../components';

/**
 * A ticked step answers with its verdict, a measured one with the bare number. Whether that number
 * passes is not decided in this component; the verdict is read back from step.result.
 */
export type StepAnswer = { verdict: OpsVerdict } | { measure: number };

type Props = {
  step: OpsStep;
  shiftDayIso: string;
  editable: boolean;
  /**
   * Shown only while editable is false; a note passed along with an editable step is ignored.
   */
  lockNote?: string;
  /** The typed measurement. The card keeps it while it is closed. */
  typed: string;
  onType: (typed: string) => void;
  onRecord: (answer: StepAnswer) => void;
  /**
   * The link to the correction needs both this id and onOpenCorrection. Without either of them the
   * failure is still shown, just without the link.
   */
  correctionTaskId?: string;
  /**
   * Changes the wording only: true says the failure was joined to a correction already open, while
   * false or undefined says that one was opened.
   */
  correctionMerged?: boolean;
  onOpenCorrection?: (taskId: string) => void;
};

/** Records the result of a step, and says whether a correction was opened. */
export function StepResult({ step, editable, lockNote, typed, onType, onRecord, ...outcome }: Props) {
  return (
    <View style={styles.column}>
      <Text weight="bold" {...OPS_TEXT.small} color={OC.text.primary}>
        Ghi kết quả
      </Text>
      {!editable && !!lockNote && (
        <OpsIconLine icon={<HrmIcon name="lock-closed" size={15} color={AMBER.color} />} color={AMBER.color}>
          {lockNote}
        </OpsIconLine>
      )}
      {step.kind === 'danh-dau' ? (
        <View style={styles.verdicts}>
          <Verdict step={step} verdict="dat" editable={editable} onRecord={onRecord} />
          <Verdict step={step} verdict="khong-dat" editable={editable} onRecord={onRecord} />
        </View>
      ) : (
        <Measurement step={step} editable={editable} typed={typed} onType={onType} onRecord={onRecord} />
      )}
      <Outcome step={step} {...outcome} />
    </View>
  );
}

/**
 * Keyed by the verdict values, so a verdict looks up its button directly. The id goes into the
 * test id, as in "OpsStepCard#pass-" followed by the step id.
 */
const VERDICTS = {
  dat: { label: 'Đạt', color: 'success', id: 'pass' },
  'khong-dat': { label: 'Không đạt', color: 'error', id: 'fail' },
} as const;

type VerdictProps = Pick<Props, 'step' | 'editable' | 'onRecord'> & { verdict: OpsVerdict };

/**
 * The recorded verdict is the filled button, the other one is soft. Both stay pressable while the
 * step is editable, so an answer can be given again or changed.
 */
const Verdict = ({ step, verdict, editable, onRecord }: VerdictProps) => {
  const { label, color, id } = VERDICTS[verdict];
  return (
    <View style={hrmLayout.fill}>
      <Button
        testID={`OpsStepCard#${id}-${step.id}`}
        fullWidth
        size="lg"
        color={color}
        variant={step.result?.verdict === verdict ? 'contained' : 'soft'}
        disabled={!editable}
        onPress={() => onRecord({ verdict })}
      >
        {label}
      </Button>
    </View>
  );
};

/**
 * The unit may be missing, as a step need not have a range; the label then has empty brackets.
 */
function Measurement({ step, editable, typed, onType, onRecord }: Omit<Props, 'shiftDayIso'>) {
  const label = `Số đo (${step.range?.unit ?? ''})`;
  // Text that opsMeasure cannot read yields undefined: nothing is recorded and the text stays in
  // the field. The button only checks that the field is not blank, so such text does reach this
  // point. Comparing with undefined rather than testing for truth lets a measurement of 0 through.
  const submit = () => {
    const measure = opsMeasure(typed);
    if (measure !== undefined) onRecord({ measure });
  };
  return (
    <View style={styles.measurement}>
      <Text weight="semibold" {...OPS_TEXT.small} color={OC.text.primary}>
        {label}
      </Text>
      <Text {...OPS_TEXT.small} color={OC.grey.g600}>
        {rangeNote(step)}
      </Text>
      <View style={hrmLayout.row}>
        <OpsInput
          testID={`OpsStepCard#measure-${step.id}`}
          accessibilityLabel={label}
          // On Android this shows the default keyboard. Its number pads may lack the minus sign that a freezer needs.
          keyboardType="numbers-and-punctuation"
          placeholder="Nhập số đo"
          editable={editable}
          value={typed}
          onChangeText={onType}
          style={hrmLayout.fill}
        />
        <Button
          testID={`OpsStepCard#submitMeasure-${step.id}`}
          size="lg"
          disabled={!editable || !typed.trim()}
          onPress={submit}
        >
          Ghi
        </Button>
      </View>
    </View>
  );
}

/**
 * Takes no editable flag: the outcome stays visible when the step is locked.
 */
type OutcomeProps = Pick<Props, 'step' | 'shiftDayIso' | 'correctionTaskId' | 'correctionMerged' | 'onOpenCorrection'>;

function Outcome({ step, shiftDayIso, correctionTaskId, correctionMerged, onOpenCorrection }: OutcomeProps) {
  const { id, kind, range, result, correctionTemplateName } = step;
  // Before the first result there is nothing to report, so not even an empty box is drawn.
  if (!result) return null;
  const isMeasured = kind === 'so-do';
  // Either part may be absent, and trim removes the space left over: 4 with the unit "°C" gives "4
  // °C", and 4 without a unit gives "4". A measure of 0 is kept by ??.
  const measure = `${result.measure ?? ''} ${range?.unit ?? ''}`.trim();
  if (result.verdict === 'dat')
    return (
      <OpsIconLine icon="solar:check-circle-bold-duotone" color={TEAL.color} weight="semibold">
        {`${isMeasured ? `Trong vùng đạt · ${measure}` : 'Kết quả đạt'} · ${result.byName} lúc ${opsWhen(result.atIso, shiftDayIso)}`}
      </OpsIconLine>
    );
  // From here on the verdict is not 'dat'. A measured step explains itself with the recorded value
  // and its range, a ticked one with the name of its correction template, or with a general
  // sentence if it has none.
  const failure = isMeasured ? 'Ngoài vùng đạt' : 'Kết quả không đạt';
  return (
    <View style={styles.failure}>
      <OpsIconLine icon="solar:danger-triangle-bold-duotone" color={RED.color} weight="bold">
        {`${failure} — ${correctionMerged ? 'đã dồn về việc khắc phục đang mở' : 'đã mở việc khắc phục'}`}
      </OpsIconLine>
      <Text {...OPS_TEXT.small} color={RED.color}>
        {isMeasured
          ? `Đã ghi ${measure} · ${rangeNote(step)}`
          : (correctionTemplateName ?? 'Bản khắc phục mở trống để bạn mô tả cách xử')}
      </Text>
      {correctionTaskId && onOpenCorrection && (
        <OpsLink
          testID={`OpsStepCard#openCorrection-${id}`}
          icon="solar:arrow-right-bold-duotone"
          color={RED.color}
          onPress={() => onOpenCorrection(correctionTaskId)}
        >
          Mở việc khắc phục
        </OpsLink>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 10 },
  verdicts: { flexDirection: 'row', gap: 12 },
  measurement: { gap: 4 },
  failure: { gap: 4, paddingHorizontal: 12, paddingVertical: 10, borderRadius: 12, backgroundColor: RED.bg },
});
