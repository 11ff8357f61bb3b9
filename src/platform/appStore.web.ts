import { restartApp } from './appRestart';

/** In a browser, a reload of the page brings the newest version of the app. */
export const openAppStore = (): void => void restartApp();
