/*
 * Checks which warning, if any, is due on leaving for several combinations of the three links,
 * including a signal that isn't known and links without any state.
 */
import { ConnectionWarningType } from '@/gen3/sheets/connection/connectionWarningType';
import { SignalStrength } from '@/gen3/state/signalStrength';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import { getConnectionWarningType } from './getConnectionWarningType';

const { WIFI, CELLULAR } = ConnectionWarningType;
const up = { deviceState: DeviceState.CONNECTED };
const down = { deviceState: DeviceState.DISCONNECTED };
const failed = { deviceState: DeviceState.FAILED };
const poor = { ...up, signalStrength: SignalStrength.POOR };

// The states stand in the order cellular, ethernet, Wi-Fi, like the function's parameters. All
// three share one type, so a swap would still compile. In the fifth row, `down` is spread last and
// overrides the state while the poor signal stays.
test.each([
  ['a poor Wi-Fi beside cellular', up, down, poor, WIFI],
  ['a poor Wi-Fi beside a cable without internet', down, failed, poor, WIFI],
  ['a poor Wi-Fi beside a cable that works', up, up, poor, undefined],
  ['a Wi-Fi whose signal isn’t known yet', up, down, up, undefined],
  ['cellular, and the last signal of a lost Wi-Fi', up, down, { ...poor, ...down }, CELLULAR],
  ['no link at all', {}, {}, {}, undefined],
])('leaving with %s', (_, cellular, ethernet, wifi, warning) => {
  expect(getConnectionWarningType(cellular, ethernet, wifi)).toBe(warning);
});
