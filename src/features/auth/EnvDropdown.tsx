/*
 * Shows the current environment as a small trigger and opens a card with the choices just below
 * it. The card lives in a modal, outside the trigger's layout, so the trigger is measured in
 * window coordinates and the card is placed from those numbers. The component stores only the open
 * flag and the measured place; the selected environment belongs to the caller and changes through
 * onSelect. A press on the backdrop or a system request to close hides the card without choosing
 * anything.
 */
import { useRef, useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { ModalWindow } from '@/components/ModalWindow';
import { CIcon } from '@/components/CIcon';
import { CText } from '@/components/CText';
import { CTouchable } from '@/components/CTouchable';
import type { AppEnv } from '@/services/apis/environment';
import { R } from '@/theme/R';
import { ENVIRONMENTS, getEnvLabel } from './environments';

const { colors, images, values } = R;
const CARD_WIDTH = 280;

type Props = { env: AppEnv; onSelect: (env: AppEnv) => void };

export function EnvDropdown({ env, onSelect }: Props) {
  const trigger = useRef<View>(null);
  const windowWidth = useWindowDimensions().width;
  const [isOpen, setIsOpen] = useState(false);
  // All zeros until the first measurement has come in; a width of 0 is read below as "not measured
  // yet".
  const [place, setPlace] = useState({ x: 0, y: 0, width: 0, height: 0 });
  // The result arrives through a callback, so place changes in a later render than the call.
  const measure = () => trigger.current?.measureInWindow((x, y, width, height) => setPlace({ x, y, width, height }));
  const close = () => setIsOpen(false);
  // Lines up the right edges of card and trigger: in a window 400 wide, a trigger at x 280 with
  // width 100 gives 400 - 280 - 100 = 20. Before any measurement a margin of 20 is used, as the
  // formula would give the whole window width and push the card off the screen.
  const right = place.width > 0 ? windowWidth - place.x - place.width : 20;

  // The card's top is the trigger's lower edge plus a gap of 8, so y 500 and height 48 put it at
  // 556.
  return (
    <>
      <CTouchable
        ref={trigger}
        accessibilityRole="button"
        accessibilityLabel={`Môi trường: ${getEnvLabel(env)}`}
        style={styles.trigger}
        onLayout={measure}
        onPress={() => {
          measure(); // the form may have been scrolled
          // Opens without waiting for the measurement; if the trigger has moved, the card follows
          // when the new place arrives.
          setIsOpen(true);
        }}
      >
        <CText size="small">{getEnvLabel(env)}</CText>
        <CIcon source={images.icAngleDown} size={20} />
      </CTouchable>
      <ModalWindow visible={isOpen} transparent animationType="fade" statusBarTranslucent onRequestClose={close}>
        <Pressable accessibilityLabel="Đóng" style={styles.backdrop} onPress={close} />
        <View style={[styles.card, { top: place.y + place.height + 8, right }]}>
          {ENVIRONMENTS.map(({ envType, name }) => (
            <CTouchable
              key={envType}
              accessibilityRole="menuitem"
              accessibilityState={{ selected: envType === env }}
              style={[styles.row, envType === env && styles.selected]}
              onPress={() => {
                // The card closes right after the call, whatever onSelect goes on to do. Choosing
                // the current environment again also calls it.
                onSelect(envType);
                close();
              }}
            >
              <CText color={envType === env ? colors.black() : colors.darkBlue64}>{name}</CText>
            </CTouchable>
          ))}
        </View>
      </ModalWindow>
    </>
  );
}

const styles = StyleSheet.create({
  trigger: { minHeight: 48, flexDirection: 'row', alignItems: 'center' },
  backdrop: { ...StyleSheet.absoluteFill, backgroundColor: colors.modalBG() },
  card: {
    position: 'absolute',
    width: CARD_WIDTH,
    overflow: 'hidden',
    borderRadius: values.borderRadiusLarge,
    backgroundColor: colors.white(),
  },
  row: { minHeight: 48, justifyContent: 'center', paddingHorizontal: values.padding },
  selected: { backgroundColor: colors.darkBlue08 },
});
