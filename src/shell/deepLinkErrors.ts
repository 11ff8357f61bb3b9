/*
 * Reports deep links that the app can't follow, and explains them on screen outside production and
 * prerelease. The report always goes out first; the alert's text is then chosen by which parameter
 * was wrong, if one was named.
 */
import { SentryService } from '@/core/crashReports';
import { isProductionOrPrereleaseEnv } from '@/platform/environment';
import { showGenericErrorAlert } from '@/shell/alerts';
import { i18n } from '@/texts/legacy';
import { escapeMarkdown } from '@/ui-kit/markdown/escapeMarkdown';

export const unhandledDeeplinkErrorReasons = {
  invalidDestinationKey: 'Invalid destination key',
  noDrive: 'Panel has no WEXO Drive',
  noStorage: 'Panel has no Storage System',
  noPowewall: 'Panel has no Powerwall',
  notEligibleForApplianceMonitoringProgram:
    'Building is not eligible for Appliance Monitoring Program',
} as const;

function explain(params: Record<string, unknown>, wrongParam?: string): string {
  if (!wrongParam) return i18n.t('errors.unhandledDeepLink');
  // Here the parameter's value is itself the explanation, so it is shown without the parameter's
  // name.
  if (wrongParam === 'reason') {
    return i18n.t('errors.unhandledDeeplinkWithReason', { reason: String(params.reason) });
  }
  // The alert reads its text as markdown, so characters of the link's value are escaped. A missing
  // or empty value is shown as "Undefined".
  return i18n.t('errors.unhandledDeepLinkWithWrongData', {
    param: wrongParam,
    value: escapeMarkdown(String(params[wrongParam] || 'Undefined')),
  });
}

/** Reports a link that can't be followed. An alert shows it as well, but only in test environments. */
export function logDeeplinkError(
  link: string,
  userBuildingId: string,
  params: object,
  wrongParam?: string,
): void {
  // The message is the same for each link; what tells the failures apart is in the data sent
  // along.
  const error = new Error(i18n.t('errors.unhandledDeepLink'));
  SentryService.captureExceptionWithScope(error, { link, params, wrongParam, userBuildingId });
  if (isProductionOrPrereleaseEnv) return;
  showGenericErrorAlert(explain(params as Record<string, unknown>, wrongParam));
}
