/*
 * Shows the settings panel for speech and lets the user try out a voice. On mount it loads the
 * stored settings; until they arrive it shows the defaults and whatever the store holds for the
 * switch. Whether speech is on lives in the shared store, while voice and speed are copies local
 * to the panel. A change shows on screen first and then goes to its service; only a failed change
 * of the switch is taken back.
 */
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import { Switch } from '@/components/design/Switch';
import { GoogleTTS } from '@/services/speech/GoogleTTS';
import { TTSService } from '@/services/speech/TTSService';
import { useTTSStore } from '@/stores/useTTSStore';
import { R } from '@/theme/R';
import { DEFAULT_VOICE, SpeedChoice, VoiceChoice } from './SpeechChoices';
import { testFailureText } from './testFailureText';

const { colors, images, values } = R;

const SAMPLE = 'Xin chào, đây là giọng đọc thử nghiệm cho ứng dụng bếp.';

/** Switch, voice and speed of the spoken announcements. Every change takes effect at once. */
export function TTSSettings({ onClose }: { onClose: () => void }) {
  const { enabled, setEnabled } = useTTSStore();
  const [voice, setVoice] = useState(DEFAULT_VOICE);
  // Text, because the ids of the choices are strings: a stored 1 becomes '1' here and 1 again on
  // its way to the service.
  const [speed, setSpeed] = useState('0');
  const [isTesting, setIsTesting] = useState(false);
  const [error, setError] = useState('');

  useEffect(() => {
    const load = async () => {
      // The reads run one after the other. If this one fails, the voice and speed aren't read
      // either; if the next one fails, the switch already shows its stored state.
      setEnabled((await TTSService.getSettings()).enabled);
      const stored = await GoogleTTS.getSettings();
      setVoice(stored.voice || DEFAULT_VOICE);
      // No stored speed gives '0', the middle choice. A value between the choices, such as 0.5,
      // highlights none of them, but a trial still uses it.
      setSpeed(String(stored.speed ?? 0));
    };
    load().catch(() => {}); // keep what is shown
  }, [setEnabled]);

  const switchSpeech = (next: boolean) => {
    setEnabled(next);
    // The screen doesn't wait for the service. If turning speech off fails, `!next` is true and
    // the switch goes back on.
    TTSService.updateSettings({ enabled: next }).catch(() => setEnabled(!next));
  };

  const test = async () => {
    if (isTesting) return;
    setIsTesting(true);
    // Otherwise the message of the last failure would still be shown while the new trial runs.
    setError('');
    try {
      // Voice and speed are passed along, so the trial uses what is on the screen even if storing
      // it hasn't finished. Text that isn't a number gives NaN, which becomes 0.
      await GoogleTTS.speak(SAMPLE, { voice, speed: Number(speed) || 0 });
    } catch (failure) {
      setError(testFailureText(failure));
    }
    // Reached after a failure too, since the error is caught above; without this the button would
    // stay disabled.
    setIsTesting(false);
  };

  return (
    <View style={styles.panel}>
      <View style={styles.header}>
        <CText type="semiBold" size="large" accessibilityRole="header" style={styles.grow}>
          Cài đặt đọc món
        </CText>
        <CTouchable accessibilityRole="button" accessibilityLabel="Đóng" onPress={onClose} style={styles.close}>
          <CIcon source={images.icClose} size={20} tintColor={colors.slate700} />
        </CTouchable>
      </View>
      <ScrollView style={styles.body} contentContainerStyle={styles.content}>
        <View style={styles.switchRow}>
          <CText type="medium" style={styles.grow}>
            Bật đọc món
          </CText>
          <Switch
            accessibilityLabel="Bật đọc món"
            color={colors.primary}
            value={enabled}
            onValueChange={switchSpeech}
          />
        </View>
        <CText type="medium">Giọng đọc</CText>
        <VoiceChoice
          selected={voice}
          onSelect={(next) => {
            setVoice(next);
            // Not awaited, so the highlight moves at once. Only the voice is sent, as the speed
            // has its own update below.
            void GoogleTTS.updateSettings({ voice: next });
          }}
        />
        <CText type="medium">Tốc độ đọc</CText>
        <SpeedChoice
          selected={speed}
          onSelect={(next) => {
            setSpeed(next);
            void GoogleTTS.updateSettings({ speed: Number(next) });
          }}
        />
        <CButton
          title={isTesting ? 'Đang phát…' : 'Thử giọng đọc'}
          disabled={isTesting || !enabled}
          onPress={() => void test()}
        />
        {error ? (
          <View accessibilityRole="alert" style={styles.error}>
            <CText size="small" lineHeight="medium" color={colors.red}>
              {error}
            </CText>
          </View>
        ) : null}
        <View style={styles.info}>
          <CText size="small" lineHeight="medium" color={colors.slate600}>
            Sử dụng Google Cloud Text-to-Speech (giọng tiếng Việt vi-VN). Chọn giọng → bấm “Thử giọng đọc” để nghe trước
            khi áp dụng.
          </CText>
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * The panel and its body may shrink but the header doesn't, so in a low window the settings scroll
 * while the title and the close button stay in view. `flexGrow: 0` keeps the body no higher than
 * its content.
 */
const styles = StyleSheet.create({
  panel: { flexShrink: 1, borderRadius: 12, backgroundColor: colors.white(), overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', paddingLeft: values.paddingBig, paddingVertical: 4 },
  grow: { flex: 1 },
  close: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  body: { flexGrow: 0, flexShrink: 1 },
  content: { gap: 12, paddingHorizontal: values.paddingBig, paddingBottom: values.paddingBig },
  switchRow: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  error: { padding: values.padding, borderWidth: 1, borderColor: colors.red, borderRadius: 8 },
  info: { padding: values.padding, borderRadius: 8, backgroundColor: colors.slate100 },
});
