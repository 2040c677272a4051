/*
 * Shows the evidence of one checklist item, grouped by kind and not in the order of `items`:
 * photos, videos, blocked files, measurements. Photos open in a `PhotoViewer` on top, videos
 * through `openLink`, and the other lines can't be pressed. `EvidenceViewer` does the sorting and
 * holds the opened photo, while `Line` and `Caption` only draw what they are given.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import {
  HrmStatusPill,
  Text,
  HrmIcon,
  type HrmIconName,
  ExpandBadge,
  PhotoViewer,
  PressableView,
  StoredPhoto,
} from '@/components/hrm';
import { openLink } from '@/platform/openLink';
import { hrmLayout } from '@/theme/hrmLayout';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { NC } from '@/theme/NC';
import { joinWithDots } from '@/utils/joinWithDots';
import { measuredText } from '@/utils/vask/acceptableRange';
import { EVIDENCE_SEND_STATUS, EVIDENCE_TYPE } from '@/utils/vask/taskCodes';
import { EVIDENCE_BLOCKED_NOTE } from '@/utils/vask/taskLabels';
import type { VaskEvidence } from '@/utils/vask/taskRecords';
import { VASK_MARK_LABEL } from '@/utils/vask/taskTexts';
import { formatVaskMoment } from '@/utils/vask/vaskTime';
import { ictTodayIso } from '@/utils/vietnamTime';

type Props = {
  items: readonly VaskEvidence[];
  /** For measurements. */
  unit?: string | null;
};

/**
 * Evidence whose file can be opened. The narrowed `url` lets photos and videos use it below
 * without another check.
 */
type Stored = VaskEvidence & { url: string };
/**
 * An empty `url` counts as none, and a blocked item is left out even if it has one. Blocked items
 * get a line with a lock instead.
 */
const isStored = (evidence: VaskEvidence): evidence is Stored => !!evidence.url && !evidence.urlBlocked;

/** The evidence that the staff have sent for one checklist item. */
export function EvidenceViewer({ items, unit }: Props) {
  // Read once when the viewer mounts, so all captions are formatted against the same day, even if
  // midnight passes while the list is open.
  const [day] = useState(ictTodayIso);
  /** Undefined until a photo is opened, so that the many viewers of a checklist don't all mount a `PhotoViewer`. */
  const [viewed, setViewed] = useState<string | null>();
  // Sets null, not undefined: the `PhotoViewer` then stays mounted without a photo and is ready
  // for the next one. A photo that fails to load closes the same way.
  const close = () => setViewed(null);
  // This return has to stay below the `useState` calls, because React needs the same hooks in each
  // render, and `items` may fill up later.
  if (!items.length)
    return (
      <Text size={12} color={NC.grey.g500}>
        Chưa có ảnh/video bằng chứng.
      </Text>
    );

  const stored = items.filter(isStored);
  // Filtered from `stored`, so each photo here has a `url` for both the tile and the viewer.
  const photos = stored.filter(({ type }) => type === EVIDENCE_TYPE.PHOTO);
  // Counts photos only: one photo beside two videos still gets the full width and a height of 160,
  // while two photos share a row at 112.
  const isAlone = photos.length === 1;
  // The mark for late evidence comes once at the end, however many items were late, whereas the
  // mark for unsent evidence sits on its own photo.
  return (
    <View style={styles.viewer}>
      {photos.length > 0 && (
        <View style={styles.grid}>
          {photos.map((photo) => (
            <View key={photo.id} style={isAlone ? styles.wide : styles.tile}>
              <Pressable
                testID={`EvidenceViewer#photo-${photo.id}`}
                accessibilityRole="imagebutton"
                accessibilityLabel="Xem ảnh bằng chứng"
                onPress={() => setViewed(photo.url)}
              >
                <StoredPhoto source={photo.url} contentFit="cover" style={[styles.photo, isAlone && styles.high]} />
                <ExpandBadge />
                {photo.sendStatus === EVIDENCE_SEND_STATUS.PENDING_SYNC && (
                  <View style={styles.unsent}>
                    <HrmStatusPill label={VASK_MARK_LABEL.pendingSync} tone="warning" variant="solid" />
                  </View>
                )}
              </Pressable>
              <Caption evidence={photo} day={day} icon="solar:paperclip-bold-duotone" />
            </View>
          ))}
        </View>
      )}
      {stored
        .filter(({ type }) => type === EVIDENCE_TYPE.VIDEO)
        .map((video) => (
          <View key={video.id}>
            <Line icon="play-circle" iconColor={TONE_ICON_COLOR.brand} onPress={() => openLink(video.url)}>
              Video bằng chứng — chạm để mở
            </Line>
            <Caption evidence={video} day={day} icon="solar:videocamera-record-bold-duotone" />
          </View>
        ))}
      {items
        .filter(({ urlBlocked }) => urlBlocked)
        .map(({ id }) => (
          <Line key={id} icon="lock-closed" testID={`EvidenceViewer#blocked-${id}`}>
            {EVIDENCE_BLOCKED_NOTE}
          </Line>
        ))}
      {items
        .filter(({ type }) => type === EVIDENCE_TYPE.MEASUREMENT)
        .map(({ id, value }) => (
          <Line key={id} icon="speedometer-outline">
            {`Số đo: ${value == null ? '—' : measuredText(value, unit)}`}
          </Line>
        ))}
      {items.some(({ submittedLate }) => submittedLate) && (
        <HrmStatusPill label={VASK_MARK_LABEL.submittedLate} tone="warning" icon="time-outline" />
      )}
      {viewed !== undefined && <PhotoViewer uri={viewed} onClose={close} onError={close} />}
    </View>
  );
}

/**
 * One row with an icon and a text, used for videos, blocked files and measurements.
 */
type LineProps = {
  icon: HrmIconName;
  iconColor?: string;
  /** Opens something outside the app. */
  onPress?: () => void;
  testID?: string;
  /**
   * A single string, so a text with a value in it must be built as a template, as the measurements
   * do. Text and expression side by side in JSX would be several children.
   */
  children: string;
};

/**
 * `onPress` also decides on the trailing icon, so a line shows that it leads out of the app only
 * if it does.
 */
const Line = ({ icon, iconColor = TONE_ICON_COLOR.neutral, onPress, testID, children }: LineProps) => (
  <PressableView testID={testID} onPress={onPress} style={styles.line} pressedStyle={hrmLayout.pressed}>
    <HrmIcon name={icon} size={18} color={iconColor} />
    <Text size={13} narrowSize={12} color={NC.text.primary} style={hrmLayout.fill}>
      {children}
    </Text>
    {onPress && <HrmIcon name="open-outline" size={14} />}
  </PressableView>
);

/**
 * `day` is the viewer's own `day`, handed down so that captions don't each work out today's date.
 */
type CaptionProps = { evidence: VaskEvidence; day: string; icon: string };

/** Says who sent the evidence and when, and the reason if it is a correction. */
const Caption = ({ evidence: { submittedBy, actedAt, isCorrection, correctionReason }, day, icon }: CaptionProps) => (
  <View style={styles.caption}>
    <View style={styles.sender}>
      <Icon name={icon} size={13} color={NC.grey.g500} />
      <Text size={11} color={NC.grey.g600} numberOfLines={1} style={hrmLayout.fill}>
        {joinWithDots(submittedBy?.fullName, formatVaskMoment(actedAt, day))}
      </Text>
    </View>
    {isCorrection && <HrmStatusPill label="Đính chính" tone="info" />}
    {isCorrection && !!correctionReason && (
      <Text size={11} color={NC.info.main} numberOfLines={3}>
        {`Lý do: ${correctionReason}`}
      </Text>
    )}
  </View>
);

/**
 * Two tiles take 97% of a row, and `space-between` turns the other 3% into the gap between them. A
 * wider tile or a `columnGap` can push the second one onto the next row. `high` must follow
 * `photo` in the style list to replace its height.
 */
const styles = StyleSheet.create({
  viewer: { gap: 8 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 8 },
  wide: { width: '100%' },
  tile: { width: '48.5%' },
  photo: { width: '100%', height: 112, borderRadius: 10, backgroundColor: NC.grey.g200 },
  high: { height: 160 },
  unsent: { position: 'absolute', top: 6, left: 6 },
  line: {
    ...hrmLayout.row,
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderRadius: 10,
    backgroundColor: NC.grey.g200,
  },
  caption: { gap: 2, marginTop: 4 },
  sender: { flexDirection: 'row', alignItems: 'center', gap: 4 },
});
