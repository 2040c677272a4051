import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { ModalWindow } from '@/components/ModalWindow';
import { FormScrollView } from '@/components/FormScrollView';
import { KeyboardArea } from '@/components/KeyboardArea';
import { Text } from '@/components/hrm';
import { PT } from '@/theme/PT';
import { layout } from './layout';
import { Sign } from './Sign';

type Props = {
  visible: boolean;
  /** Called by a press on the veil or on the cross beside a title, and if `modal` by the system's back button. */
  onClose?: () => void;
  /** Opens in its own window, which the system's back button closes. Other sheets belong in the screen's `over`. */
  modal?: boolean;
  veil?: string;
  title?: string;
  /** In place of a title. Doesn't scroll with the content. */
  head?: ReactNode;
  /** Lies over the panel, such as a toast. */
  cover?: ReactNode;
  /** Height of the panel. By default it is as high as its content. */
  height?: `${number}%`;
  /** In the middle of the screen, without a handle. */
  dialog?: boolean;
  /** Doesn't scroll with the content. */
  footer?: ReactNode;
  /** Rendered even while a modal sheet is closing: render nothing if the record is gone by then. */
  children?: ReactNode;
};

export function ProtoSheet({ visible, modal, ...sheet }: Props) {
  if (!modal) return visible && <Layer {...sheet} />;
  return (
    <ModalWindow
      transparent
      statusBarTranslucent
      navigationBarTranslucent
      animationType="slide"
      visible={visible}
      onRequestClose={sheet.onClose}
    >
      <Layer {...sheet} />
    </ModalWindow>
  );
}

function Layer({
  onClose,
  veil = 'rgba(0,31,63,0.6)',
  title,
  head,
  cover,
  height,
  dialog,
  footer,
  children,
}: Omit<Props, 'visible' | 'modal'>) {
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={styles.layer}>
      <KeyboardArea style={[{ backgroundColor: veil }, dialog ? styles.middle : styles.atBottom]}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Đóng"
          disabled={!onClose}
          onPress={onClose}
          style={StyleSheet.absoluteFill}
        />
        <View style={dialog ? styles.dialog : [styles.panel, { height, paddingBottom: 24 + bottom }]}>
          {!dialog && <View style={styles.handle} />}
          {title && (
            <View style={styles.head}>
              <Text
                accessibilityRole="header"
                size={16}
                weight="bold"
                color={PT.color.text.primary}
                style={layout.fill}
              >
                {title}
              </Text>
              <Pressable accessibilityRole="button" accessibilityLabel="Đóng" hitSlop={12} onPress={onClose}>
                <Sign icon="x" size={22} color={PT.color.grey.g600} />
              </Pressable>
            </View>
          )}
          {head && <View style={styles.parts}>{head}</View>}
          <FormScrollView frameStyle={layout.shrink} contentContainerStyle={styles.parts}>
            {children}
          </FormScrollView>
          {footer && <View style={layout.columns}>{footer}</View>}
          {cover}
        </View>
      </KeyboardArea>
    </View>
  );
}

const styles = StyleSheet.create({
  // On Android, a higher `elevation` decides what is on top, not the order: raised cards would cover the sheet.
  layer: { ...StyleSheet.absoluteFill, zIndex: 1000, elevation: 1000 },
  atBottom: { justifyContent: 'flex-end' },
  middle: { justifyContent: 'center', padding: 24 },
  panel: {
    maxHeight: '88%',
    gap: 14,
    paddingTop: 10,
    paddingHorizontal: 20,
    borderTopLeftRadius: 24,
    borderTopRightRadius: 24,
    backgroundColor: PT.color.bg.paper,
  },
  dialog: { maxHeight: '88%', gap: 14, padding: 20, borderRadius: 20, backgroundColor: PT.color.bg.paper },
  handle: { alignSelf: 'center', width: 40, height: 4, borderRadius: 2, backgroundColor: PT.color.grey.g300 },
  head: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  parts: { gap: 14 },
});
