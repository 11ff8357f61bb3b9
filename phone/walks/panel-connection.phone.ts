/*
 * Leads the owner of an offline panel through the steps to reconnect it. Those steps need the
 * panel's own Wi-Fi, where the cloud can't be reached, so the screens must stay open without a
 * network.
 */
import { NativeModules } from 'react-native';
import { expectErrors, goBack, host, press, see, setAppState, signIn, simulator } from '..';

const account = 'offline@example.com';
/**
 * Kept before joinWifi replaces it, so that the way back to the internet can restore it.
 */
const { fetch } = host;

/** Leaves for the phone's Wi-Fi settings and comes back. The panel's own Wi-Fi has no internet. */
async function joinWifi(isInternetReachable: boolean) {
  setAppState('background');
  host.fetch = isInternetReachable ? fetch : () => Promise.reject(new TypeError('No internet'));
  // Writes into the object that the module hands out; a change to a copy would be lost. It happens
  // in the background, so the app meets the new network when it becomes active.
  Object.assign(await NativeModules.RNCNetInfo.getCurrentState(), { isInternetReachable });
  setAppState('active');
}

test('the steps to an offline panel stay within reach on its own Wi-Fi', async () => {
  await signIn(account);
  await press('Your panel has lost its Wi-Fi');
  await see('We cannot connect to the panel');

  expectErrors(/GRPC status|TraitService|No internet/);
  await joinWifi(false);
  await see('No Network Connection');
  await see('We cannot connect to the panel');
  await goBack();
  await press('Your panel has lost its Wi-Fi');
  await press('panel-set-up-page-button');
  expect(host.openedOutside.at(-1)).toMatch(/wifi\/index$/);

  await simulator.steer('offline', { account, isOffline: false });
  await joinWifi(true);
  await see('wifi-network-Maple-5G');
});
