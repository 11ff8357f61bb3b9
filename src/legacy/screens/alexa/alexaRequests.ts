import { SentryService } from '@/core/crashReports';
import type {
  alexaDisableMutation,
  alexaEnableMutation,
  alexaEnableMutationVariables,
} from '@/shell/graphql/generated/graphql';
import { gql } from '@/shell/graphql/gql';
import { makeRequest, type RequestError, recordedAs } from '@/shell/graphql/request';
import { AnalyticsAction, AnalyticsObject } from '@/store/analyticsVocabulary';
import { redirectUri } from './alexaLinks';

export const ALEXA_ENABLE = gql<alexaEnableMutation, alexaEnableMutationVariables>`
  mutation alexaEnable($amazonAuthCode: String!, $wexoAuthCode: String, $redirectUri: String!) {
    alexaEnable(
      amazonAuthCode: $amazonAuthCode
      wexoAuthCode: $wexoAuthCode
      redirectUri: $redirectUri
    )
  }
`;

export const ALEXA_DISABLE = gql<alexaDisableMutation>`
  mutation alexaDisable {
    alexaDisable
  }
`;

interface Callbacks {
  onComplete: () => void;
  onError: (error: RequestError) => void;
}

export const enableAlexaRequest = ({
  variables,
  ...callbacks
}: { variables: { amazonAuthCode: string; wexoAuthCode: string } } & Callbacks) =>
  makeRequest({
    document: ALEXA_ENABLE,
    variables: { ...variables, redirectUri },
    context: { ...recordedAs(AnalyticsObject.ALEXA, AnalyticsAction.ENABLED), alerts: 'never' },
    ...callbacks,
  });

export const disableAlexaRequest = (callbacks: Callbacks) =>
  makeRequest({
    document: ALEXA_DISABLE,
    context: { ...recordedAs(AnalyticsObject.ALEXA, AnalyticsAction.DISABLED), alerts: 'never' },
    ...callbacks,
  });

export const onAlexaEnableRequestError = (error: RequestError): void =>
  SentryService.captureExceptionWithScope(error, { query: ALEXA_ENABLE });
