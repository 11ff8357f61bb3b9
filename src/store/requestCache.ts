/*
 * Lets RTK Query send GraphQL documents through functions that are handed over at the start. The
 * query asks them for headers, lets prepareHeaders adjust these and sends the document through a
 * given client or one made for a URL.
 */
import { type BaseQueryFn, createApi } from '@reduxjs/toolkit/query';
import type { DocumentNode } from 'graphql';
import { currentEnv } from '@/platform/environment';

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
  customErrors?: (error: FailedRequest) => unknown;
};

type FailedRequest = Error & { response: unknown };

/** How the cache reaches the API. */
type Requests = {
  graphQLRequest: (
    url: string,
    document: DocumentNode,
    variables: unknown,
    headers: Headers,
  ) => Promise<unknown>;
  getRequestHeaders: () => Promise<Headers>;
};

let requests: Requests;

/** Called once at the start, before anything is asked for. */
export function connectRequestCache(given: Requests): void {
  requests = given;
}

/**
 * Looks up requests at the moment of sending, since apiSlice creates its client while this module
 * loads, before connectRequestCache can have run.
 */
const clientFor = (url: string): GraphQLClient => ({
  request: (document, variables, headers) =>
    requests.graphQLRequest(url, document, variables, headers),
});

const isFailedRequest = (error: unknown): error is FailedRequest =>
  error instanceof Error && 'response' in error;

/**
 * The default customErrors copies an error's fields into a plain object, as Redux state should
 * hold serializable values.
 */
export function graphqlBaseQuery({
  prepareHeaders = (headers) => headers,
  customErrors = ({ name, message, stack }) => ({ name, message, stack }),
  ...target
}: Options): GraphQLQuery {
  const client = 'client' in target ? target.client : clientFor(target.url);
  return async ({ document, variables }, context) => {
    // Stands outside the try, so a failure to get the headers rejects the query even if that error
    // carries a response.
    const headers = await prepareHeaders(await requests.getRequestHeaders(), context);
    try {
      return { data: await client.request(document, variables, headers), meta: {} };
    } catch (error) {
      if (!isFailedRequest(error)) throw error;
      return { error: customErrors(error), meta: { response: error.response } };
    }
  };
}

/** No operation is cached so far. */
export const apiSlice = createApi({
  reducerPath: 'api',
  baseQuery: graphqlBaseQuery({ url: currentEnv.API_BASE_URL ?? '' }),
  endpoints: () => ({}),
});
