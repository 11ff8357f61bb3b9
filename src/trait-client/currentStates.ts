import { createStore } from 'zustand';
import { dataStore } from './dataStore';

interface CurrentStates {
  /** Whether a new state would arrive right now. */
  isListening: boolean;
  /** The resources that were asked for their states, and answered, since the channel last missed any. */
  resourceIds: ReadonlySet<string>;
}

/**
 * Which of the stored states are known to hold. The data store keeps the others too, but a breaker
 * that was off before a gap may be on by now.
 */
export const currentStates = createStore<CurrentStates>(() => ({
  isListening: true,
  resourceIds: new Set(),
}));

export const areStatesCurrentSelector =
  (resourceId: string) =>
  ({ isListening, resourceIds }: CurrentStates): boolean =>
    isListening && resourceIds.has(resourceId);

export const areStatesConfirmed = (resourceId: string): boolean =>
  currentStates.getState().resourceIds.has(resourceId);

export const setListening = (isListening: boolean): void => currentStates.setState({ isListening });

export const confirmStates = (told: string[]): void =>
  currentStates.setState(({ resourceIds }) => ({
    resourceIds: new Set([...resourceIds, ...told]),
  }));

/** Of all resources, unless some are named. */
export const doubtStates = (doubted?: string[]): void =>
  currentStates.setState(({ resourceIds }) => ({
    resourceIds: new Set(doubted && [...resourceIds].filter((id) => !doubted.includes(id))),
  }));

/**
 * The resources that weren't heard for so long that their last figures don't count any more. The next ones
 * do, once they are heard again.
 */
export const staleResources = createStore<Record<string, boolean>>(() => ({}));

/** Those of all resources. */
export const doubtFigures = (): void =>
  staleResources.setState(
    Object.fromEntries(Object.keys(dataStore.getState().metrics).map((id) => [id, true])),
  );
