/*
 * Collects what a correction of earlier evidence needs: a newly taken file and a written reason.
 * The two come by different ways. The file is taken outside the dialog, which asks for it through
 * a callback and gets it back as a prop, while the reason lives in the form here. Confirming needs
 * both, but hands over just the reason, since the caller already has the file.
 */
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { HrmCallout, HrmFormField, StoredPhoto } from '@/components/hrm';
import { NC, Text, TextInput, VaskActionSheet } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { useFormFields } from '@/hooks/useFormFields';
import { EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import { evidenceCorrectionSchema } from '@/utils/vask/taskForms';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { formatVnDateTime } from '@/utils/vietnamTime';
import type { EvidenceFile } from '../data/evidenceApi';

/**
 * The caller owns the file and the sending state; the dialog owns nothing but the typed reason.
 */
type Props = {
  /**
   * Its type decides whether a photo or a video is asked for; its sender and time tell the person
   * what they are replacing.
   */
  original: VaskEvidence;
  /**
   * Must lead to a new recapturedFile while this dialog stays mounted, or the reason typed so far
   * is lost.
   */
  onRequestRecapture: () => void;
  /**
   * Undefined until something has been taken, which keeps the confirm button disabled.
   */
  recapturedFile?: EvidenceFile;
  submitting: boolean;
  onSubmit: (reason: string) => void;
  onClose: () => void;
};

/** Sends a new photo or video that corrects an earlier one. Mount it only while it is open: it must start empty. */
export function EvidenceCorrectionDialog({
  original,
  onRequestRecapture,
  recapturedFile,
  submitting,
  onSubmit,
  onClose,
}: Props) {
  // Starts with an empty reason at mount. Errors go to the field below, and accepted is what gets
  // submitted, not the raw values.
  const { values, errors, accepted, change, check } = useFormFields(evidenceCorrectionSchema, { reason: '' });
  const isVideo = original.type === EVIDENCE_TYPE.VIDEO;
  // Four labels from two questions: is there a new file already, and is it a video? A video
  // without a new file gives "Quay video mod", and with one "Quay lại video".
  const recapture = recapturedFile
    ? isVideo
      ? 'Quay lại video'
      : 'Chụp lại ảnh'
    : isVideo
      ? 'Quay video mới'
      : 'Chụp ảnh mới';
  // A reason made of blanks counts as empty because it is trimmed first, so "   " leaves the
  // button disabled.
  return (
    <VaskActionSheet
      title="Nộp bản đính chính"
      snapPoint="64%"
      busy={submitting}
      onClose={onClose}
      closeTestID="evidence-correction-close"
      confirm={{
        title: 'Nộp bản đính chính',
        loading: submitting,
        disabled: !values.reason.trim() || !recapturedFile,
        // check() comes first and stops a reason that the schema refuses. The two tests after it
        // also narrow the types, as accepted and recapturedFile may both be undefined.
        onPress: () => check() && accepted && recapturedFile && onSubmit(accepted.reason),
        testID: 'evidence-correction-confirm',
      }}
    >
      <View style={styles.first}>
        <HrmCallout>Bản đã nộp vẫn tra lại được — đây là bản MỚI thay thế, kèm lý do đính chính.</HrmCallout>
      </View>
      <View style={styles.files}>
        <Text size={13} color={NC.text.secondary}>
          {`Bản đang đính chính: ${joinWithDots(original.submittedBy?.fullName, formatVnDateTime(original.actedAt))}`}
        </Text>
        {recapturedFile &&
          (isVideo ? (
            <Text weight="semibold" size={13} color={NC.status.approved}>
              Đã quay video mới — sẵn sàng nộp
            </Text>
          ) : (
            <StoredPhoto source={recapturedFile.uri} contentFit="cover" style={styles.photo} />
          ))}
        <CButton
          fullWidth
          variant="outline"
          title={recapture}
          onPress={onRequestRecapture}
          testID="evidence-correction-recapture"
        />
      </View>
      <HrmFormField required label="Lý do đính chính" error={errors.reason}>
        <TextInput
          multiline
          testID="evidence-correction-reason-input"
          placeholder="Nhập lý do đính chính"
          value={values.reason}
          onChangeText={(reason) => change({ reason })}
        />
      </HrmFormField>
    </VaskActionSheet>
  );
}

/**
 * The fixed height reserves the picture's space before it has loaded, with grey behind it.
 */
const styles = StyleSheet.create({
  first: { marginTop: 12 },
  files: { ...hrmLayout.inset, gap: 12 },
  photo: { width: '100%', height: 160, borderRadius: 12, backgroundColor: NC.grey.g200 },
});
