import { SentryService } from '@/core/crashReports';
import { waitFor } from '@/core/utilities/waiting';
import { deviceInformation } from '@/platform/deviceInformation';
import { getSelectedEnvironment } from '@/platform/environment';

const DEFAULT_MINIMUM = '2.4.0';

/** In milliseconds. It is short, since the user sees only the logo until the answer comes. */
const LONGEST_WAIT = 5000;

const VERSION = /^\d+\.\d+\.\d+$/;

function parseVersion(text: string): number[] {
  if (!VERSION.test(text)) throw new Error('Invalid Version');
  return text.split('.').map(Number);
}

/** 1 when the first version is the higher one, -1 when it is the lower one, 0 when they are equal. */
export function compareVersions(first: string, second: string): -1 | 0 | 1 {
  const others = parseVersion(second);
  for (const [position, number] of parseVersion(first).entries()) {
    const other = others[position] ?? 0;
    if (number !== other) return number > other ? 1 : -1;
  }
  return 0;
}

async function fetchMinimum(): Promise<string> {
  const { API_BASE_URL = '' } = getSelectedEnvironment();
  try {
    const address = `${API_BASE_URL.replace('/graphql', '')}/version/required`;
    const response = await waitFor(fetch(address), LONGEST_WAIT);
    if (!response.ok) throw new Error(`No required version: status ${response.status}`);
    return (await response.json()).homeowner;
  } catch (error) {
    const message = 'Failed to obtain min app version for home app';
    SentryService.captureExceptionWithScope(error, { message });
    return DEFAULT_MINIMUM;
  }
}

/** Whether the user has to install a newer app before anything else. */
export async function isAppOutToDate(): Promise<boolean> {
  const minAppVersion = await fetchMinimum();
  const { appVersion } = deviceInformation;
  try {
    return compareVersions(appVersion, minAppVersion) < 0;
  } catch (error) {
    SentryService.captureExceptionWithScope(error, { appVersion, minAppVersion });
    return true;
  }
}
