/*
 * Draws a tinted box with an optional icon at the left and a column of title, badge and text
 * beside it. `tone` picks one entry of `TONES`, which supplies the colours of the text, the
 * background and the left bar together.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { Sign, type SignOf } from './Sign';

const { primary, grey, info, warning, error, success, status, domain } = PT.color;
/**
 * The keys are the permitted values of `tone`, so a new entry becomes a valid tone by itself. Each
 * entry needs all three colours, as `Note` reads them without a fallback.
 */
const TONES = {
  primary: { color: primary.dark, bg: primary.lighter, edge: primary.main },
  grey: { color: grey.g600, bg: grey.g200, edge: grey.g400 },
  info: { color: info.dark, bg: info.lighter, edge: info.main },
  overtime: { color: domain.overtime, bg: domain.overtimeBg, edge: domain.overtime },
  warning: { color: warning.dark, bg: warning.lighter, edge: warning.main },
  error: { color: error.dark, bg: error.lighter, edge: error.dark },
  danger: { color: status.rejected, bg: status.rejectedBg, edge: status.rejected },
  success: { color: success.dark, bg: success.lighter, edge: success.main },
};

type Props = {
  tone?: keyof typeof TONES;
  icon?: SignOf;
  /**
   * Replaces the tone's colour for the icon alone; title and text keep theirs.
   */
  iconColor?: string;
  /** A bar along the left edge. */
  edge?: boolean;
  /** Colour of a border around the note. */
  border?: string;
  /**
   * The badge sits in the title's line, so it appears only together with a title.
   */
  title?: string;
  /** After the title. */
  badge?: ReactNode;
  /** The text, which may contain a bold `Text`. */
  children?: ReactNode;
};

/** A message that is part of the page, unlike a `Toast`. */
export function Note({ tone = 'grey', icon, iconColor, edge, border, title, badge, children }: Props) {
  // Renamed because the prop `edge` is the switch that turns the bar on. If `border` is given too,
  // the left side still is 3 wide in the tone's colour, since React Native prefers the styles of a
  // single side to `borderWidth` and `borderColor`.
  const { color, bg, edge: edgeColor } = TONES[tone];
  return (
    <View
      style={[
        styles.note,
        { backgroundColor: bg },
        edge && { borderLeftWidth: 3, borderLeftColor: edgeColor },
        !!border && { borderWidth: 1, borderColor: border },
      ]}
    >
      {icon && <Sign icon={icon} size={18} color={iconColor ?? color} strokeWidth={2} />}
      <View style={styles.texts}>
        {title && (
          <View style={styles.title}>
            <Text size={13} weight="bold" color={color}>
              {title}
            </Text>
            {badge}
          </View>
        )}
        {children && (
          <Text size={12} color={color}>
            {children}
          </Text>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 10, padding: 12, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  title: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 6 },
});
