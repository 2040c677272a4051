/*
 * Draws a tinted box with an icon beside an optional title and a body. The tone picks the
 * background, the default icon and the colours of icon and text, so a caller usually sets only
 * that. Bare text in the body gets a styled `Text` around it, because React Native can't render a
 * string directly in a `View`; elements are rendered as they come.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR, TONE_TEXT } from '@/theme/hrmTones';
import { HrmIcon, type HrmIconName } from './HrmIcon';
import { Text } from './Text';

/**
 * With only these four tones allowed, `ICON` must name an icon for each, and another `HrmTone` is
 * a type error.
 */
type CalloutTone = Extract<HrmTone, 'info' | 'warning' | 'danger' | 'success'>;

const ICON: Record<CalloutTone, HrmIconName> = {
  info: 'information-circle',
  warning: 'warning',
  danger: 'alert-circle',
  success: 'checkmark-circle',
};

/** Also true for "Còn {days} ngày", which has several children. */
const holdsText = (children: ReactNode) =>
  [children].flat().some((child) => typeof child === 'string' || typeof child === 'number');

type Props = { tone?: CalloutTone; icon?: HrmIconName; title?: string; children?: ReactNode };

/**
 * `icon` can default to `ICON[tone]` because `tone` is destructured before it. Passing `icon`
 * changes the glyph but keeps the tone's colours.
 */
export const HrmCallout = ({ tone = 'info', icon = ICON[tone], title, children }: Props) => (
  <View style={[styles.box, { backgroundColor: TONE_CHIP_BG[tone] }]}>
    <View style={styles.icon}>
      <HrmIcon name={icon} size={18} color={TONE_ICON_COLOR[tone]} />
    </View>
    <View style={styles.texts}>
      {!!title && (
        <Text weight="semibold" size={13} narrowSize={12} color={TONE_TEXT[tone]}>
          {title}
        </Text>
      )}
      {holdsText(children) ? (
        <Text size={13} narrowSize={12} color={TONE_TEXT[tone]}>
          {children}
        </Text>
      ) : (
        children
      )}
    </View>
  </View>
);

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, marginHorizontal: 16, marginBottom: 12, padding: 12, borderRadius: 12 },
  icon: { marginTop: 1 },
  texts: { flex: 1, gap: 2 },
});
