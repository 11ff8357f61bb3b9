import { createStore } from 'zustand';
import { dataStore } from './dataStore';

interface CurrentStates {
  /** Whether a new state would arrive right now. */
  isListening: boolean;
  /** The resources whose states were asked for and answered since the channel last missed a message. */
  resourceIds: ReadonlySet<string>;
}

/**
 * Which of the stored states are known to be current. The data store keeps the others too, but a
 * breaker that was off before the connection was lost may be on by now.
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

/** Marks the states of these resources as possibly out of date, or of all if none are named. */
export const doubtStates = (doubted?: string[]): void =>
  currentStates.setState(({ resourceIds }) => ({
    resourceIds: new Set(doubted && [...resourceIds].filter((id) => !doubted.includes(id))),
  }));

/**
 * The resources out of reach for so long that their last figures don't count. They count again once
 * the states are current and new figures have had time to come.
 */
export const staleResources = createStore<Record<string, boolean>>(() => ({}));

/** Marks the last figures of all resources as out of date. */
export const doubtFigures = (): void =>
  staleResources.setState(
    Object.fromEntries(Object.keys(dataStore.getState().metrics).map((id) => [id, true])),
  );
