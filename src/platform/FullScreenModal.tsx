import { Modal, type ModalProps } from 'react-native';
import { goBackInTopmost, useLayer } from './layers';

export type FullScreenModalProps = Omit<ModalProps, 'visible' | 'onRequestClose'> & {
  /** What a screen reader calls the modal. */
  name: string;
  visible: boolean;
  /** Called for the back button, Android's or the browser's, and for the Escape key. */
  onRequestClose: () => void;
};

/** A window of its own over the whole app, sheets and alerts included. */
export function FullScreenModal({ name, ...props }: FullScreenModalProps) {
  const root = useLayer({ kind: 'window', isOpen: props.visible, onBack: props.onRequestClose });
  // Android sends the back button to this window, though an alert inside may be the topmost layer.
  return (
    <Modal
      ref={root as never}
      aria-label={name}
      {...props}
      onRequestClose={() => void goBackInTopmost()}
    />
  );
}
