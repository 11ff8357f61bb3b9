/*
 * Keeps the one modal in state and changes it on events, so code outside React can open and close
 * it. Closing takes two steps: the event only turns `visible` off, and the content stays mounted
 * until the container reports that it has slid away.
 */
import { type PropsWithChildren, useState } from 'react';
import { Covered } from '@/platform/Covered';
import { useEventListener } from '@/shell/hooks/eventListener';
import { lazyComponent } from '@/shell/lazyComponent';
import {
  type ModalContent,
  ModalEventEmitter,
  ModalEvents,
  type ModalOptions,
} from '@/shell/modals';

const ModalContainer = lazyComponent(
  async () => (await import('@/legacy/components/ModalContainer')).ModalContainer,
);

type Modal = { id: number; Content: ModalContent; options: ModalOptions; visible: boolean };

/** Shows the app's one modal over its children. A modal opened over another takes its place. */
export function ModalHost({ children }: PropsWithChildren) {
  const [modal, setModal] = useState<Modal>();

  // The id goes up by one from the modal being replaced, so opening the same component again still
  // mounts it afresh.
  useEventListener(ModalEventEmitter, ModalEvents.OPEN, (Content, options) =>
    setModal((previous) => ({ id: (previous?.id ?? 0) + 1, Content, options, visible: true })),
  );
  // A close without an open modal leaves the state undefined.
  useEventListener(ModalEventEmitter, ModalEvents.CLOSE, () =>
    setModal((open) => open && { ...open, visible: false }),
  );

  const onClosed = () => {
    modal?.options.onClosed?.();
    // Another modal may have opened while this one slid away.
    setModal((current) => (current?.visible ? current : undefined));
  };

  return (
    <>
      <Covered isCovered={modal?.visible ?? false}>{children}</Covered>
      {modal && (
        <ModalContainer
          {...modal.options}
          contentKey={modal.id}
          visible={modal.visible}
          onClosed={onClosed}
        >
          <modal.Content key={modal.id} />
        </ModalContainer>
      )}
    </>
  );
}
