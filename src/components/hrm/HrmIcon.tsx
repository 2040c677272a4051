import Ionicons from '@expo/vector-icons/Ionicons';
import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { hrmLayout } from '@/theme/hrmLayout';
import { type HrmColorRole, hrmColor } from '@/theme/hrmPalette';
import { type HrmTone, TONE_CHIP_BG, TONE_ICON_COLOR } from '@/theme/hrmTones';

/** A glyph name of the kit's icon font. */
export type HrmIconName = ComponentProps<typeof Ionicons>['name'];

type IconProps = { name: HrmIconName; size?: number; color?: HrmColorRole | (string & {}) };

/** An icon of the kit. Screen readers ignore it, so a button with only an icon needs a label. */
export const HrmIcon = ({ name, size = 20, color = TONE_ICON_COLOR.neutral }: IconProps) => (
  <Ionicons aria-hidden name={name} size={size} color={hrmColor(color)} />
);

type ChipProps = {
  icon: HrmIconName;
  tone?: HrmTone;
  /** Both override the tone's colours. */
  color?: string;
  background?: string;
  size?: number;
  iconSize?: number;
  round?: boolean;
};

/** An icon on a background in the colour of its tone. */
export const HrmIconChip = ({
  icon,
  tone = 'neutral',
  color = TONE_ICON_COLOR[tone],
  background = TONE_CHIP_BG[tone],
  size = 36,
  iconSize = size / 2,
  round = false,
}: ChipProps) => (
  <View
    style={[
      hrmLayout.center,
      { width: size, height: size, borderRadius: round ? size / 2 : 12, backgroundColor: hrmColor(background) },
    ]}
  >
    <HrmIcon name={icon} size={iconSize} color={color} />
  </View>
);
