import { restartApp } from './appRestart';

/** A browser gets the newest app with the page. */
export const openAppStore = (): void => void restartApp();
