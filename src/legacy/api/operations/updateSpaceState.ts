import { createAction } from '@reduxjs/toolkit';
import { delay, put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  setSpaceStateMutation,
  setSpaceStateMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { RequestError, recordedAs } from '@/shell/graphql/request';
import { tellUnanswered } from '@/shell/graphql/requestErrors';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { countAsOnUntil } from '@/store/circuitStates';
import { SpaceControlState, SpaceState } from '@/store/enums';
import { nextMoment, type SpaceUpdate, updateSpaceData } from '@/store/spaces';
import { type Callbacks, homeWorker, QuietEnd, watchLatestOfEach, whileLoading } from '../worker';
import { GET_SELECTED_SPACE } from './getSelectedSpace';

export const SET_SPACE_STATE = gql<setSpaceStateMutation, setSpaceStateMutationVariables>`
  mutation setSpaceState($panelId: ID!, $spaceId: ID!, $state: BranchControlState!) {
    data: setSpaceState(panelId: $panelId, spaceId: $spaceId, state: $state) {
      spaceId
    }
  }
`;

type Payload = {
  variables: { panelId: string; spaceId: string; state: SpaceControlState };
} & Callbacks;

export const updateSpaceState = createAction<Payload>(apiActionsTypes.updateSpaceState);

/** The waits before each reading of the circuit: a panel may take some seconds to switch. */
const WAITS = [0, 2000, 2000, 3000, 3000];
const TIME_TO_SWITCH = WAITS.reduce((sum, wait) => sum + wait);

/** A circuit that only an outage keeps off comes back by itself: its switch is on. */
const hasSwitchOn = ({ state, capabilities }: SpaceUpdate) =>
  state !== SpaceState.DISABLED ||
  capabilities?.branchStateChange?.disabledReason === 'DISABLED_BY_PRIORITIES';

/**
 * People touch the wires of a circuit that is shown as off. So a circuit counts as on from the
 * moment it may be live, whatever becomes of the request, and as off only when the panel reports
 * it. Until the panel has had its time to switch, a poll's "off" doesn't count, whichever home is
 * open meanwhile.
 */
export const updateSpaceStateWorker = homeWorker<Payload>(function* ({ variables }, api) {
  const { panelId, spaceId } = variables;
  const isSwitchedOn = variables.state === SpaceControlState.ENABLED;
  const timeToSwitch = isSwitchedOn ? TIME_TO_SWITCH : 0;

  if (isSwitchedOn) {
    yield* put(updateSpaceData({ spaceId, state: SpaceState.ACTIVE }, nextMoment()));
  }
  yield* put(countAsOnUntil(spaceId, isSwitchedOn ? Number.POSITIVE_INFINITY : nextMoment()));
  try {
    yield* api.mutate(SET_SPACE_STATE, variables, {
      ...recordedAs(AnalyticsObject.SPACE_STATE, AnalyticsAction.UPDATED),
      alerts: 'always',
    });
    yield* put(countAsOnUntil(spaceId, nextMoment() + timeToSwitch));
  } catch (error) {
    // Unless the service has refused the change, the panel may still switch.
    const failure = error instanceof QuietEnd ? error.cause : error;
    const isRefused = failure instanceof RequestError && failure.isRefusal;
    yield* put(countAsOnUntil(spaceId, nextMoment() + (isRefused ? 0 : timeToSwitch)));
    throw error;
  }
  // The service accepts the change even if the panel does nothing, so the circuit is read again.
  for (const wait of WAITS) {
    yield* delay(wait);
    const askedAt = nextMoment();
    const space = yield* api.readBack(GET_SELECTED_SPACE, { panelId, spaceId });
    if (!space) break;
    if (hasSwitchOn(space) !== isSwitchedOn) continue;
    yield* put(countAsOnUntil(spaceId, askedAt));
    yield* put(updateSpaceData(space, askedAt));
    return;
  }
  tellUnanswered();
});

/** The loading flag while a circuit is being switched. Switches in several tabs share it. */
export const switchingFlag = (spaceId: string): string => `switching ${spaceId}`;

export const updateSpaceStateWatcher = watchLatestOfEach(
  apiActionsTypes.updateSpaceState,
  ({ variables }) => variables.spaceId,
  whileLoading<Payload>(
    ({ variables }) => switchingFlag(variables.spaceId),
    updateSpaceStateWorker,
  ),
);
