import type { NavigationState, PartialState } from '@react-navigation/native';
import { useEffect } from 'react';
import { followBrowserHistory } from '@/platform/backHandler';
import { store } from '@/store';
import { ModalEventEmitter, ModalEvents } from './modals';
import { NavigationService } from './services/navigation';

type State = NavigationState | PartialState<NavigationState>;

/** The steps back inside a navigator and those within it. */
function countSteps(state?: State): number {
  if (!state) return 0;
  const { history, index = state.routes.length - 1, routes, type } = state;
  const own = type === 'tab' ? (history?.length ?? 1) - 1 : index;
  return own + countSteps(routes[index]?.state);
}

/** Beneath the top navigator's screens lies only the loading guard, so those steps don't count. */
function countScreensBehind(): number {
  const top = NavigationService.getRootState();
  return countSteps(top?.routes[top.index]?.state);
}

/** Lets the browser's back button go back in the app as a phone's does. */
export function useBrowserBack(): void {
  useEffect(() => {
    let isModalOpen = false;
    const { align, stop } = followBrowserHistory({
      getDepth: () => countScreensBehind() + (isModalOpen ? 1 : 0),
      goBack: () => NavigationService.goBack(),
    });
    const onModal = (isOpen: boolean) => () => {
      isModalOpen = isOpen;
      align();
    };
    const onOpen = onModal(true);
    const onClose = onModal(false);

    ModalEventEmitter.on(ModalEvents.OPEN, onOpen);
    ModalEventEmitter.on(ModalEvents.CLOSE, onClose);
    // The store hears of every change of screen.
    const unsubscribe = store.subscribe(align);
    return () => {
      ModalEventEmitter.off(ModalEvents.OPEN, onOpen);
      ModalEventEmitter.off(ModalEvents.CLOSE, onClose);
      unsubscribe();
      stop();
    };
  }, []);
}
