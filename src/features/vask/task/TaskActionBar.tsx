/*
 * Lays out the actions a task offers in up to two rows: text links above, buttons below. The
 * caller decides which actions exist by passing them or not; the bar decides their form. An info
 * link becomes a button when there is no main action, and the text links give way to the keyboard.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { CButton } from '@/components/CButton';
import { useBottomSpace } from '@/components/hrm';
import { NC, Text } from '@/components/vask';
import { useKeyboardStatus } from '@/hooks/useKeyboardStatus';
import { hrmLayout } from '@/theme/hrmLayout';

/**
 * testID is also the React key of a link, so it has to differ between links.
 */
type TaskAction = {
  label: string;
  onPress: () => void;
  testID: string;
  loading?: boolean;
  disabled?: boolean;
};
/**
 * The tone sets the colour and also the place: a warning always stays a text link.
 */
export type TaskLink = TaskAction & { tone: 'warning' | 'info' };

/**
 * Each action left out is simply not drawn. If claim and complete are both passed, only claim
 * appears.
 */
type Props = { links?: readonly TaskLink[]; cancel?: TaskAction; claim?: TaskAction; complete?: TaskAction };

/** The actions of a task, at the bottom of its screen. */
export function TaskActionBar({ links = [], cancel, claim, complete }: Props) {
  // Hides the text links while typing, to leave more room for the task. The buttons stay.
  const { isShow: isTyping } = useKeyboardStatus();
  const paddingBottom = useBottomSpace(12);
  const primary = claim ?? complete;
  // With one warning and one info link and no claim or complete, the info link is a button and the
  // warning is text. Add claim and both are text, so that the main action stands out.
  const isButton = ({ tone }: TaskLink) => !primary && tone === 'info';
  const buttons = links.filter(isButton);
  const texts = links.filter((link) => !isButton(link));
  // Returning null also avoids the border and padding of an empty bar.
  if (!texts.length && !buttons.length && !cancel && !primary) return null;
  // Beside a cancel button the main action has flex 2 against 1, so it gets about two thirds of
  // the row; alone it has flex 1.
  return (
    <View style={[styles.bar, { paddingBottom }]}>
      {!isTyping && texts.length > 0 && (
        <View style={styles.links}>
          {texts.map(({ label, tone, testID, loading, disabled, onPress }) => (
            <Pressable
              key={testID}
              testID={testID}
              accessibilityRole="button"
              disabled={loading || disabled}
              hitSlop={6}
              onPress={onPress}
              style={styles.link}
            >
              <Text
                weight="semibold"
                size={13}
                narrowSize={12}
                color={tone === 'warning' ? NC.status.pending : NC.info.main}
              >
                {label}
              </Text>
            </Pressable>
          ))}
        </View>
      )}
      {(buttons.length > 0 || cancel || primary) && (
        <View style={[hrmLayout.row, styles.buttons]}>
          {buttons.map((link) => (
            <ActionButton key={link.testID} {...link} variant="outline" />
          ))}
          {cancel && <ActionButton {...cancel} variant="outline" style={styles.cancel} textStyle={styles.cancelText} />}
          {primary && <ActionButton {...primary} flex={cancel ? 2 : 1} />}
        </View>
      )}
    </View>
  );
}

type ActionButtonProps = TaskAction &
  Pick<React.ComponentProps<typeof CButton>, 'variant' | 'flex' | 'style' | 'textStyle'>;
/**
 * Buttons share the row equally unless flex says otherwise. The rest, including loading and
 * disabled, goes on to CButton unchanged.
 */
const ActionButton = ({ label, flex = 1, ...button }: ActionButtonProps) => (
  <CButton title={label} flex={flex} {...button} />
);

const styles = StyleSheet.create({
  bar: {
    gap: 8,
    paddingTop: 8,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: NC.divider,
    backgroundColor: NC.bg.paper,
  },
  links: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: 24 },
  link: { minHeight: 36, justifyContent: 'center' },
  // On a tablet as wide as the task above.
  buttons: { width: '100%', maxWidth: 608, alignSelf: 'center' },
  cancel: { borderColor: NC.error.main },
  cancelText: { color: NC.error.main },
});
