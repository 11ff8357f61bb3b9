/*
 * Loads the members of the home that a panel belongs to and stores them with the building data.
 */
import { createAction } from '@reduxjs/toolkit';
import { put } from 'typed-redux-saga';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import { asDocument } from '@/shell/graphql/gql';
import { type HomeMember, setBuildingData } from '@/store/building';
import { HomeUserFragment } from '../fragments';
import { type Callbacks, homeWorker, watchLatest } from '../worker';

/**
 * The home is reached through its panel, so a panelId is enough. The spread only names the
 * fragment; its definition has to be appended to the same document, or the query would be invalid
 * GraphQL.
 */
export const GET_BUILDING_USERS = asDocument<
  { data: { building: { users: HomeMember[] } | null } | null },
  { panelId: string }
>(`
  query getPanel($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      building {
        users {
          ...HomeUserFragment
        }
      }
    }
  }
  ${HomeUserFragment}
`);

type Payload = { variables: { panelId: string } } & Callbacks;

export const getBuildingUsers = createAction<Payload>(apiActionsTypes.getBuildingUsers);

export const getBuildingUsersWorker = homeWorker<Payload>(function* ({ variables }, { query }) {
  const { building } = yield* query(GET_BUILDING_USERS, variables, { alerts: 'ifRefused' });
  yield* put(setBuildingData({ users: building.users }));
});

export const getBuildingUsersWatcher = watchLatest(
  apiActionsTypes.getBuildingUsers,
  getBuildingUsersWorker,
);
