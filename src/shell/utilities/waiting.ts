/**
 * Helpers that wait on a timer or time an asynchronous call, and two placeholders that do nothing.
 */
export const sleep = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => setTimeout(resolve, milliseconds));

export async function sleepWithCallback(milliseconds: number, callback: () => void): Promise<void> {
  await sleep(milliseconds);
  callback();
}

/**
 * If the mutation rejects, the error reaches the caller and no time is returned.
 */
export async function measureMutationResult<Result>(mutation: () => Promise<Result>) {
  const start = Date.now();
  const response = await mutation();
  return { response, time: Date.now() - start };
}

/** How long a successful mutation took, or the result of one that yielded nothing. */
export async function measureMutation<Result>(mutation: () => Promise<Result>) {
  const { response, time } = await measureMutationResult(mutation);
  // A falsy response is returned unchanged. A very quick success can give 0, which is falsy too.
  return response ? time : response;
}

export const emptyCallback = (): void => {};

export const NullComponent = () => null;
