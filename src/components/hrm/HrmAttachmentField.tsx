/*
 * Shows a form's chosen photos as rows with remove buttons, and adds more from the phone's photo
 * library. The component keeps no state of its own: adding and removing both hand a new array to
 * `onChange`, and the parent passes it back as `value`. Adding runs in a fixed order: room left,
 * permission, picker, then the merge in `withPicked`. The pick button disappears once there is no
 * room.
 */
import { Image } from 'expo-image';
import { Alert, Pressable, StyleSheet, View } from 'react-native';
import { ensureDevicePermission } from '@/platform/devicePermission';
import { photoLibraryPermission, pickPhotos } from '@/platform/photos';
import { showToast } from '@/platform/toast';
import { hrmLayout } from '@/theme/hrmLayout';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { formatFileSize, type HrmAttachmentDraft, withPicked } from '@/utils/hrm/attachmentDrafts';
import { HrmIcon } from './HrmIcon';
import { RoundIconButton } from './RoundIconButton';
import { Text } from './Text';

export type { HrmAttachmentDraft };

type Props = {
  value: HrmAttachmentDraft[];
  onChange: (drafts: HrmAttachmentDraft[]) => void;
  max: number;
  /** Draws the empty field as an error. */
  required?: boolean;
  error?: string;
  hint?: string;
};

/** Photos from the phone that a form will send. The screen uploads them. */
export function HrmAttachmentField({ value, onChange, max, required = false, error, hint }: Props) {
  // With a `max` of 5 and 3 drafts, 2 more may be picked. The result is negative if the parent
  // passes more drafts than `max`, so the checks compare with 0 by order and not by equality.
  const free = max - value.length;
  // Turns the pick button red whenever a required field is empty, even before the parent sets
  // `error`; that text is drawn separately below.
  const isMissing = required && !value.length;

  const pick = async () => {
    if (free <= 0) return Alert.alert('Đã đủ số lượng', `Tối đa ${max} tệp đính kèm.`);
    const access = { ...photoLibraryPermission, what: 'thư viện ảnh', purpose: 'đính kèm chứng từ' };
    // Any answer but "granted" ends the pick here, before the library is opened, and leaves the
    // drafts as they are.
    if ((await ensureDevicePermission(access)) !== 'granted') return;
    try {
      // The limit is the room left, not `max`, so that drafts already held count towards the
      // total.
      const photos = await pickPhotos({ limit: free, quality: 0.7 });
      // An empty result means that nothing was picked, so the parent isn't told of a change.
      // `withPicked` gets `max` as well, which holds the total down if the picker returns more
      // than its limit.
      if (photos.length) onChange(withPicked(value, photos, max));
    } catch {
      showToast({ type: 'danger', message: 'Không lấy được ảnh. Vui lòng thử lại.' });
    }
  };

  // The same photo can be in the list twice, so a row's key joins its index to the uri. Removal
  // goes by index for the same reason: filtering by uri would drop both copies.
  return (
    <View style={styles.field}>
      {!!hint && (
        <View style={styles.hint}>
          <View style={styles.hintIcon}>
            <HrmIcon name="information-circle" size={13} color={TONE_ICON_COLOR.warning} />
          </View>
          <Text size={12} color="warning-amber-strong" style={hrmLayout.fill}>
            {hint}
          </Text>
        </View>
      )}
      {value.map(({ uri, name, size }, i) => (
        <View key={`${i} ${uri}`} style={styles.draft}>
          <Image source={uri} contentFit="cover" style={styles.thumbnail} />
          <View style={hrmLayout.fill}>
            <Text weight="semibold" size={13} narrowSize={12} numberOfLines={1}>
              {name}
            </Text>
            {!!formatFileSize(size) && (
              <Text size={11} color="on-surface-variant">
                {formatFileSize(size)}
              </Text>
            )}
          </View>
          <RoundIconButton
            icon="close-circle"
            label={`Bỏ ${name}`}
            size={32}
            iconSize={20}
            color={TONE_ICON_COLOR.danger}
            onPress={() => onChange(value.filter((_, index) => index !== i))}
          />
        </View>
      ))}
      {free > 0 && (
        <Pressable
          accessibilityRole="button"
          onPress={() => void pick()}
          style={({ pressed }) => [styles.pick, isMissing && styles.missing, pressed && hrmLayout.pressedLight]}
        >
          <HrmIcon
            name="cloud-upload-outline"
            size={18}
            color={isMissing ? TONE_ICON_COLOR.danger : TONE_ICON_COLOR.neutral}
          />
          <Text
            weight="semibold"
            size={13}
            narrowSize={12}
            color={isMissing ? 'error-strong' : 'on-surface-variant'}
            style={hrmLayout.shrink}
          >
            {isMissing ? 'Vui lòng đính kèm chứng từ' : 'Đính kèm ảnh / tài liệu'}
          </Text>
        </Pressable>
      )}
      {!!error && (
        <Text accessibilityLiveRegion="polite" size={12} color="error-strong">
          {error}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: 8 },
  hint: {
    flexDirection: 'row',
    gap: 6,
    padding: 10,
    borderRadius: 10,
    backgroundColor: hrmPalette['warning-container'],
  },
  hintIcon: { marginTop: 2 },
  draft: { ...hrmLayout.row, gap: 10, padding: 8, borderRadius: 12, backgroundColor: hrmPalette['success-container'] },
  thumbnail: { width: 40, height: 40, borderRadius: 8, backgroundColor: hrmPalette['surface-container-lowest'] },
  pick: {
    minHeight: 52,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 12,
    borderRadius: 12,
    borderWidth: 2,
    borderStyle: 'dashed',
    borderColor: hrmPalette['outline-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  missing: { borderColor: hrmPalette.error, backgroundColor: hrmPalette['error-container'] },
});
