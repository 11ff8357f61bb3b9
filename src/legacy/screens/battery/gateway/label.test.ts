import { currentEnv } from '@/platform/environment';
import { connectionDetailsOf } from './connectionDetails';
import { getDataFromTelsaQR } from './label';

const GATEWAY_1 = 'P1118431-00-A:T123';
const GATEWAY_2 = 'WIFI:T:WPA;S:NET;P:SECRET;; P:11-A:S:T456';
const POWERWALL_3 = 'WIFI:T:WPA;S:NET;P:SECRET; P22-B: ST789';
const POWERWALL_PLUS = 'WIFI:T:WPA;X:NET;P:SECRET;DIN (P)33-C (S)T000';

test.each([
  [GATEWAY_1, { powerwallType: 'GATEWAY_1', TPN: '1118431-00-A', TSN: 'T123', key: 'T123' }],
  [GATEWAY_2, { powerwallType: 'GATEWAY_2', TPN: '11-A', TSN: 'T456', key: 'SECRET' }],
  [POWERWALL_3, { powerwallType: 'POWERWALL_3', TPN: '22-B', TSN: 'T789' }],
  [POWERWALL_PLUS, { powerwallType: 'POWERWALL_PLUS', DIN: '33-C--T000' }],
])('reads %s', (label, fields) => {
  expect(getDataFromTelsaQR(label)).toMatchObject({ ...fields, error: false });
});

test.each([
  undefined,
  '',
  'P999:T1',
  'P1118431',
  'P1118431:T1:T2',
  'WIFI;S:NET;P:SECRET',
  'a;b;c;d;e;f',
  GATEWAY_2.replace('P:SECRET', 'Q:SECRET'),
  GATEWAY_2.replace('P:SECRET', 'P'),
  GATEWAY_2.replace('S:NET', 'X:NET'),
  GATEWAY_2.replace(':S:T456', ':X:T456'),
  POWERWALL_3.replace(': ST789', ''),
  POWERWALL_PLUS.replace(' (S)T000', ''),
])('%j tells no network', (label) => {
  expect(
    connectionDetailsOf({ serialNumber: 't1', hardwareLabelBarcodeData: label }),
  ).toBeUndefined();
});

test.each([
  [GATEWAY_1, 'Q', 'TEG-2XY', 'QAB12XY'],
  [GATEWAY_1, '', 'TEG-2XY', ''],
  [GATEWAY_2, '', 'TEG-2XY', 'SECRET'],
  [POWERWALL_3, '', 'NET', 'SECRET'],
  [POWERWALL_PLUS, '', 'NET', 'SECRET'],
])('the network of %s with the letter %j', (hardwareLabelBarcodeData, letter, SSID, password) => {
  jest.replaceProperty(currentEnv, 'GATEWAY_1_PASSWORD_LETTER', letter);
  const details = connectionDetailsOf({ serialNumber: 'ab12xy', hardwareLabelBarcodeData });
  expect(details).toMatchObject({ SSID, password });
  expect(connectionDetailsOf({ hardwareLabelBarcodeData })).toBeUndefined();
});
