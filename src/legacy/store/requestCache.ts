/*
 * Lets RTK Query send GraphQL documents, and creates the API slice that uses this. For each
 * request the base query loads the request module, gets the common headers, lets `prepareHeaders`
 * change them and passes everything to the client. An error that carries a response becomes an
 * error result; other errors are thrown on.
 */
import { type BaseQueryFn, createApi } from '@reduxjs/toolkit/query';
import type { DocumentNode } from 'graphql';
import type { FailedRequest } from '@/legacy/api/requestErrors';
import { currentEnv } from '@/shell/environment';

type Headers = Record<string, string>;

type GraphQLClient = {
  request: (document: DocumentNode, variables: unknown, headers: Headers) => Promise<unknown>;
};

type GraphQLQuery = BaseQueryFn<{ document: DocumentNode; variables?: unknown }, unknown, unknown>;

type Options = ({ url: string } | { client: GraphQLClient }) & {
  prepareHeaders?: (
    headers: Headers,
    context: Parameters<GraphQLQuery>[1],
  ) => Headers | Promise<Headers>;
  /**
   * What it returns becomes the query's `error`. The default copies three fields into a plain
   * object, since an Error instance isn't serializable and doesn't belong in the store.
   */
  customErrors?: (error: FailedRequest) => unknown;
};

// Loaded with the first request: it brings the sign-in service along, which the reducers can do without.
const loadRequests = () => import('@/legacy/api/request');

const clientFor = (url: string): GraphQLClient => ({
  request: async (document, variables, headers) =>
    (await loadRequests()).graphQLRequest(url, document, variables, headers),
});

const isFailedRequest = (error: unknown): error is FailedRequest =>
  error instanceof Error && 'response' in error;

export function graphqlBaseQuery({
  prepareHeaders = (headers) => headers,
  customErrors = ({ name, message, stack }) => ({ name, message, stack }),
  ...target
}: Options): GraphQLQuery {
  const client = 'client' in target ? target.client : clientFor(target.url);
  return async ({ document, variables }, context) => {
    // This and the header step stand outside the `try`, so a failure in either rejects the query
    // function and never reaches `customErrors`.
    const { getRequestHeaders } = await loadRequests();
    const headers = await prepareHeaders(await getRequestHeaders(), context);
    try {
      return { data: await client.request(document, variables, headers), meta: {} };
    } catch (error) {
      if (!isFailedRequest(error)) throw error;
      return { error: customErrors(error), meta: { response: error.response } };
    }
  };
}

/** No operation is cached so far: every answer goes into the slices. */
export const apiSlice = createApi({
  reducerPath: 'api',
  baseQuery: graphqlBaseQuery({ url: currentEnv.API_BASE_URL ?? '' }),
  endpoints: () => ({}),
});
