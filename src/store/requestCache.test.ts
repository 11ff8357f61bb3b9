/*
 * Checks how graphqlBaseQuery turns a client's outcome into a result, with mocks in place of the
 * network. The transport is connected first, because the authorization header that the first check
 * expects comes from there.
 */
import type { BaseQueryApi } from '@reduxjs/toolkit/query';
import { parse } from 'graphql';
import { connectRequestCache, graphqlBaseQuery } from './requestCache';

connectRequestCache({
  graphQLRequest: jest.fn(),
  getRequestHeaders: async () => ({ authorization: 'Bearer token' }),
});

const document = parse('query GetUserEmail { currentUser { email } }');
const ask = (request: jest.Mock) =>
  graphqlBaseQuery({ client: { request } })({ document }, {} as BaseQueryApi, {});

test('a refused request is an answer, a lost connection is not', async () => {
  const answered = jest.fn().mockResolvedValue({ email: 'sunny@example.com' });
  expect(await ask(answered)).toEqual({ data: { email: 'sunny@example.com' }, meta: {} });
  expect(answered).toHaveBeenCalledWith(document, undefined, { authorization: 'Bearer token' });

  // The response property is what marks an error as the server's refusal; the TypeError below has
  // none and is thrown on.
  const refusal = Object.assign(new Error('Refused'), { response: { status: 500 } });
  expect(await ask(jest.fn().mockRejectedValue(refusal))).toMatchObject({
    error: { message: 'Refused' },
    meta: { response: { status: 500 } },
  });
  await expect(ask(jest.fn().mockRejectedValue(new TypeError('Offline')))).rejects.toThrow(
    'Offline',
  );
});
