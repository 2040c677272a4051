import { useLayoutEffect } from 'react';
// eslint-disable-next-line no-restricted-imports -- the one place for it
import { Modal, type ModalProps, StyleSheet } from 'react-native';
import { isHurriedTap, noteNewLayer } from './hurriedTaps';
import { TouchGuard } from './TouchGuard';

/** A window over the whole app. The second of two hurried taps that open or close it meets nothing. */
export function ModalWindow({ visible = true, children, ...modal }: ModalProps) {
  useLayoutEffect(() => {
    if (!visible) return;
    noteNewLayer();
    return () => noteNewLayer();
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
