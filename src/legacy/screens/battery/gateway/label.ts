import { TeslaVersion } from '@/store/schemaEnums';

/** What was scanned from the gateway's label. It holds a password: never log it. */
export interface LabelData {
  powerwallType: TeslaVersion;
  key: string;
  QRPasswordField: string;
  SSID: string;
  /** The part number. */
  TPN: string;
  /** The serial number. */
  TSN: string;
  DINPartNumber: string;
  DINSerialNumber: string;
  DIN: string;
  error: boolean;
}

type Reading = Partial<LabelData>;

const EMPTY: LabelData = {
  powerwallType: TeslaVersion.GATEWAY_1,
  key: '',
  QRPasswordField: '',
  SSID: '',
  TPN: '',
  TSN: '',
  DINPartNumber: '',
  DINSerialNumber: '',
  DIN: '',
  error: false,
};

/** The tag "P", and the part number of the first gateway. */
const GATEWAY_1_START = 'P1118431';

const unreadable = { error: true };

/** Reads as far as it can; a label of no known kind has `error`. */
export function getDataFromTelsaQR(data?: string | null): LabelData {
  const parts = data ? data.split(';') : [];
  if (parts.length === 1) return { ...EMPTY, ...readGateway1(data ?? '') };
  if (parts.length === 4 || parts.length === 5) return { ...EMPTY, ...readWifiCode(parts) };
  return { ...EMPTY, ...unreadable };
}

function readGateway1(label: string): Reading {
  if (!label.startsWith(GATEWAY_1_START)) return unreadable;
  const [part = '', serial, ...more] = label.split(':');
  const TPN = part.slice(1);
  if (serial === undefined) return { TPN, ...unreadable };
  return { TPN, key: serial, TSN: serial, error: more.length > 0 };
}

function readWifiCode(parts: string[]): Reading {
  const [, network = '', secret = '', identifier = ''] = parts;
  const [passwordTag, password] = secret.split(':');
  if (password === undefined) return unreadable;
  const [networkTag, SSID = ''] = network.split(':');

  const isPlus = parts.some((part) => part.includes('(P)'));
  const device = isPlus ? readPowerwallPlus(identifier) : readNumbers(parts.at(-1) ?? '');
  const areTagsRight = passwordTag === 'P' && (isPlus || networkTag === 'S');
  return {
    key: password,
    QRPasswordField: password,
    SSID,
    ...device,
    error: !!device.error || !areTagsRight,
  };
}

function readPowerwallPlus(identifier: string): Reading {
  const powerwallType = TeslaVersion.POWERWALL_PLUS;
  const [, part, serial] = identifier.split(' ');
  const DINPartNumber = part?.replace('(P)', '') ?? '';
  if (serial === undefined) return { powerwallType, DINPartNumber, ...unreadable };
  const DINSerialNumber = serial.replace('(S)', '');
  const DIN = `${DINPartNumber}--${DINSerialNumber}`;
  return { powerwallType, DINPartNumber, DINSerialNumber, DIN };
}

/** "P:part:S:serial" on a Gateway 2, "Ppart:Sserial" on a Powerwall 3. */
function readNumbers(text: string): Reading {
  const pieces = text.split(':');
  if (pieces.length === 4) {
    const [partTag = '', TPN, serialTag, TSN] = pieces;
    const error = partTag.trim() !== 'P' || serialTag !== 'S';
    return { powerwallType: TeslaVersion.GATEWAY_2, TPN, TSN, error };
  }
  const powerwallType = TeslaVersion.POWERWALL_3;
  const [part = '', serial] = pieces.map((piece) => piece.trim());
  if (serial === undefined) return { powerwallType, ...unreadable };
  const error = !part.includes('P') || !serial.includes('S');
  return { powerwallType, TPN: part.slice(1), TSN: serial.slice(1), error };
}
