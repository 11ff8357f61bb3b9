import { getSelectedEnvironment } from '@/platform/environment';
import type { Document } from '@/shell/graphql/gql';
import { getRequestHeaders, graphQLRequest } from '@/shell/graphql/request';

/** Sends one operation as the signed-in user. The caller has to tell the user of a failure. */
export async function appApiFetcher<Result, Variables>(
  document: Document<Result, Variables>,
  variables?: Variables,
): Promise<Result> {
  const headers = await getRequestHeaders();
  return graphQLRequest(getSelectedEnvironment().API_BASE_URL ?? '', document, variables, headers);
}
