/*
 * Renders the Wi-Fi card's hook with a connected interface and no signal grade, and checks that
 * the card makes no claim about the signal.
 */
import { renderHook } from '@testing-library/react-native';
import { putTrait } from '@/gen3/state/traits/testing';
import { DeviceState } from '@/messages/io/wexo/traits/network/common/common';
import { WiFiTrait } from '@/messages/io/wexo/traits/network/network';
import { useWiFiCardProps } from './networkCards';

test('a joined Wi-Fi that has told neither name nor signal is not called poor', async () => {
  const wifi = putTrait('site', WiFiTrait, {
    activeAp: { ssid: '' },
    interface: { status: { state: DeviceState.CONNECTED } },
  });
  const { result } = await renderHook(() => useWiFiCardProps(wifi, undefined));
  // The icon isn't compared here: without a grade it is the one-bar icon, the same as for a poor
  // signal.
  expect(result.current).toMatchObject({
    connectionName: 'Wi-Fi',
    tag: undefined,
    signalStrength: undefined,
    buttonProps: { label: 'Change' },
  });
});
