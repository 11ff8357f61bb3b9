import { createAction } from '@reduxjs/toolkit';
import { call, put } from 'typed-redux-saga';
import { SentryService } from '@/core/crashReports';
import { getMostUpstreamPanel } from '@/core/utilities';
import { AlertModalTypes, ModalButtonType, showAlertModal } from '@/shell/alertModal';
import { showGenericErrorAlert } from '@/shell/alerts';
import { apiActionsTypes } from '@/shell/graphql/actionTypes';
import type {
  getAllBuildingsPanelsStateQuery,
  getOutstandingOnboardingQuery,
  getOutstandingOnboardingQueryVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequestSaga, recordedAs } from '@/shell/graphql/request';
import { ModalHandler } from '@/shell/modals';
import { AnalyticsService } from '@/shell/services/analytics';
import { AuthService, type PoolUser } from '@/shell/services/auth';
import { isRefused } from '@/shell/services/authentication/signInFailure';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { batchActions } from '@/store/batchActions';
import { setBuildingData } from '@/store/building';
import { bulkUpdateMultiPanelsData } from '@/store/multiPanels';
import { OnboardingStepEnum, sortOnboardingSteps } from '@/store/onboarding';
import { i18n } from '@/texts/legacy';
import { type Saga, type Worker, watchLatestOfEach, whileLoading } from '../worker';
import { UPDATE_USER } from './setAccountInformation';
import { ACCEPT_BUILDING } from './setHomeName';

export const GET_ALL_BUILDINGS_PANELS_STATE = gql<getAllBuildingsPanelsStateQuery>`
  query getAllBuildingsPanelsState {
    data: currentUser {
      userId
      buildings {
        buildingId
        hasWexoDrive
        multiPanels {
          panelId
          state
          upstreamPanel {
            panelId
          }
        }
      }
    }
  }
`;

/** The steps that a panel still asks its owner to take. */
export const GET_OUTSTANDING_ONBOARDING = gql<
  getOutstandingOnboardingQuery,
  getOutstandingOnboardingQueryVariables
>`
  query getOutstandingOnboarding($panelId: ID!) {
    data: getPanel(panelId: $panelId) {
      panelId
      outstandingOnboarding
      building {
        buildingId
        name
      }
    }
  }
`;

type Payload = {
  username: string;
  /** The temporary password of the invitation. */
  code: string;
  /**
   * The passwords of a first login that stopped half-way: one of them may have replaced `code`.
   * Only the screen holds them, so they are gone when it closes.
   */
  tried: { current: string[] };
  email: string;
  newPassword: string;
  name: string;
  phone: string;
  parsedPhoneNumber: Parameters<typeof AuthService.completeNewPassword>[2];
  onComplete: (nextSteps: string[]) => void | Promise<void>;
};

export const createAccount = createAction<Payload>(apiActionsTypes.createAccount);

/** Signs in with the first password that the provider doesn't refuse. */
async function signInWith(
  [password = '', ...others]: string[],
  username: string,
  email: string,
): Promise<{ user: PoolUser; password: string }> {
  try {
    const user = await AuthService.signIn(username, password, email, { skipIdentification: true });
    return { user, password };
  } catch (error) {
    if (others.length && isRefused(error)) return signInWith(others, username, email);
    throw error;
  }
}

/** Signs in with the invitation's password and replaces it by the user's own. */
async function completeFirstLogin({
  username,
  code,
  tried,
  email,
  newPassword,
  parsedPhoneNumber,
}: Payload): Promise<PoolUser> {
  await AuthService.silentSignOut();
  const { user, password } = await signInWith([...tried.current, code], username, email);
  tried.current = [newPassword, password];
  if (user.challengeName) {
    await AuthService.completeNewPassword(user, newPassword, parsedPhoneNumber);
  } else if (password !== newPassword) {
    await AuthService.changePassword(password, newPassword);
  }
  await AuthService.identifyUser(email);
  return user;
}

/** Selects the user's home, and hands back its main panel. */
function* selectFirstHome(actionType: string): Saga<string> {
  const { buildings } = yield* makeRequestSaga({
    document: GET_ALL_BUILDINGS_PANELS_STATE,
    context: { alerts: 'never' },
    actionType,
  });
  const home = buildings[0];
  if (!home) throw new Error(i18n.t('errors.noBuildingFound'));
  const { buildingId, hasWexoDrive, multiPanels } = home;
  const { panelId } = getMostUpstreamPanel(multiPanels);
  yield* put(
    batchActions([
      setBuildingData({ buildingId, hasWexoDrive, mostUpstreamPanelId: panelId }),
      bulkUpdateMultiPanelsData({ multipanelData: multiPanels, buildingId }),
    ]),
  );
  return panelId;
}

function* makeAccount(payload: Payload, actionType: string): Saga {
  const { email, name, phone, onComplete } = payload;
  const user = yield* call(completeFirstLogin, payload);
  const panelId = yield* selectFirstHome(actionType);
  const panel = yield* makeRequestSaga({
    document: GET_OUTSTANDING_ONBOARDING,
    variables: { panelId },
    context: { alerts: 'never' },
    actionType,
  });
  yield* makeRequestSaga({
    document: UPDATE_USER,
    variables: {
      userId: user.getUsername(),
      fullName: name,
      phoneNumber: phone,
      acceptedTos: true,
    },
    context: {
      ...recordedAs(AnalyticsObject.USER_INFORMATION, AnalyticsAction.SET),
      alerts: 'never',
    },
    actionType,
  });

  const home = panel?.building;
  yield* call(() =>
    AuthService.identifyUser(email, { selectedBuildingId: home?.buildingId, pushAllowed: false }),
  );
  if (!home?.name) {
    const steps = sortOnboardingSteps(panel?.outstandingOnboarding);
    yield* call(onComplete, [OnboardingStepEnum.SETUP_NAME_YOUR_HOME, ...steps]);
    return;
  }
  yield* makeRequestSaga({
    document: ACCEPT_BUILDING,
    variables: { buildingId: home.buildingId },
    context: {
      ...recordedAs(AnalyticsObject.INVITATION, AnalyticsAction.ACCEPTED, { success: true }),
      alerts: 'never',
    },
    actionType,
  });
  yield* call(onComplete, []);
}

function tellAboutFailure(error: unknown) {
  AnalyticsService.trackEvent(AnalyticsObject.USER_INFORMATION, AnalyticsAction.SET, {
    error: String(error),
    success: false,
  });
  SentryService.captureExceptionWithScope(error, { query: UPDATE_USER });
  if (!isRefused(error)) return showGenericErrorAlert(i18n.t('errors.loginUnavailable'));
  showAlertModal(
    AlertModalTypes.ALERT_ERROR,
    { title: i18n.t('errors.invalidLink') },
    'create-account-invalid-link-error-alert-modal',
    [
      {
        text: i18n.t('common.buttons.goBack'),
        buttonType: ModalButtonType.PRIMARY,
        callback: () => ModalHandler.close(),
      },
    ],
  );
}

export const createAccountWorker: Worker<Payload> = whileLoading(
  'creatingAccount',
  function* ({ type, payload }): Saga {
    try {
      yield* makeAccount(payload, type);
    } catch (error) {
      tellAboutFailure(error);
    }
  },
);

export const createAccountWatcher = watchLatestOfEach(
  apiActionsTypes.createAccount,
  ({ username }) => username,
  createAccountWorker,
);
