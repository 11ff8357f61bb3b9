import { obfuscateSensitiveData } from './redaction';

jest.mock('@/core/crashReports');

test('no password, code, token or network leaves the app, however deep it lies', () => {
  // Names must match the list exactly, including case: `_code` is hidden, while `Password` is
  // kept.
  const record = {
    headers: { Authorization: 'Bearer secret' },
    variables: { teslaGatewayPassword: 'secret', panelId: 'panel-1' },
    accessPoint: { ssid: 'The Riveras', frequencyMegahertz: 2412 },
    steps: [{ _code: 'secret' }, { Password: 'kept' }, null],
  };
  expect(obfuscateSensitiveData(record)).toEqual({
    headers: { Authorization: '<REDACTED>' },
    variables: { teslaGatewayPassword: '<REDACTED>', panelId: 'panel-1' },
    accessPoint: { ssid: '<REDACTED>', frequencyMegahertz: 2412 },
    steps: [{ _code: '<REDACTED>' }, { Password: 'kept' }, null],
  });
  expect(record.headers.Authorization).toBe('Bearer secret');
});

test('a record that contains itself leaves nothing', () => {
  const record: Record<string, unknown> = { password: 'secret' };
  // The copying recurses until the stack overflows. That error is caught, and an empty object is
  // returned instead of a partial copy.
  record.self = record;
  expect(obfuscateSensitiveData(record)).toEqual({});
});
