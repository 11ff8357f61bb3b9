import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  updateSpaceMutation,
  updateSpaceMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { RequestError, recordedAs } from '@/shell/graphql/request';
import { tellUnsaved } from '@/shell/graphql/requestErrors';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { nextMoment, updateSpaceData } from '@/store/spaces';
import { SpaceApplianceFragment } from '../fragments';
import { type ChangeCallbacks, homeWorker, watchLatestOfEach } from '../worker';

export const UPDATE_SPACE = gql<updateSpaceMutation, updateSpaceMutationVariables>`
  mutation updateSpace(
    $panelId: ID!
    $spaceId: ID!
    $name: String
    $appliances: [AppliancesInput!]
  ) {
    data: updateSpace(panelId: $panelId, spaceId: $spaceId, name: $name, appliances: $appliances) {
      spaceId
      name
      appliances {
        ...SpaceApplianceFragment
      }
    }
  }
  ${SpaceApplianceFragment}
`;

type Payload = { variables: updateSpaceMutationVariables } & ChangeCallbacks;

export const updateSpace = createAction<Payload>(apiActionsTypes.updateSpace);

/** A circuit's name and its appliances are saved apart, and neither save ends or undoes the other. */
export const thingOf = ({ spaceId, appliances }: updateSpaceMutationVariables) =>
  `${spaceId} ${appliances ? 'appliances' : 'name'}`;

export const updateSpaceWorker = homeWorker<Payload>(function* ({ variables }, { mutate }) {
  const space = yield* mutate(UPDATE_SPACE, variables, {
    alerts: 'always',
    thing: thingOf(variables),
    ...recordedAs(AnalyticsObject.SPACE, AnalyticsAction.UPDATED),
  });
  if (!space) {
    const refusal = new RequestError(undefined, false, true);
    tellUnsaved(refusal);
    throw refusal;
  }
  const { panelId, spaceId } = variables;
  const saved = variables.appliances ? { appliances: space.appliances } : { name: space.name };
  yield* put(updateSpaceData({ panelId, spaceId, ...saved }, nextMoment()));
});

export const updateSpaceWatcher = watchLatestOfEach(
  apiActionsTypes.updateSpace,
  ({ variables }) => thingOf(variables),
  updateSpaceWorker,
);
