// The native side of the outside services, which the app reaches only with their build keys.
const { NativeModules, Platform } = require('react-native');

const done = async () => {};
const emitter = { addListener() {}, removeListeners() {} };

// With nothing to report, native code answers undefined on an iPhone and null on an Android phone.
const nothing = async () => (Platform.OS === 'ios' ? undefined : null);

const modules = {
  CodePush: {
    ...emitter,
    codePushUpdateStateRunning: 0,
    codePushUpdateStatePending: 1,
    codePushUpdateStateLatest: 2,
    getConfiguration: async () => ({
      appVersion: '1.0.0',
      clientUniqueId: 'phone',
      deploymentKey: 'key',
      serverUrl: 'https://updates.example.com/',
    }),
    getUpdateMetadata: nothing,
    getNewStatusReport: nothing,
    notifyApplicationReady: done,
  },
  RNBranch: {
    redeemInitSessionResult: async () => ({
      error: null,
      params: { '+clicked_branch_link': false },
    }),
    notifyNativeToInit() {},
    openURL() {},
    INIT_SESSION_START: 'branch.start',
    INIT_SESSION_SUCCESS: 'branch.success',
    INIT_SESSION_ERROR: 'branch.error',
  },
  RNBranchEventEmitter: emitter,
  Sovran: { ...emitter, getConstants: () => ({ ON_STORE_ACTION: 'onStoreAction' }) },
  AnalyticsReactNative: { getContextInfo: async () => ({ appName: 'Homeowner' }) },
  ZendeskMessaging: { ...emitter, initialize: done, login: done, logout: done, reset() {} },
};
for (const [name, value] of Object.entries(modules)) {
  Object.defineProperty(NativeModules, name, { value });
}

globalThis.host.pushListeners = new Set();

// This library only passes each call on to native code, so it is replaced as a whole.
jest.mock('@react-native-firebase/messaging', () => ({
  AuthorizationStatus: { NOT_DETERMINED: -1, DENIED: 0, AUTHORIZED: 1 },
  getMessaging: () => ({}),
  hasPermission: async () => 1,
  requestPermission: async () => 1,
  isDeviceRegisteredForRemoteMessages: () => true,
  getToken: async () => 'push-token',
  async deleteToken() {},
  onMessage(_, listener) {
    globalThis.host.pushListeners.add(listener);
    return () => globalThis.host.pushListeners.delete(listener);
  },
  onNotificationOpenedApp(_, listener) {
    globalThis.host.tapNotification = (data) => listener({ data });
  },
  setBackgroundMessageHandler() {},
  async getInitialNotification() {
    const data = globalThis.host.launchingNotification;
    return data ? { data } : null;
  },
}));
