import type { LucideIcon, LucideProps } from 'lucide-react-native';
import type { ComponentType } from 'react';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { PT } from '@/theme/PT';

/** A name of the design kit's `Icon`, or an outline icon of "lucide-react-native/icons/…". */
export type SignOf = string | ComponentType<LucideProps>;

/** An outline icon that is also filled with its colour. */
export const filled = (Outline: LucideIcon) =>
  function Filled(props: LucideProps) {
    return <Outline {...props} fill={props.color} />;
  };

type Props = { icon: SignOf; size?: number; color?: string; /** Of outline icons only. */ strokeWidth?: number };

export const Sign = ({ icon: Outline, size = 20, color = PT.color.text.primary, strokeWidth = 2.5 }: Props) =>
  typeof Outline === 'string' ? (
    <Icon name={Outline} size={size} color={color} />
  ) : (
    <Outline size={size} color={color} strokeWidth={strokeWidth} />
  );

type TileProps = Props & {
  /** Behind the sign. */
  bg: string;
  /** Size of the tile. By default the icon is half as large. */
  tile?: number;
  round?: boolean;
  border?: string;
};

export const SignTile = ({ bg, tile = 40, size = tile / 2, round, border, ...sign }: TileProps) => (
  <View
    style={[
      styles.tile,
      { width: tile, height: tile, borderRadius: round ? tile / 2 : tile * 0.28, backgroundColor: bg },
      !!border && { borderWidth: 1, borderColor: border },
    ]}
  >
    <Sign {...sign} size={size} />
  </View>
);

const styles = StyleSheet.create({ tile: { alignItems: 'center', justifyContent: 'center' } });
