/*
 * Checks how candidates become rows, which row is marked as connected and where 5 GHz begins. The
 * candidates are shared by the tests, while each test puts the panel's Wi-Fi state it needs into
 * the store.
 */
import { putTrait } from '@/gen3/state/traits/testing';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import {
  AccessPoint,
  AccessPointCandidate,
  AccessPoint_NM80211ApSecurityFlags as Security,
  WiFiTrait,
} from '@/messages/io/wexo/traits/network/network';
import { getFilteredWifiNetworks, is5GHz } from './wifiNetworks';

const heard = (ssid: string, signalStrengthPct: number, security?: Security) =>
  AccessPointCandidate.create({ ap: { ssid, security }, signalStrengthPct });

/**
 * The strengths lie on both sides of a change of icon: 24 gives one bar and 25 two, 74 gives three
 * and 75 the full icon. One name occurs twice, and the last candidate has no access point.
 */
const candidates = [
  heard('Maple', 74),
  heard('Café', 99, Security.NM80211_AP_SECURITY_FLAGS_NONE),
  heard('Shed', 24, Security.NM80211_AP_SECURITY_FLAGS_KEY_MGMT_PSK),
  heard('Maple', 75),
  AccessPointCandidate.create({ signalStrengthPct: 25 }),
];

const onMaple = (state: DeviceState) =>
  putTrait('site', WiFiTrait, { activeAp: { ssid: 'Maple' }, interface: { status: { state } } });

test('all but the open networks are listed as they were heard', () => {
  const choose = jest.fn();
  const networks = getFilteredWifiNetworks(candidates, choose, onMaple(DeviceState.CONNECTED));
  expect(networks).toMatchObject([
    { name: 'Maple', strength: 'wifiThreeBars', isConnected: true },
    { name: 'Shed', strength: 'wifiOneBar', isConnected: false },
    { name: 'Maple', strength: 'wifiFull', isConnected: true },
    { name: '', strength: 'wifiTwoBars', isConnected: false },
  ]);
  // The row without an access point must call nothing. The second row is Shed, the third
  // candidate, because the open Café was left out.
  networks[3]?.onPress();
  networks[1]?.onPress();
  expect(choose.mock.calls).toEqual([[candidates[2]?.ap]]);
});

test('a network that the panel is still joining isn’t marked', () => {
  const networks = getFilteredWifiNetworks(candidates, jest.fn(), onMaple(DeviceState.CONNECTING));
  expect(networks.filter(({ isConnected }) => isConnected)).toEqual([]);
});

// The threshold itself doesn't count yet.
test.each([
  [2500, false],
  [2501, true],
])('%i MHz counts as 5 GHz: %s', (frequencyMegahertz, expected) => {
  expect(is5GHz(AccessPoint.create({ frequencyMegahertz }))).toBe(expected);
});
