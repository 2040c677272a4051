import { useLayoutEffect } from 'react';
// eslint-disable-next-line no-restricted-imports -- the one place for it
import { Modal, type ModalProps, StyleSheet } from 'react-native';
import { isHurriedTap, noteNewLayer } from './hurriedTaps';
import { TouchGuard } from './TouchGuard';

/** Some windows count their touches from below the clock. */
const SAME_PLACE = 72;

/** A window over the whole app. The second of two hurried taps that open or close it meets nothing. */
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
