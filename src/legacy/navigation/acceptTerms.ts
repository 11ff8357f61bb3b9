import { SentryService } from '@/core/crashReports';
import { UPDATE_USER } from '@/legacy/api/operations/setAccountInformation';
import { makeRequest } from '@/shell/graphql/request';

/** Records that the user accepts the current terms. If that fails, a later start asks the user again. */
export async function userAcceptToS({ userId }: { userId: string }): Promise<void> {
  try {
    await makeRequest({
      document: UPDATE_USER,
      variables: { userId, acceptedTos: true },
      context: { alerts: 'never' },
    });
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { action: 'User accept ToS' });
    console.warn(error);
  }
}
