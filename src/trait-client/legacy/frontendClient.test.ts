/*
 * Checks, against a fake service, that a call with a refused token goes out once more with a
 * renewed one, and that a second refusal reaches the caller.
 */
import { RpcError } from '@protobuf-ts/runtime-rpc';
import { currentEnv } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { GrpcStatusCode } from '../shared/grpcStatus';
import { createTransport, frontend } from '../testing/frontend';
import { GrpcFrontendClient } from './frontendClient';

jest.mock('@/platform/storage');

test('a refused token is renewed once and no more', async () => {
  jest.replaceProperty(currentEnv, 'USE_AWS_AUTH', true);
  jest.spyOn(identity, 'getAccessToken').mockResolvedValue('token');
  jest.spyOn(identity, 'renewAccessToken').mockResolvedValue('renewed');
  jest.spyOn(console, 'error').mockImplementation();
  // Refuses each attempt, so a third one would show up as a third entry in the recorded calls.
  frontend.answers.GetSitesForUser = () => {
    throw new RpcError('Not signed in', 'UNAUTHENTICATED');
  };
  const client = new GrpcFrontendClient(createTransport());
  const refusal = { code: GrpcStatusCode.UNAUTHENTICATED };
  await expect(client.callGrpc({}, client.getSitesForUser)).rejects.toMatchObject(refusal);
  expect(frontend.calls.map(({ authorization }) => authorization)).toEqual([
    'Bearer token',
    'Bearer renewed',
  ]);
});
