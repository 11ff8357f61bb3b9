import { deviceInformation } from '@/platform/deviceInformation';
import { ENV, Environment } from '@/platform/environment';
import { useAppSelector } from '@/store/hooks';
import { codepushSelector } from '@/store/selectors';

/** What the version says of the environment that the app was built for. */
export const envDictionary: Record<Environment, string> = {
  [Environment.PRODUCTION]: '',
  [Environment.PRERELEASE]: '-PR',
  [Environment.STAGING]: '-ST',
  [Environment.INTEGRATION]: '-TS',
  [Environment.UNKNOWN]: '-UKN',
};

/** The app's version with the update that runs on it: 1.2.3 (45)-ST-native. */
export const useAppVersion = (): string => {
  const { version: update } = useAppSelector(codepushSelector);
  const { appVersion, buildNumber } = deviceInformation;
  return `${appVersion} (${buildNumber})${envDictionary[ENV]}-${update}`;
};
