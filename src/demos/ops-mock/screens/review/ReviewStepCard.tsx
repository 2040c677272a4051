/*
 * Renders one step of a task for a reviewer to read: its name, the outcome of its result, who
 * recorded it and when, and the evidence given for it. The whole step comes in through props and
 * no state is kept; what flows back out is the uri of a tapped picture, through onZoom. A step
 * without a result still gets its card, with a neutral label and no recorder line. Times are
 * worded by opsWhen against the day of the shift.
 */
import { Image } from 'expo-image';
import { Pressable, StyleSheet, View } from 'react-native';
import { Card, Label } from '@/components/design';
import { Text } from '@/components/hrm';
import { hrmLayout } from '@/theme/hrmLayout';
import { OPS_EVIDENCE_LABEL, type OpsEvidence, type OpsStep, opsWhen } from '../..';
import { EVIDENCE_ICON, OC, OPS_TEXT, OpsHint, OpsIconLine } from '../../components';

type Props = { step: OpsStep; shiftDayIso: string; onZoom: (uri: string) => void };

/** What the reviewer judges: a step's result and its evidence. */
export const ReviewStepCard = ({ step, shiftDayIso, onZoom }: Props) => {
  const { name, result, evidences } = step;
  return (
    <Card variant="outlined" style={styles.card}>
      <View style={styles.top}>
        <Text weight="bold" {...OPS_TEXT.title} color={OC.text.primary} style={hrmLayout.fill}>
          {name}
        </Text>
        <Outcome step={step} />
      </View>
      {result && <OpsHint>{`${result.byName} · ${opsWhen(result.atIso, shiftDayIso)}`}</OpsHint>}
      {evidences.map((evidence) => (
        <Evidence key={evidence.id} evidence={evidence} shiftDayIso={shiftDayIso} onZoom={onZoom} />
      ))}
    </Card>
  );
};

/**
 * The verdict is tested before the kind, so a failed measurement shows "Không đạt" and not its
 * number. A passing 'so-do' step shows the measure with its unit: 4 with the unit "°C" gives "4
 * °C".
 */
function Outcome({ step: { kind, range, result } }: { step: OpsStep }) {
  if (!result) return <Label startDot>Chưa ghi</Label>;
  if (result.verdict === 'khong-dat')
    return (
      <Label startDot color="error">
        Không đạt
      </Label>
    );
  return (
    <Label startDot color="success">
      {kind === 'so-do' ? `${result.measure} ${range?.unit ?? ''}` : 'Đạt'}
    </Label>
  );
}

type EvidenceProps = Omit<Props, 'step'> & { evidence: OpsEvidence };

/**
 * A picture needs both the kind 'anh' and a non-empty uri. Other evidence, such as a video or a
 * tick, is shown by its icon line alone and cannot be zoomed.
 */
const Evidence = ({ evidence, shiftDayIso, onZoom }: EvidenceProps) => {
  const { id, kind, uri, byName, atIso, amendmentOf } = evidence;
  // An empty label also falls back to the name of the kind, which ?? would not do.
  const label = evidence.label || OPS_EVIDENCE_LABEL[kind];
  return (
    <View style={styles.evidence}>
      {kind === 'anh' && !!uri && (
        <Pressable
          testID={`ReviewDetailScreen#zoom-${id}`}
          accessibilityRole="imagebutton"
          accessibilityLabel={`Xem ảnh ${label}`}
          onPress={() => onZoom(uri)}
        >
          <Image source={uri} contentFit="cover" style={styles.picture} />
        </Pressable>
      )}
      <OpsIconLine icon={EVIDENCE_ICON[kind]}>{`${label} · ${byName} · ${opsWhen(atIso, shiftDayIso)}`}</OpsIconLine>
      {!!amendmentOf && <Label color="info">Bản đính chính</Label>}
    </View>
  );
};

const styles = StyleSheet.create({
  card: { gap: 8, marginHorizontal: 16, marginBottom: 12 },
  top: { flexDirection: 'row', alignItems: 'flex-start', gap: 8 },
  evidence: { gap: 6 },
  picture: { height: 160, borderRadius: 12, backgroundColor: OC.grey.g200 },
});
