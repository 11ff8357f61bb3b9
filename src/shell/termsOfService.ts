import { SentryService } from '@/core/crashReports';
import { LaunchDarklyService, LDFlags } from '@/core/featureFlags';
import { i18n } from '@/texts/legacy';
import { asDocument } from './graphql/gql';
import { makeRequest } from './graphql/request';
import { Routes } from './routes';
import { NavigationService } from './services/navigation';

type TermsAnswer = {
  data: { userId: string; acceptedHomeownerTos: { valid: boolean; acceptedAt: string } };
};

const GET_ACCEPTED_TERMS = asDocument<TermsAnswer>(`
  query GetUserIdentifyInfo {
    data: currentUser {
      userId
      acceptedHomeownerTos {
        valid
        acceptedAt
      }
    }
  }
`);

/** Whether the user has accepted the current terms; nothing when that can't be found out. */
export async function getCurrentUserAcceptedToSInfo(): Promise<boolean | undefined> {
  try {
    const user = await makeRequest({
      document: GET_ACCEPTED_TERMS,
      context: { alerts: 'ifRefused' },
    });
    if (!user?.acceptedHomeownerTos) throw new Error('The answer names no accepted terms');
    return user.acceptedHomeownerTos.valid;
  } catch (error) {
    SentryService.captureExceptionWithScope(error, {
      action: 'Obtaining current user acceptedToS',
    });
    console.warn(i18n.t('errors.couldValidateToS'), error);
  }
}

const asksForTerms = () =>
  LaunchDarklyService.getFlagValue(LDFlags.TERMS_OF_SERVICE_PROMPT_ENABLED);

/** Whether the user may still have to accept the terms. Once the app is open, they have been asked. */
export const areTermsAhead = (): boolean => asksForTerms() && !NavigationService.isAppOpen();

/** Takes a signed-in user into the app, or first to the terms if these may not be accepted yet. */
export async function navigateToAcceptAppPoliciesOrFlowScreen(): Promise<void> {
  if (!asksForTerms()) return NavigationService.navigateToApp();
  const screen = NavigationService.getActiveRoute()?.key;
  const hasAccepted = await getCurrentUserAcceptedToSInfo();
  // A link may have led elsewhere meanwhile.
  if (NavigationService.getActiveRoute()?.key !== screen) return;
  if (hasAccepted) {
    NavigationService.navigateToApp();
  } else {
    NavigationService.navigate(Routes.AUTH, { screen: Routes.PRIVACY_POLICY_AND_TOS });
  }
}
