import { Alert, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native';
import { CButton, type CButtonVariant } from '@/components/CButton';
import { hrmPalette } from '@/theme/hrmPalette';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { useBottomSpace } from './useBottomSpace';
import { useHrmWide } from './useHrmWide';

export type HrmActionSpec = {
  label: string;
  onPress: () => void;
  /** "danger" is for the primary and the secondary action, "warning" for the tertiary one. */
  tone?: 'primary' | 'danger' | 'warning';
  loading?: boolean;
  disabled?: boolean;
  testID?: string;
  /** Of the secondary action only. */
  style?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
  /** A question to ask before `onPress` is called. */
  confirm?: { title: string; message: string; confirmLabel?: string };
};

type Props = { primary: HrmActionSpec; secondary?: HrmActionSpec; tertiary?: HrmActionSpec };

/** The buttons at the bottom of a screen. They keep clear of the system's bar, so `Page` gets no bottom edge. */
export function HrmActionBar({ primary, secondary, tertiary }: Props) {
  const paddingBottom = useBottomSpace(12);
  const wide = useHrmWide();
  return (
    <View style={[styles.bar, { paddingBottom }]}>
      <View style={styles.buttons}>
        {tertiary &&
          (tertiary.tone === 'warning' ? (
            <ActionButton {...tertiary} variant="outline" style={styles.warning} textStyle={styles.warningText} />
          ) : (
            <ActionButton {...tertiary} variant="ghost" style={undefined} textStyle={undefined} />
          ))}
        <View style={styles.row}>
          {secondary && (
            <ActionButton
              {...secondary}
              variant={secondary.tone === 'danger' ? 'danger' : 'outline'}
              flex={1}
              textStyle={[!wide && secondary.label.length > 10 && styles.twoLines, secondary.textStyle]}
            />
          )}
          <ActionButton
            {...primary}
            variant={primary.tone === 'danger' ? 'danger' : 'primary'}
            flex={2}
            style={undefined}
            textStyle={undefined}
          />
        </View>
      </View>
    </View>
  );
}

type ActionProps = HrmActionSpec & { variant: CButtonVariant; flex?: number };

function ActionButton({ label, onPress, confirm, style, textStyle, ...button }: ActionProps) {
  const ask = ({ title, message, confirmLabel = 'Đồng ý' }: NonNullable<HrmActionSpec['confirm']>) =>
    Alert.alert(title, message, [
      { text: 'Huỷ', style: 'cancel' },
      { text: confirmLabel, style: 'destructive', onPress },
    ]);
  return (
    <CButton
      {...button}
      title={label}
      hitSlop={{ top: 2, bottom: 2 }}
      onPress={() => (confirm ? ask(confirm) : onPress())}
      style={[styles.button, style]}
      textStyle={textStyle}
    />
  );
}

const styles = StyleSheet.create({
  bar: {
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: hrmPalette['surface-variant'],
    backgroundColor: hrmPalette['surface-container-lowest'],
  },
  // On a tablet in the middle, under the form.
  buttons: { width: '100%', maxWidth: 608, alignSelf: 'center', gap: 8 },
  row: { flexDirection: 'row', gap: 12 },
  button: { height: 44, paddingHorizontal: 8 },
  // For a label that needs more than a third of a phone's width.
  twoLines: { fontSize: 14, lineHeight: 18 },
  warning: { borderColor: TONE_ICON_COLOR.warning },
  warningText: { color: TONE_ICON_COLOR.warning },
});
