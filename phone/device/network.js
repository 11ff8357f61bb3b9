// The native side of the phone's fetch and WebSocket. Only the simulator is really reached.
const { DeviceEventEmitter, NativeModules } = require('react-native');

const { host } = globalThis;

const online = { type: 'wifi', isConnected: true, isInternetReachable: true, details: {} };
Object.assign(NativeModules.RNCNetInfo, { configure() {}, getCurrentState: async () => online });

host.sentOutside = [];

/** Withholds an answer that comes after the walk, when the phone is switched off. */
const whileOn = (answer) =>
  new Promise((resolve, reject) =>
    answer.then(
      (value) => host.isOff || resolve(value),
      (error) => host.isOff || reject(error),
    ),
  );

/**
 * An address outside the simulator isn't reached: the request is noted in `host.sentOutside`, and
 * the app gets `{}` with status 200, like a success.
 */
async function send(url, { method, headers }, body) {
  if (url.startsWith(host.origin)) return host.fetch(url, { method, headers, body });
  host.sentOutside.push({ url, body: Buffer.from(body ?? '').toString() });
  return host.Response.json({});
}

/**
 * Reads everything from `answer`, which `NativeRequest.start` sets, so status, headers and body
 * can be read only once `start` has resolved.
 */
class NativeResponse extends globalThis.expo.SharedObject {
  get status() {
    return this.answer.status;
  }
  get statusText() {
    return this.answer.statusText;
  }
  get url() {
    return this.answer.url;
  }
  get _rawHeaders() {
    return [...this.answer.headers];
  }
  text() {
    return whileOn(this.answer.text());
  }
  async arrayBuffer() {
    return (await this.startStreaming()).buffer;
  }
  /**
   * Hands over the whole body in one piece. `Uint8Array.from` copies it into a buffer of exactly
   * its length, so `arrayBuffer` can return `.buffer` as it is.
   */
  async startStreaming() {
    return Uint8Array.from(new Uint8Array(await whileOn(this.answer.arrayBuffer())));
  }
  cancelStreaming() {}
}

class NativeRequest {
  constructor(response) {
    this.response = response;
  }
  async start(url, options, body) {
    this.response.answer = await whileOn(send(url, options, body));
  }
  cancel() {}
}

const mockFetchModule = { NativeRequest, NativeResponse };
jest.mock('expo/src/winter/fetch/ExpoFetchModule', () => ({ ExpoFetchModule: mockFetchModule }));

/**
 * Holds sockets by the id that React Native passes to `connect`. Entries stay after closing, so a
 * late `close` still finds its socket.
 */
const sockets = new Map();
Object.assign(NativeModules.WebSocketModule, {
  connect(url, protocols, _options, id) {
    const socket = new host.WebSocket(url, protocols ?? []);
    sockets.set(id, socket);
    // The id tells React Native's WebSocket which events are its own. Once the phone is off,
    // nothing more is emitted.
    const tell = (event, details) =>
      host.isOff || DeviceEventEmitter.emit(event, { id, ...details });
    socket.on('open', () => tell('websocketOpen', { protocol: socket.protocol }));
    socket.on('message', (data) => tell('websocketMessage', { type: 'text', data: String(data) }));
    socket.on('close', (code) => tell('websocketClosed', { code, reason: '' }));
    socket.on('error', ({ message }) => tell('websocketFailed', { message }));
  },
  send: (text, id) => sockets.get(id).send(text),
  close: (_code, _reason, id) => sockets.get(id).close(),
});
// React Native's class works through the native module, so the app's sockets use the `connect`,
// `send` and `close` above.
globalThis.WebSocket = require('react-native/Libraries/WebSocket/WebSocket').default;
globalThis.XMLHttpRequest = require('react-native/Libraries/Network/XMLHttpRequest').default;
