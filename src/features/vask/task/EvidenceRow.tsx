/*
 * Draws one piece of evidence as a row: a thumbnail on the left, and on the right who sent it,
 * when, and any marks that apply. A photo that may be shown can be tapped to fill the screen;
 * everything else gets an icon. Whether the large photo is open is kept in each thumbnail, so rows
 * don't affect one another.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon, Label } from '@/components/design';
import { PhotoViewer, StoredPhoto } from '@/components/hrm';
import { NC, Text, VASK_MARK_LABEL } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import { joinWithDots } from '@/utils/joinWithDots';
import { EVIDENCE_SEND_STATUS, EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import { EVIDENCE_BLOCKED_NOTE } from '@/utils/vask/taskLabels';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { formatVnDateTime } from '@/utils/vietnamTime';

/**
 * Label and muted come from the caller, since a row can't tell by itself whether a newer one
 * exists.
 */
type Props = {
  evidence: VaskEvidence;
  /**
   * Left out, no badge is drawn. Its colour follows the evidence's isCorrection, not the text.
   */
  label?: string;
  /** A newer one has replaced it. */
  muted?: boolean;
};

/** One photo, video or recorded result of a checklist item. */
export function EvidenceRow({ evidence, label, muted = false }: Props) {
  const { id, urlBlocked, submittedBy, actedAt, value, sendStatus, submittedLate, isCorrection, correctionReason } =
    evidence;
  // A recorded value of 0 is shown, since it is compared with null and turned into the text "0".
  // Evidence still waiting to be sent shows that mark instead of the late one, even if
  // submittedLate is set as well.
  return (
    <View style={[styles.row, muted && styles.muted]}>
      <Thumb evidence={evidence} />
      <View style={hrmLayout.texts}>
        {!!label && <Label color={isCorrection ? 'info' : 'default'}>{label}</Label>}
        <Text weight="medium" size={13} color={NC.text.primary} numberOfLines={2}>
          {submittedBy?.fullName}
        </Text>
        <Text size={12} color={NC.grey.g600}>
          {joinWithDots(formatVnDateTime(actedAt), value != null && `${value}`)}
        </Text>
        {urlBlocked && (
          <Text testID={`evidence-blocked-${id}`} size={12} color={NC.grey.g600}>
            {EVIDENCE_BLOCKED_NOTE}
          </Text>
        )}
        {sendStatus === EVIDENCE_SEND_STATUS.PENDING_SYNC ? (
          <Text weight="semibold" size={12} color={NC.grey.g600}>
            {VASK_MARK_LABEL.pendingSync}
          </Text>
        ) : (
          submittedLate && (
            <Text weight="semibold" size={12} color={NC.status.pending}>
              {VASK_MARK_LABEL.submittedLate}
            </Text>
          )
        )}
        {isCorrection && !!correctionReason && (
          <Text size={12} color={NC.info.main} numberOfLines={3}>
            {`Lý do: ${correctionReason}`}
          </Text>
        )}
      </View>
    </View>
  );
}

/**
 * Blocked evidence gets the shield whatever its type. A photo without an address gets the camera
 * icon, and a video gets its own icon even if it has an address.
 */
function Thumb({ evidence: { id, type, url, urlBlocked } }: Pick<Props, 'evidence'>) {
  const [isOpen, setIsOpen] = useState(false);
  // Serves closing and load errors alike, so a photo that fails to load doesn't leave an empty
  // viewer open.
  const close = () => setIsOpen(false);
  if (type !== EVIDENCE_TYPE.PHOTO || !url || urlBlocked)
    return (
      <View style={[styles.thumb, hrmLayout.center]}>
        <Icon name={urlBlocked ? 'solar:shield-warning-bold-duotone' : iconOf(type)} size={24} color={NC.grey.g500} />
      </View>
    );
  // The viewer stays mounted and is closed by a null address.
  return (
    <>
      <Pressable
        testID={`evidence-thumb-${id}`}
        accessibilityRole="imagebutton"
        accessibilityLabel="Xem ảnh bằng chứng"
        onPress={() => setIsOpen(true)}
      >
        <StoredPhoto source={url} contentFit="cover" style={styles.thumb} />
      </Pressable>
      <PhotoViewer uri={isOpen ? url : null} onClose={close} onError={close} />
    </>
  );
}

/**
 * Results that are neither photo nor video, such as a recorded value, fall through to the check
 * mark.
 */
const iconOf = (type: string) =>
  type === EVIDENCE_TYPE.PHOTO
    ? 'solar:camera-bold-duotone'
    : type === EVIDENCE_TYPE.VIDEO
      ? 'solar:videocamera-record-bold-duotone'
      : 'solar:check-circle-bold-duotone';

/**
 * The thumbnail is one shade of grey away from the row, so an icon's box stays visible.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 12, padding: 8, borderRadius: 12, backgroundColor: NC.grey.g200 },
  muted: { opacity: 0.8 },
  thumb: { width: 64, height: 64, borderRadius: 8, backgroundColor: NC.grey.g300 },
});
