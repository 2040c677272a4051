import { StyleSheet, View } from 'react-native';
import { HrmAvatarInitials } from './HrmAvatarInitials';
import { HrmIcon } from './HrmIcon';

type Props = { name: string | null | undefined; selectMode: boolean; selected: boolean };

/** The start of a row: the person's initials or, while rows are being selected, a tick. */
export const AvatarOrTick = ({ name, selectMode, selected }: Props) =>
  selectMode ? (
    <View style={styles.tick}>
      <HrmIcon
        name={selected ? 'checkmark-circle' : 'ellipse-outline'}
        size={28}
        color={selected ? 'primary' : 'outline'}
      />
    </View>
  ) : (
    <HrmAvatarInitials name={name} />
  );

const styles = StyleSheet.create({ tick: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center' } });
