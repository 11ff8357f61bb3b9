import { SentryService } from '@/core/crashReports';

const SENSITIVE_MEMBERS = new Set([
  'authorization',
  'Authorization',
  'ChallengeResponses',
  'AuthParameters',
  'AccessToken',
  'AuthenticationResult',
  'ChallengeParameters',
  'password',
  'ProposedPassword',
  'PreviousPassword',
  'wexoPassword',
  'wexoAuthCode',
  'amazonAuthCode',
  'teslaGatewayPassword',
  'hardwareLabelBarcodeData',
  '_password',
  '_code',
  // A network's name and address tell where the home is.
  'ssid',
  'bssid',
]);

function redact(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(redact);
  if (typeof value !== 'object' || value === null || value instanceof Date) return value;
  return Object.fromEntries(
    Object.entries(value).map(([name, member]) => [
      name,
      SENSITIVE_MEMBERS.has(name) ? '<REDACTED>' : redact(member),
    ]),
  );
}

/** A copy without passwords, codes, tokens and networks, fit to leave the app. */
export function obfuscateSensitiveData(record: object): Record<string, unknown> {
  try {
    return redact(record) as Record<string, unknown>;
  } catch (error) {
    // A record that contains itself can't be copied.
    SentryService.captureExceptionWithScope(error, {
      message: 'Failed to obfuscate network log for home app',
    });
    return {};
  }
}
