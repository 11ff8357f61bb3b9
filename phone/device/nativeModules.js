// The native half of a phone. Nothing of the app is replaced.
require('react-native-gesture-handler/jestSetup');
const { randomBytes } = require('node:crypto');
const { readFileSync } = require('node:fs');
const { parseEnv } = require('node:util');
const {
  AppState,
  DeviceEventEmitter,
  Dimensions,
  Linking,
  NativeModules,
  // biome-ignore lint/correctness/useReactNativePlatformComponents: this file serves both phones.
  PermissionsAndroid,
  Platform,
} = require('react-native');
const { power } = require('../../simulator/identity/srp');

// Keeps each part of React Native once it has been asked for. Otherwise every use would require it anew,
// which is slow in Jest.
const parts = require('react-native');
for (const [name, { get }] of Object.entries(Object.getOwnPropertyDescriptors(parts))) {
  if (!get) continue;
  Object.defineProperty(parts, name, {
    configurable: true,
    enumerable: true,
    get() {
      const value = get.call(parts);
      Object.defineProperty(parts, name, {
        configurable: true,
        enumerable: true,
        writable: true,
        value,
      });
      return value;
    },
  });
}

const { host } = globalThis;

host.buildKeys = {
  ...parseEnv(readFileSync('environments/simulator.env', 'utf8')),
  SERVICES_ORIGIN: host.origin,
};
jest.mock('../../node_modules/expo-constants/build/ExponentConstants', () => ({
  executionEnvironment: 'bare',
  manifest: {
    slug: 'homeowner',
    version: require('../../package.json').version,
    scheme: ['vazadu-test'],
    extra: { buildKeys: globalThis.host.buildKeys },
  },
}));
jest.mock('../../node_modules/expo-application/build/ExpoApplication', () => ({
  applicationId: 'io.wexo.homeowner',
  nativeApplicationVersion: require('../../package.json').version,
  nativeBuildVersion: '1',
  androidId: 'phone',
  getIosIdForVendorAsync: async () => 'phone',
}));

jest.mock('../../node_modules/expo-secure-store/build/ExpoSecureStore', () => {
  const items = new Map();
  return {
    getValueWithKeyAsync: async (key) => items.get(key) ?? null,
    setValueWithKeyAsync: async (text, key) => void items.set(key, text),
    deleteValueWithKeyAsync: async (key) => void items.delete(key),
  };
});
jest.mock('@react-native-async-storage/async-storage', () =>
  require('@react-native-async-storage/async-storage/jest/async-storage-mock'),
);
jest.mock('../../node_modules/expo-clipboard/build/ExpoClipboard', () => ({
  getStringAsync: async () => globalThis.host.clipboard ?? '',
  setStringAsync: async (text) => {
    globalThis.host.clipboard = text;
    return true;
  },
}));

jest.mock(
  'react-native-safe-area-context',
  () => require('react-native-safe-area-context/jest/mock').default,
);
const display = { width: 390, height: 844, scale: 3, fontScale: 1 };
Dimensions.set({ window: display, screen: display });
jest.spyOn(Platform, 'Version', 'get').mockReturnValue(Platform.OS === 'ios' ? '18.0' : 35);

PermissionsAndroid.check = async () => true;

// Keeps the entries that the app adds to a development build's menu. A release ignores them.
host.devMenu = new Map();
jest.mock('react-native/Libraries/Utilities/DevSettings', () => ({
  default: { addMenuItem: (title, choose) => void globalThis.host.devMenu.set(title, choose) },
}));

AppState.currentState = 'active';
AppState.addEventListener = (event, listener) =>
  DeviceEventEmitter.addListener(`appState.${event}`, listener);

// The system hands the app's own links back to the app, and opens any other outside it.
host.openedOutside = [];
Object.assign(Linking, {
  addEventListener: (event, listener) => DeviceEventEmitter.addListener(event, listener),
  getInitialURL: async () => host.launchingLink ?? null,
  canOpenURL: async () => true,
  async openURL(url) {
    if (url.startsWith('vazadu-test:')) setTimeout(() => DeviceEventEmitter.emit('url', { url }));
    else host.openedOutside.push(url);
  },
});

const random = { getRandomBase64: (length) => randomBytes(length).toString('base64') };

const readHex = (text) => (text[0] === '-' ? -BigInt(`0x${text.slice(1)}`) : BigInt(`0x${text}`));

/** Computes the large powers of a sign-in, which a phone leaves to native code. */
const computeModPow = ({ target, value, modifier }, callback) =>
  callback(null, power(readHex(target), readHex(value), readHex(modifier)).toString(16));

Object.defineProperties(NativeModules, {
  RNGetRandomValues: { value: random },
  RNAWSCognito: { value: { ...random, computeModPow } },
  RNCWebViewModule: { value: {} },
  ExpoRandom: { value: undefined },
});
