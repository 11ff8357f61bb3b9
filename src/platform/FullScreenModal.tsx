import { Modal, type ModalProps } from 'react-native';
import { goBackInTopmost, useLayer } from './layers';

export type FullScreenModalProps = Omit<ModalProps, 'visible' | 'onRequestClose'> & {
  /** What a screen reader calls it. */
  name: string;
  visible: boolean;
  /** The back button, of Android and of the browser, and the Escape key. */
  onRequestClose: () => void;
};

/** A window of its own over the whole app, sheets and alerts included. */
export function FullScreenModal({ name, ...props }: FullScreenModalProps) {
  const root = useLayer({ kind: 'window', isOpen: props.visible, onBack: props.onRequestClose });
  // Android tells a window itself of the back button, which may belong to a question within.
  return (
    <Modal
      ref={root as never}
      aria-label={name}
      {...props}
      onRequestClose={() => void goBackInTopmost()}
    />
  );
}
