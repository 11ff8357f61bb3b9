/*
 * Runs the real client against a scripted frontend and checks which calls are repeated, which
 * token each carries and what reaches the loggers. A test scripts the answers, starts a call and
 * lets the fake clock run through the waits between tries, then reads the recorded calls and the
 * logger mocks.
 */
import { RpcError } from '@protobuf-ts/runtime-rpc';
import { currentEnv } from '@/platform/environment';
import { identity } from '@/platform/identity';
import { closeRealtimeClients } from '@/shell/signOut';
import { GrpcStatusCode } from '../shared/grpcStatus';
import { createTransport, frontend } from '../testing/frontend';
import { GrpcFrontendClient } from './frontendClient';
import { LoggingService } from './loggingService';
import { MobileFrontendServiceMethods } from './methods';

jest.mock('@/platform/storage');

const errorLogger = jest.fn();
const breadcrumbLogger = jest.fn();
const getToken = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  frontend.reset();
  // clearAllMocks forgets calls but keeps what a mock returns, so the token is set anew for the
  // test after one that changed it.
  getToken.mockResolvedValue('Bearer token');
  LoggingService.init(false, errorLogger, breadcrumbLogger);
});

const getSites = () => {
  const client = new GrpcFrontendClient(createTransport(), getToken);
  return client.callGrpcByMethod(MobileFrontendServiceMethods.GetSitesForUser, {});
};

/** Fails the next calls, one after the other. */
function fail(...codes: string[]): void {
  // The codes are used up across tries: fail('UNAVAILABLE') refuses the first try, and the second
  // gets one accepted site.
  frontend.answers.GetSitesForUser = () => {
    const code = codes.shift();
    if (code) throw new RpcError('Out of order', code);
    return { sitesWithAcceptance: [{ hasAccepted: true }] };
  };
}

const later = async (work: Promise<unknown>) => {
  // The catch is attached before the clock moves, or a rejection along the way would count as
  // unhandled.
  const outcome = work.catch((error) => error);
  await jest.advanceTimersByTimeAsync(60_000);
  return outcome;
};

test('a service that is unavailable for a while is asked until it answers', async () => {
  fail('UNAVAILABLE', 'DEADLINE_EXCEEDED', 'UNAVAILABLE');
  expect(await later(getSites())).toMatchObject({ sitesWithAcceptance: [{ hasAccepted: true }] });
  expect(frontend.calls.map(({ authorization }) => authorization)).toEqual(
    Array(4).fill('Bearer token'),
  );
  expect(errorLogger).toHaveBeenCalledTimes(3);
  const statuses = breadcrumbLogger.mock.calls.map(([, , status]) => status);
  // Each try leaves two breadcrumbs, -1 when it starts and then its outcome: 14 for UNAVAILABLE, 4
  // for DEADLINE_EXCEEDED, 0 for the answer.
  expect(statuses).toEqual(['-1', '14', '-1', '4', '-1', '14', '-1', '0']);
});

test('a refused call is not repeated', async () => {
  fail('PERMISSION_DENIED');
  const refusal = { message: 'Out of order', code: GrpcStatusCode.PERMISSION_DENIED };
  expect(await later(getSites())).toMatchObject(refusal);
  expect(frontend.calls).toHaveLength(1);
});

test('a call without an answer is given up and tried again', async () => {
  // The first try never settles, so only a time limit can end it; the empty second answer arrives
  // with its list filled in as [].
  frontend.answers.GetSitesForUser = () => (frontend.calls.length > 1 ? {} : new Promise(() => {}));
  expect(await later(getSites())).toEqual({ sitesWithAcceptance: [] });
});

describe('a refused token', () => {
  const tokens = () => frontend.calls.map(({ authorization }) => authorization);

  beforeEach(() => {
    jest.replaceProperty(currentEnv, 'USE_AWS_AUTH', true);
    jest.spyOn(identity, 'renewAccessToken').mockResolvedValue('renewed');
    jest.spyOn(console, 'error').mockImplementation();
  });
  afterEach(() => jest.restoreAllMocks());

  test('is renewed once and no more', async () => {
    fail('UNAUTHENTICATED', 'UNAUTHENTICATED');
    expect(await later(getSites())).toMatchObject({ code: GrpcStatusCode.UNAUTHENTICATED });
    expect(tokens()).toEqual(['Bearer token', 'Bearer renewed']);
  });

  test("is not replaced by the next user's", async () => {
    frontend.answers.GetSitesForUser = async () => {
      // The user changes while the call is still out, so by the time of the refusal a renewed
      // token would belong to somebody else.
      await closeRealtimeClients();
      throw new RpcError('Not signed in', 'UNAUTHENTICATED');
    };
    await later(getSites());
    expect(tokens()).toEqual(['Bearer token']);
  });
});

test('without a token nothing is sent, and a token that comes late is used', async () => {
  getToken.mockResolvedValue('');
  expect(await later(getSites())).toEqual(new Error('No token'));
  // One try and the ten retries of GRPC_RETRY_OPTIONS, each asking for the token again.
  expect(getToken).toHaveBeenCalledTimes(11);
  expect(frontend.calls).toEqual([]);

  getToken.mockRejectedValueOnce(new Error('Nobody is signed in')).mockResolvedValue('Bearer new');
  await later(getSites());
  expect(frontend.calls).toMatchObject([{ authorization: 'Bearer new' }]);
});

test('a call of the last user is not repeated for the next one', async () => {
  fail('UNAVAILABLE');
  // The call notes its user before closeRealtimeClients runs, so the failed try finds another user
  // number and ends there.
  const sites = getSites().catch((error) => error);
  await closeRealtimeClients();
  await later(sites);
  expect(frontend.calls).toHaveLength(1);
});

test('the realtime token stays out of the breadcrumbs', async () => {
  const client = new GrpcFrontendClient(createTransport(), getToken);
  frontend.answers.AblyToken = () => ({ token: 'secret', channelName: 'phone-1' });
  expect(await client.callGrpc({ deviceId: 'device' }, client.ablyToken)).toMatchObject({
    token: 'secret',
  });
  expect(JSON.stringify(breadcrumbLogger.mock.calls)).not.toContain('secret');
});
