/*
 * Draws a coloured box with an icon, an optional title and a text. The tone sets the ink, the
 * background and the usual icon in one go, and a caller can replace the icon alone.
 */
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/components/design';
import { Text } from '@/components/hrm';
import { RC } from './recruitLook';

const INFO = 'solar:info-circle-bold-duotone';
/**
 * The keys are also the values that the tone prop accepts, so a new entry here is at once a new
 * tone.
 */
const tones = {
  info: { ink: RC.info.dark, background: '#E3F2FD', icon: INFO },
  warning: { ink: RC.status.pending, background: RC.status.pendingBg, icon: 'solar:danger-triangle-bold-duotone' },
  neutral: { ink: RC.grey.g700, background: RC.grey.g200, icon: INFO },
};

type Props = { tone?: keyof typeof tones; icon?: string; title?: string; children: string };

export function RecruitNote({ tone = 'info', icon, title, children }: Props) {
  // The icon of the tone is renamed because the prop has the same name. Only a missing icon falls
  // back to it.
  const { ink, background, icon: usual } = tones[tone];
  return (
    <View style={[styles.box, { backgroundColor: background }]}>
      <Icon name={icon ?? usual} size={18} color={ink} />
      <View style={styles.texts}>
        {!!title && (
          <Text weight="bold" size={13} narrowSize={12} color={ink}>
            {title}
          </Text>
        )}
        <Text size={13} narrowSize={12} color={ink} style={styles.text}>
          {children}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexDirection: 'row', gap: 8, padding: 12, borderRadius: 12 },
  texts: { flex: 1, gap: 2 },
  text: { lineHeight: 19 },
});
