import { useLayoutEffect } from 'react';
// eslint-disable-next-line no-restricted-imports -- all other files use ModalWindow
import { Modal, type ModalProps, StyleSheet } from 'react-native';
import { isHurriedTap, noteNewLayer } from './hurriedTaps';
import { TouchGuard } from './TouchGuard';

/**
 * Two taps within this many points count as in the same place. More than on a screen, because some windows measure
 * touch positions from below the status bar.
 */
const SAME_PLACE = 72;

/** A window over the whole app. If a tap opens or closes it, a hurried second tap in the same place is ignored. */
export function ModalWindow({ visible = true, children, ...modal }: ModalProps) {
  useLayoutEffect(() => {
    if (!visible) return;
    noteNewLayer(SAME_PLACE);
    return () => noteNewLayer(SAME_PLACE);
  }, [visible]);
  return (
    <Modal {...modal} visible={visible}>
      <TouchGuard style={styles.fill} isMisplaced={isHurriedTap}>
        {children}
      </TouchGuard>
    </Modal>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
