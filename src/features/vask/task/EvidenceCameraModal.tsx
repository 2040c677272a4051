/*
 * Lets the person take a photo or a video inside a full-screen window, look at the result and hand
 * it over as a file. Without camera access the window shows a request for permission; once access
 * is there, the camera takes its place. A finished shot is kept as a local address, and that
 * address alone decides between camera and preview: taking a shot sets it, retaking clears it.
 * Confirming wraps the address in a name and MIME type and passes it to the caller once.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { CButton } from '@/components/CButton';
import { HrmIcon, RoundIconButton, StoredPhoto } from '@/components/hrm';
import { QrCamera, type QrCameraRef } from '@/components/QrCamera';
import { NC, Text } from '@/components/vask';
import { hrmLayout } from '@/theme/hrmLayout';
import type { EvidenceFile } from '../data/evidenceApi';
import { useCameraAccess } from './useCameraAccess';

/**
 * Goes to film() as its limit, so the unit is the one QrCamera uses there. Photos ignore it.
 */
const LONGEST_FILM = 60;
/** Behind white icons: the camera's picture may be white, too. */
const SHADE = 'rgba(0,0,0,0.5)';

/**
 * Both screens in the window get these props whole, so a new one reaches the permission request
 * and the camera alike.
 */
type Props = {
  /**
   * Decides which access is asked for, which camera call runs, the wording, and the extension and
   * MIME type of the file.
   */
  mode: 'photo' | 'video';
  /**
   * Also called through onRequestClose, which is how Android's back button arrives.
   */
  onClose: () => void;
  /** The caller has to unmount the camera. */
  onCaptured: (file: EvidenceFile) => void;
  /**
   * Both the permission request and the camera build a "-close" ID from it. They never clash, as
   * one or the other is drawn.
   */
  testIDPrefix: string;
};

/**
 * Takes one photo or video on the spot. Mount it only while it is open: a shot that is finished after closing is then
 * dropped, instead of being saved for the next item.
 */
export function EvidenceCameraModal(props: Props) {
  // True asks for the microphone too, which a video needs and a photo doesn't.
  const { isReady, grant } = useCameraAccess(props.mode === 'video');
  return (
    <ModalWindow
      visible
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      onRequestClose={props.onClose}
    >
      <View style={styles.window}>{isReady ? <EvidenceCamera {...props} /> : <Access {...props} grant={grant} />}</View>
    </ModalWindow>
  );
}

/**
 * Stands in for the camera until access is given. The close link matters here: a person who
 * refuses access needs a way out of the full-screen window.
 */
const Access = ({ mode, onClose, testIDPrefix, grant }: Props & { grant: () => void }) => (
  <View style={[hrmLayout.fill, hrmLayout.center, styles.access]}>
    <HrmIcon name="camera" size={48} color="#FFFFFF" />
    <Text size={15} color="#FFFFFF" style={hrmLayout.textCenter}>
      {mode === 'video' ? 'Cần quyền máy ảnh và micro để quay video bằng chứng' : 'Cần quyền máy ảnh để nộp bằng chứng'}
    </Text>
    <CButton title="Cấp quyền" onPress={grant} />
    <Pressable testID={`${testIDPrefix}-close`} accessibilityRole="button" onPress={onClose} style={styles.link}>
      <Text size={14} color="#FFFFFF" style={styles.underlined}>
        Đóng
      </Text>
    </Pressable>
  </View>
);

/**
 * Moves from idle to taking or filming and back to idle, then to the preview if there is a shot.
 */
function EvidenceCamera({ mode, onClose, onCaptured, testIDPrefix }: Props) {
  const { top, bottom } = useSafeAreaInsets();
  // Null while the preview is shown, because QrCamera is unmounted then; hence the optional calls
  // below.
  const camera = useRef<QrCameraRef>(null);
  // Undefined means the camera is shown.
  const [shot, setShot] = useState<string>();
  // A photo uses 'taking' and a video 'filming'. The first disables the shutter; the second must
  // leave it enabled, as the same button stops the film.
  const [stage, setStage] = useState<'idle' | 'taking' | 'filming'>('idle');
  // State is updated too late for the second of two hurried taps.
  const isUsed = useRef(false);
  const films = mode === 'video';

  // For a video this waits as long as film() is running, so everything after the await happens
  // once the recording has ended. If the camera returns no address, shot stays undefined and the
  // person remains at the camera.
  const take = async () => {
    setStage(films ? 'filming' : 'taking');
    // film() gives the address itself, takeStill() an object that contains it.
    const uri = films ? await camera.current?.film(LONGEST_FILM) : (await camera.current?.takeStill(0.7))?.uri;
    setStage('idle');
    setShot(uri);
  };
  // The first press starts a film and the second stops it. Stopping sets no state here: the take()
  // that is still waiting does that when film() returns.
  const press = () => {
    if (stage === 'filming') camera.current?.stopFilm();
    else if (stage === 'idle') void take();
  };
  // isUsed is never set back, so this instance hands over one file at most, even after a retake.
  // The next shot needs a new mount.
  const use = () => {
    if (!shot || isUsed.current) return;
    isUsed.current = true;
    // The time keeps names apart: at 1700000000000 a photo is called bang-chung-1700000000000.jpg.
    const name = `bang-chung-${Date.now()}`;
    onCaptured(
      films
        ? { uri: shot, name: `${name}.mp4`, mimeType: 'video/mp4' }
        : { uri: shot, name: `${name}.jpg`, mimeType: 'image/jpeg' },
    );
  };

  // The preview replaces the camera instead of covering it, so retaking mounts a new QrCamera. A
  // video gets a notice and isn't played.
  if (shot)
    return (
      <>
        {films ? (
          <View style={[hrmLayout.fill, hrmLayout.center, styles.access]}>
            <HrmIcon name="videocam" size={64} color="#FFFFFF" />
            <Text weight="semibold" size={16} color="#FFFFFF">
              Đã quay xong
            </Text>
          </View>
        ) : (
          <StoredPhoto source={shot} contentFit="contain" style={hrmLayout.fill} />
        )}
        <View style={[hrmLayout.row, styles.choice, { paddingBottom: bottom + 16 }]}>
          <CButton
            flex={1}
            variant="outline"
            title={films ? 'Quay lại' : 'Chụp lại'}
            onPress={() => setShot(undefined)}
            style={styles.retake}
            textStyle={styles.white}
            testID={`${testIDPrefix}-retake`}
          />
          <CButton
            flex={1}
            title={films ? 'Dùng video này' : 'Dùng ảnh này'}
            onPress={use}
            testID={`${testIDPrefix}-use`}
          />
        </View>
      </>
    );
  return (
    <>
      <QrCamera ref={camera} films={films} />
      <View style={[styles.head, { top: top + 12 }]}>
        <RoundIconButton
          icon="close"
          label="Đóng"
          size={44}
          iconSize={24}
          color="#FFFFFF"
          background={SHADE}
          onPress={onClose}
          testID={`${testIDPrefix}-close`}
        />
        <Text weight="bold" size={16} color="#FFFFFF" style={styles.title}>
          {films ? 'Quay video bằng chứng' : 'Chụp ảnh bằng chứng'}
        </Text>
      </View>
      <Pressable
        testID={`${testIDPrefix}-shutter`}
        accessibilityRole="button"
        accessibilityLabel={films ? (stage === 'filming' ? 'Dừng quay' : 'Quay') : 'Chụp'}
        disabled={stage === 'taking'}
        onPress={press}
        style={[styles.shutter, { bottom: bottom + 32 }, stage === 'taking' && styles.busy]}
      >
        <View style={[styles.disc, films && styles.red, stage === 'filming' && styles.square]} />
      </Pressable>
    </>
  );
}

/**
 * Radii of half the width make circles: 38 for 76, 30 for 60. While filming, square comes last in
 * the style list, so its 28 by 28 wins over the disc's size, and the red stays.
 */
const styles = StyleSheet.create({
  window: { flex: 1, backgroundColor: 'black' },
  access: { gap: 16, padding: 32 },
  link: { minHeight: 48, justifyContent: 'center', paddingHorizontal: 16 },
  underlined: { textDecorationLine: 'underline' },
  head: { position: 'absolute', left: 16, right: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flexShrink: 1, paddingHorizontal: 14, paddingVertical: 8, borderRadius: 22, backgroundColor: SHADE },
  shutter: {
    ...hrmLayout.center,
    position: 'absolute',
    alignSelf: 'center',
    width: 76,
    height: 76,
    borderRadius: 38,
    borderWidth: 4,
    borderColor: 'white',
    backgroundColor: SHADE,
  },
  busy: { opacity: 0.5 },
  disc: { width: 60, height: 60, borderRadius: 30, backgroundColor: 'white' },
  red: { backgroundColor: NC.error.main },
  square: { width: 28, height: 28, borderRadius: 6 },
  choice: { gap: 12, paddingTop: 16, paddingHorizontal: 16 },
  retake: { borderColor: 'white' },
  white: { color: 'white' },
});
