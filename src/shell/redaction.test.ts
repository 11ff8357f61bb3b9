import { obfuscateSensitiveData } from './redaction';

jest.mock('@/core/crashReports');

test('no password, code or token leaves the app, however deep it lies', () => {
  const record = {
    headers: { Authorization: 'Bearer secret' },
    variables: { teslaGatewayPassword: 'secret', panelId: 'panel-1' },
    steps: [{ _code: 'secret' }, { Password: 'kept' }, null],
  };
  expect(obfuscateSensitiveData(record)).toEqual({
    headers: { Authorization: '<REDACTED>' },
    variables: { teslaGatewayPassword: '<REDACTED>', panelId: 'panel-1' },
    steps: [{ _code: '<REDACTED>' }, { Password: 'kept' }, null],
  });
  expect(record.headers.Authorization).toBe('Bearer secret');
});

test('a record that contains itself leaves nothing', () => {
  const record: Record<string, unknown> = { password: 'secret' };
  record.self = record;
  expect(obfuscateSensitiveData(record)).toEqual({});
});
