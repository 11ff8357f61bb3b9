import { sha256 } from 'js-sha256';
import { panelAccessPoint } from '@/platform/environment';
import { openOutside } from '@/platform/openOutside';

/** The Wi-Fi network that a panel without internet offers by itself. */
export const getNetworkName = (serialNumber?: string | null): string =>
  serialNumber ? `Wexo-${serialNumber.slice(-5).toUpperCase()}` : '';

export const getNormalNetworkPassword = (serialNumber: string): string =>
  serialNumber.replaceAll('-', '').toLowerCase();

export function getSha256NetworkPassword(serialNumber: string, panelId: string): string {
  const { passwordSeparator } = panelAccessPoint;
  const text = getNormalNetworkPassword(serialNumber) + passwordSeparator + panelId.toLowerCase();
  return sha256(text).slice(0, 10);
}

/** The panel's own page for its Wi-Fi. A phone reaches it only while it is on the panel's network. */
export const openPanelSetUpPage = (): void => openOutside(`${panelAccessPoint.url}/wifi/index`);

/** Whether the firmware has reached the minimum. Versions are compared as texts, not as numbers. */
export const compareFirmWareVersion = (
  firmwareVersion?: string | null,
  minimum?: string | null,
): boolean =>
  firmwareVersion != null &&
  minimum != null &&
  firmwareVersion.toLocaleLowerCase().localeCompare(minimum.toLocaleLowerCase()) >= 0;

interface Panel {
  serialNumber?: string | null;
  firmwareVersion?: string | null;
}

/** Newer firmware protects the access point with a password that nobody can read off the panel. */
export function getNetworkPassword(
  { serialNumber, firmwareVersion }: Panel,
  panelId: string,
  newPasswordMinimum: string,
): string {
  if (!serialNumber) return '';
  return compareFirmWareVersion(firmwareVersion, newPasswordMinimum)
    ? getSha256NetworkPassword(serialNumber, panelId)
    : getNormalNetworkPassword(serialNumber);
}
