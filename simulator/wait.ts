/** By the clock of whoever runs the simulated home, which may run ahead. */
export const wait = (milliseconds = 0): Promise<void> =>
  new Promise((resolve) => {
    setTimeout(resolve, milliseconds);
  });
