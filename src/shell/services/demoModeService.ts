import type { Dispatch } from '@reduxjs/toolkit';
import { getSelectedEnvironment, hostAddress } from '@/platform/environment';
import { removeDemoModeToken } from '@/store/auth';
import { AnalyticsService } from './analytics';
import { demoSession } from './demoSession';
import { postWithKey } from './postWithKey';

export async function postToDemoService(path: string, body: object) {
  const { INTRO_API_KEY = '', INTRO_API_URL } = getSelectedEnvironment();
  if (!INTRO_API_URL) throw new Error('This environment has no demo-mode service');
  const { answer } = await postWithKey(hostAddress(INTRO_API_URL) + path, INTRO_API_KEY, body);
  return answer;
}

/** Removes a token from the store, then reports to the demo-mode service that it is no longer used. */
export async function endDemoMode(
  token: string,
  demoModeUnused: boolean,
  dispatch: Dispatch,
): Promise<void> {
  dispatch(removeDemoModeToken());
  const ended = {
    endTime: new Date().toISOString(),
    anonymousId: AnalyticsService.getAnonymousId(),
    token,
    demoModeUnused,
  };
  // If the service can't be reached, the token expires by itself.
  await postToDemoService('/demo-mode-end', ended).catch(() => {});
}

export async function exitDemoMode(token: string | undefined, dispatch: Dispatch): Promise<void> {
  if (!token) return;
  Object.assign(demoSession, { isActive: false, token: undefined });
  await endDemoMode(token, false, dispatch);
}
