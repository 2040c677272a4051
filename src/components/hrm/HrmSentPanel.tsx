/*
 * Shows a centred confirmation with an icon, a title, optional details and one button that leads
 * back. It keeps no state: the caller decides when to render it instead of the form.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { goBack } from '@/components/goBack';
import { TONE_ICON_COLOR } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { HrmStatusPill } from './HrmStatusPill';
import { Text } from './Text';

type Props = {
  icon?: HrmIconName;
  title: string;
  /** What was sent. */
  children?: ReactNode;
  /** What it waits for now. */
  waitsFor?: string;
  /**
   * Only the wording is up to the caller; the press itself always runs `goBack`.
   */
  buttonLabel: string;
};

/** Takes the place of a form whose request has been sent. */
export const HrmSentPanel = ({ icon = 'checkmark-circle', title, children, waitsFor, buttonLabel }: Props) => (
  <View style={styles.panel}>
    <HrmIcon name={icon} size={80} color={TONE_ICON_COLOR.success} />
    <Text accessibilityRole="header" weight="bold" size={19} style={styles.centered}>
      {title}
    </Text>
    {children}
    {!!waitsFor && <HrmStatusPill size="md" tone="info" icon="time-outline" label={waitsFor} />}
    <CButton title={buttonLabel} onPress={goBack} style={styles.button} />
  </View>
);

/**
 * `flex: 1` centres the content in the height that the parent gives, so the parent must have
 * height to spare.
 */
const styles = StyleSheet.create({
  panel: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 10, paddingHorizontal: 24 },
  centered: { textAlign: 'center' },
  button: { marginTop: 16, minWidth: 200 },
});
