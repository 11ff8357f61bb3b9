import { createAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { getMostUpstreamPanel, getMultiPanelSpaces, getSelectedBuilding } from '@/core/utilities';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  acceptBuildingMutation,
  acceptBuildingMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequestSaga, recordedAs } from '@/shell/graphql/request';
import { describeLostConnection } from '@/shell/graphql/requestErrors';
import { ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { getUserInfo } from '@/shell/services/auth';
import { store } from '@/store';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { setSelectedBuilding } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { buildingIdSelector, outstandingOnboardingSelector } from '@/store/selectors';
import { bulkUpdateSpacesData, nextMoment } from '@/store/spaces';
import { type UserBuildingData, updateUserBuilding } from '@/store/userBuildings';
import { i18n } from '@/texts/legacy';
import { switchHome } from '../switchHome';
import { type Saga, type Worker, watchLatestOfEach, whileLoading } from '../worker';
import { UPDATE_BUILDING } from './updateBuilding';

/** Accepts the invitation to a home. */
export const ACCEPT_BUILDING = gql<acceptBuildingMutation, acceptBuildingMutationVariables>`
  mutation acceptBuilding($buildingId: ID!) {
    buildingId: acceptBuilding(buildingId: $buildingId)
  }
`;

type Home = Pick<UserBuildingData, 'buildingId' | 'multiPanels'>;

type Payload = {
  buildingId: string;
  /** The home of an invitation; without it the user's own home is named. */
  building?: Home;
  nameBuilding: string;
  onComplete?: (nextSteps: string[]) => void | Promise<void>;
};

export const setHomeName = createAction<Payload>(apiActionsTypes.setHomeName);

export async function getCurrentBuilding(buildingId: string): Promise<Home | undefined> {
  const { buildings } = await getUserInfo(buildingId);
  return getSelectedBuilding(buildings ?? [], buildingId);
}

/** The onboarding steps that follow use the stored panels, so only this home's may be stored. */
function* moveInto({ buildingId, multiPanels }: Home) {
  yield* call(switchHome, buildingId, store.dispatch);
  const multipanelData = (multiPanels ?? []).map(({ spaces: _, ...panel }) => panel);
  yield* put(bulkUpdateMultiPanelsData({ multipanelData, buildingId }));
}

function* nameHome(
  { buildingId, building, nameBuilding, onComplete }: Payload,
  actionType: string,
) {
  const home = building ?? (yield* call(getCurrentBuilding, buildingId));
  if (!home) throw new Error(i18n.t('errors.noBuildingFound'));

  yield* makeRequestSaga({
    document: ACCEPT_BUILDING,
    variables: { buildingId: home.buildingId },
    context: {
      ...recordedAs(AnalyticsObject.INVITATION, AnalyticsAction.ACCEPTED, { success: true }),
      alerts: 'never',
    },
    actionType,
  });
  const askedAt = nextMoment();
  const named = yield* makeRequestSaga({
    document: UPDATE_BUILDING,
    variables: { buildingId: home.buildingId, name: nameBuilding },
    context: {
      ...recordedAs(AnalyticsObject.NAME_BUILDING, AnalyticsAction.UPDATED, { success: true }),
      alerts: 'never',
    },
    actionType,
  });

  const panels = named?.multiPanels ?? [];
  const mostUpstreamPanelId = getMostUpstreamPanel(panels).panelId;
  const [, spaces] = getMultiPanelSpaces(panels);
  if (home.buildingId !== (yield* select(buildingIdSelector))) yield* moveInto(home);
  yield* put(
    batchActions([
      setSelectedBuilding({ buildingId: home.buildingId, mostUpstreamPanelId }),
      updateUserBuilding({ buildingId: home.buildingId, name: nameBuilding, accepted: true }),
      bulkUpdateSpacesData(spaces, askedAt),
    ]),
  );

  const nextSteps = yield* select(outstandingOnboardingSelector);
  if (onComplete) yield* call(onComplete, nextSteps);
}

function tellAboutFailure(error: unknown) {
  SentryService.captureExceptionWithScope(error, { query: UPDATE_BUILDING });
  const failed = { error: String(error), success: false };
  AnalyticsService.trackEvent(AnalyticsObject.INVITATION, AnalyticsAction.ACCEPTED, failed);
  AnalyticsService.trackEvent(AnalyticsObject.NAME_BUILDING, AnalyticsAction.UPDATED, failed);
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    {
      title: i18n.t('errors.unknownError'),
      text: describeLostConnection(error) ?? i18n.t('errors.infoNotUpdated'),
    },
    'set-home-name-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.tryAgain'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
    ],
  );
}

export const setHomeNameWorker: Worker<Payload> = whileLoading(
  'submittingHomeName',
  function* ({ type, payload }): Saga {
    try {
      yield* nameHome(payload, type);
    } catch (error) {
      tellAboutFailure(error);
    }
  },
);

export const setHomeNameWatcher = watchLatestOfEach(
  apiActionsTypes.setHomeName,
  ({ buildingId }) => buildingId,
  setHomeNameWorker,
);
