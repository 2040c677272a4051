/*
 * Offers a camera button and a library button that share one capture routine. A press runs
 * takeOrPickPhoto under useBusy, and the file it yields goes to onPicked with a generated name.
 * The file is not stored here: keeping it is up to the parent.
 */
import { StyleSheet, View } from 'react-native';
import { Button, Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { photoName, takeOrPickPhoto } from '@/components/takeOrPickPhoto';
import { useBusy } from '@/hooks/useBusy';
import { EVIDENCE_ICON, OC } from '../../components';

export type OpsAttachment = { uri: string; name: string };

/**
 * The keys double as the allowed values of the kind prop, so an entry added here widens that prop
 * too.
 */
const LOOKS = {
  anh: {
    icon: 'solar:camera-bold-duotone',
    take: 'Chụp ảnh',
    pick: 'Chọn từ thư viện',
    hint: 'Ảnh hiện trạng gắn vào đúng đầu việc này.',
  },
  video: {
    icon: EVIDENCE_ICON.video,
    take: 'Quay video',
    pick: 'Chọn video từ thư viện',
    hint: 'Video hiện trạng gắn vào đúng đầu việc này.',
  },
};

type Props = {
  kind?: keyof typeof LOOKS;
  editable: boolean;
  onPicked: (attachment: OpsAttachment) => void;
  /**
   * A step can show a photo capture and a video capture at once; the prefix keeps their test ids
   * apart.
   */
  testIDPrefix: string;
};

/** Takes a photo or video as evidence, or picks one from the library. */
export function OpsEvidenceCapture({ kind = 'anh', editable, onPicked, testIDPrefix }: Props) {
  const { isBusy, run } = useBusy();
  const { icon, take, pick, hint } = LOOKS[kind];
  const capture = (from: 'camera' | 'library') =>
    run(async () => {
      const refusal = 'Cần quyền truy cập thư viện để nộp bằng chứng.';
      const taken = await takeOrPickPhoto({ from, refusal, video: kind === 'video' });
      // When nothing was taken, the run ends without calling onPicked. Otherwise the name starts
      // with "bang-chung", whatever the file was called on the device.
      if (taken) onPicked({ uri: taken.uri, name: photoName(taken, 'bang-chung') });
    });
  // One flag serves both buttons, so a library pick cannot start while the camera run is still
  // pending.
  const isOff = !editable || isBusy;
  return (
    <View style={styles.column}>
      <Button
        testID={`${testIDPrefix}-camera`}
        fullWidth
        size="lg"
        disabled={isOff}
        startIcon={<Icon name={icon} size={20} color={OC.primary.contrast} />}
        onPress={() => capture('camera')}
      >
        {take}
      </Button>
      <Button
        testID={`${testIDPrefix}-library`}
        size="sm"
        variant="soft"
        color="info"
        disabled={isOff}
        startIcon={<Icon name={EVIDENCE_ICON.anh} size={16} color={OC.info.dark} />}
        onPress={() => capture('library')}
      >
        {pick}
      </Button>
      <Text size={12} narrowSize={11} color={OC.grey.g600}>
        {hint}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({ column: { alignItems: 'center', gap: 10 } });
