/** A phone starts the app as soon as its code is there. */
export const startApp = (start: () => void): void => start();
