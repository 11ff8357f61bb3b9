export const sleep = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));

export async function sleepWithCallback(milliseconds: number, callback: () => void): Promise<void> {
  await sleep(milliseconds);
  callback();
}

export async function measureMutationResult<Result>(mutation: () => Promise<Result>) {
  const start = Date.now();
  const response = await mutation();
  return { response, time: Date.now() - start };
}

/** How long the mutation took in milliseconds, or its result if that is empty. */
export async function measureMutation<Result>(mutation: () => Promise<Result>) {
  const { response, time } = await measureMutationResult(mutation);
  return response ? time : response;
}

export const emptyCallback = (): void => {};

export const NullComponent = () => null;

export class TimeoutError extends Error {}

/** Errors of the identity library and a phone's `fetch`. A browser's throws a `TypeError`. */
const LOST_CONNECTION = /^(Network error$|fetch failed: )/;

/** Whether no answer came. Each service has its own way to fail when the connection is lost. */
export const isAnswerMissing = (error: unknown): boolean =>
  error instanceof TimeoutError ||
  error instanceof TypeError ||
  LOST_CONNECTION.test((error as Partial<Error> | undefined)?.message ?? '');

type Settle<Value> = (
  resolve: (value: Value | PromiseLike<Value>) => void,
  reject: (reason: unknown) => void,
) => void;

/** Settles like the value, unless the time runs out first: then `onTimeout` decides. */
export const waitFor = <Value>(
  value: Value | PromiseLike<Value>,
  milliseconds: number,
  onTimeout: Settle<Value> = (_, reject) => reject(new TimeoutError()),
): Promise<Value> =>
  new Promise((resolve, reject) => {
    const timer = setTimeout(() => onTimeout(resolve, reject), milliseconds);
    Promise.resolve(value)
      .then(resolve, reject)
      .finally(() => clearTimeout(timer));
  });

/**
 * Fails with a `TimeoutError` when the time runs out, and aborts the work by its signal. Work that
 * is part of a larger task is also aborted by that task's `deadline`.
 */
export async function withTimeLimit<Value>(
  milliseconds: number,
  work: (signal: AbortSignal) => PromiseLike<Value>,
  deadline?: AbortSignal,
): Promise<Value> {
  if (deadline?.aborted) throw new TimeoutError('Timed out');
  const controller = new AbortController();
  const callOff = () => controller.abort();
  deadline?.addEventListener('abort', callOff);
  return waitFor<Value>(work(controller.signal), milliseconds, (_, reject) => {
    reject(new TimeoutError('Timed out'));
    callOff();
  }).finally(() => deadline?.removeEventListener('abort', callOff));
}

/** Tests the condition once every interval. */
export const waitUntil = (
  condition: () => boolean,
  interval: number,
  timeout: number,
): Promise<void> =>
  new Promise((resolve, reject) => {
    const settle = (finish: () => void) => {
      clearInterval(check);
      clearTimeout(limit);
      finish();
    };
    const check = setInterval(() => condition() && settle(resolve), interval);
    const limit = setTimeout(() => settle(() => reject(new TimeoutError('Timed out'))), timeout);
  });
