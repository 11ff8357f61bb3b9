import { currentEnv } from '@/platform/environment';
import { TeslaVersion } from '@/store/schemaEnums';
import { getDataFromTelsaQR } from './label';

export interface ConnectionDetails {
  SSID: string;
  password: string;
  version: TeslaVersion;
}

interface Gateway {
  serialNumber?: string | null;
  hardwareLabelBarcodeData?: string | null;
}

/** How to join the gateway's own Wi-Fi network; undefined if the gateway's label can't be read. */
export function connectionDetailsOf(gateway?: Gateway): ConnectionDetails | undefined {
  const serial = gateway?.serialNumber?.toUpperCase();
  const label = getDataFromTelsaQR(gateway?.hardwareLabelBarcodeData);
  if (!serial || label.error) return undefined;

  const version = label.powerwallType;
  const gatewayNetwork = `TEG-${serial.slice(-3)}`;
  if (version === TeslaVersion.GATEWAY_1) {
    const letter = currentEnv.GATEWAY_1_PASSWORD_LETTER;
    // Without the configured letter no password is shown, which is better than a wrong one.
    return { version, SSID: gatewayNetwork, password: letter ? `${letter}${serial}` : '' };
  }
  const SSID = version === TeslaVersion.GATEWAY_2 ? gatewayNetwork : label.SSID;
  return { version, SSID, password: label.QRPasswordField };
}
