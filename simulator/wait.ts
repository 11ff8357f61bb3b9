/** Waits by the global timer, which mishaps/ and some tests replace to make time pass faster. */
export const wait = (milliseconds = 0): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
