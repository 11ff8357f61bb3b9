/*
 * Puts the simulated services behind one HTTP port. openServices joins their routes with the
 * steering and can be used without a server; startSimulator turns requests into calls, sends back
 * the replies, and hands what no service answers to the app. Web sockets take a separate path
 * through the upgrade event. World and faults are created once per openServices and shared by its
 * handlers, which is how a steering request changes what later calls see.
 */
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { WebSocketServer } from 'ws';
import { passOn, passOnSocket } from './devServer';
import { Faults } from './faults';
import { exportsOf } from './folders';
import {
  BadRequest,
  type Call,
  type Handler,
  type Reply,
  type Service,
  type Socket,
} from './service';
import { serveApp } from './static';
import { steeringRoutes } from './steering';
import { World } from './world';

/**
 * send adds these to each reply, so a page from another origin, such as a development server, may
 * read it.
 */
const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': '*',
  'access-control-expose-headers': '*',
  'access-control-allow-methods': '*',
};

export interface Simulator {
  world: World;
  /**
   * The port actually in use, which differs from the requested one if that was 0.
   */
  port: number;
  close: () => Promise<void>;
}

export interface SimulatorOptions {
  port?: number;
  host?: string;
  /** The folder of the built app, or the address of its development server. */
  app?: string;
}

/** All services of the simulated home, without a server: the phones of mishaps/ call them directly. */
export interface Services {
  world: World;
  /** Null if no service has this address. */
  answer: (call: Call) => Promise<Reply | null>;
  /** The handler for sockets at this path. Null if no service has one, or if a test made it fail. */
  socketAt: (path: string) => Promise<((socket: Socket, query: URLSearchParams) => void) | null>;
  hasSocketAt: (path: string) => boolean;
  drop: () => void;
}

export function openServices(): Services {
  const world = new World();
  const faults = new Faults();
  const services = exportsOf<Service>('services', 'service');
  // Flattened in the order of the services. The first route that matches answers, so an
  // overlapping one further down is not reached.
  const routes = services.flatMap((service) =>
    Object.entries(service.routes).map(([route, handler]) => ({ service, route, handler })),
  );
  // Spread last, so a route of controlRoutes replaces one of the same name from steering/.
  const control = { ...steeringRoutes(), ...controlRoutes(world, faults, services) };
  const withSocketAt = (path: string) => services.find(({ sockets }) => sockets?.[path]);

  return {
    world,
    async answer(call) {
      // Steering is looked up first, by its exact method and path, and never meets a fault. A test
      // can therefore still reset a simulator whose services are failing.
      const steering = control[`${call.method} ${call.path}`];
      if (steering) return steering(call, world);
      for (const { service, route, handler } of routes) {
        const rest = match(route, call);
        // Compares with null because "" is a match too, namely that of a route without a star.
        if (rest === null) continue;
        const fault = await faults.meet(service, { ...call, rest });
        // If a fault supplies a reply, the handler doesn't run, so the request changes nothing in
        // the world.
        return fault ?? handler({ ...call, rest }, world);
      }
      // An unknown path gets the app's page, but a misspelt steering request must fail.
      return call.path.startsWith('/simulator/') ? nothingAt(call) : null;
    },
    hasSocketAt: (path) => Boolean(withSocketAt(path)),
    async socketAt(path) {
      const service = withSocketAt(path);
      // Asks the faults only once a service is found, so an unknown path doesn't use one up.
      return (service && !(await faults.meet(service)) && service.sockets?.[path]) || null;
    },
    drop() {
      for (const service of services) service.drop?.();
    },
  };
}

/** Starts the simulated home on one port. */
export async function startSimulator(options: SimulatorOptions = {}): Promise<Simulator> {
  const services = openServices();
  const developmentServer = options.app?.startsWith('http') ? options.app : undefined;
  // Without a server of its own, it takes only the connections that the upgrade handler below
  // passes to it.
  const sockets = new WebSocketServer({ noServer: true });

  const server = createServer(async (request, response) => {
    try {
      // A browser's preflight request is answered here, before it can reach a service or count
      // against a fault.
      if (request.method === 'OPTIONS') return send(response, { status: 204 });
      const call = await readCall(request);
      const reply = await services.answer(call);
      if (reply) return send(response, reply);
      // The order matters: services come first, then the development server, then the built app,
      // which serves GET only. What remains gets a 404.
      if (developmentServer) return passOn(developmentServer, request, response);
      if (options.app && call.method === 'GET') return serveApp(options.app, call.path, response);
      send(response, nothingAt(call));
    } catch (error) {
      const status = error instanceof BadRequest ? 400 : 500;
      if (status === 500) console.error(error);
      // Once headers are out, the status can't change any more. Breaking the connection at least
      // tells the client that the answer is incomplete.
      if (response.headersSent) response.destroy();
      else send(response, { status, body: { message: String(error) } });
    }
  });

  server.on('upgrade', async (request, socket, head) => {
    // Set before the first await, because an error on a socket without a listener would end the
    // process.
    socket.on('error', () => socket.destroy());
    try {
      const { pathname, searchParams } = addressOf(request);
      // Asks only whether a path exists, without meeting a fault. A service's socket that is made
      // to fail is therefore closed below and not passed on to the development server.
      if (developmentServer && !services.hasSocketAt(pathname)) {
        return passOnSocket(developmentServer, request, socket, head);
      }
      const open = await services.socketAt(pathname);
      if (!open) return socket.destroy();
      sockets.handleUpgrade(request, socket, head, (webSocket) => {
        // A malformed frame raises an error here. Without a listener it would be thrown and take
        // the whole simulator down.
        webSocket.on('error', () => webSocket.terminate());
        open(webSocket, searchParams);
      });
    } catch (error) {
      if (!(error instanceof BadRequest)) console.error(error);
      socket.destroy();
    }
  });

  await new Promise<void>((resolve, reject) => {
    // Turns a failure to listen, such as a port in use, into a rejection that the caller can
    // handle.
    server.once('error', reject);
    // Port 0 lets the system choose a free one, so several simulators can run side by side. By
    // default only this machine can connect.
    server.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  const address = server.address();
  return {
    world: services.world,
    port: typeof address === 'object' && address ? address.port : 0,
    close: () =>
      new Promise((resolve) => {
        // The server's close waits until its connections have ended. closeAllConnections doesn't
        // reach those upgraded to web sockets, so they are left to the services' own drop, which
        // runs first.
        services.drop();
        server.closeAllConnections();
        server.close(() => resolve());
      }),
  };
}

/** Steering of the simulator as a whole, and a home's present state. All other is in steering/. */
function controlRoutes(world: World, faults: Faults, services: Service[]): Record<string, Handler> {
  // Keys have the form "METHOD /path", as answer looks them up. A handler takes json or query from
  // the call as needed.
  return {
    'POST /simulator/reset': () => {
      faults.clear();
      world.reset();
      for (const service of services) service.reset?.();
      return { status: 204 };
    },
    'POST /simulator/clock': ({ json }) => {
      const { now, speed } = json() as { now: string; speed?: number };
      world.clock.set(Date.parse(now), speed);
      return { status: 204 };
    },
    'POST /simulator/faults': ({ json }) => {
      const fault = json() as { service: string; drop?: boolean; lose?: boolean };
      // Dropping acts at once on the named service and stores nothing, while other faults wait
      // until a call meets them.
      if (fault.drop) services.find(({ name }) => name === fault.service)?.drop?.(fault);
      else faults.set(fault);
      return { status: 204 };
    },
    'GET /simulator/state': ({ query }) => {
      const account = world.find(query.get('account') ?? 'sunny@example.com');
      return {
        body:
          account &&
          world.live(account).map(({ id, name, model, panels }) => ({
            buildingId: id,
            name,
            now: new Date(model.now).toISOString(),
            islanded: model.islanded,
            homePower: model.homePower(),
            flows: model.flows(),
            stateOfEnergy: model.stateOfEnergy(),
            circuits: panels.flatMap((panel) =>
              panel.circuits.map((circuit) => ({
                spaceId: circuit.id,
                name: circuit.name,
                on: circuit.load.on,
                power: model.power(circuit.load),
              })),
            ),
          })),
      };
    },
  };
}

/** What the route's * stands for in the path, or "" without a *. Null if the route doesn't match. */
function match(route: string, { method, path }: Call): string | null {
  const [routeMethod, routePath = ''] = route.split(' ');
  if (routeMethod !== method) return null;
  if (!routePath.endsWith('/*')) return routePath === path ? '' : null;
  const base = routePath.slice(0, -1);
  return path.startsWith(base) ? path.slice(base.length) : null;
}

const nothingAt = ({ path }: Call): Reply => ({
  status: 404,
  body: { message: `Nothing at ${path}` },
});

function addressOf({ url = '/' }: IncomingMessage): URL {
  try {
    // The host only serves to complete the relative address. A request for "//" has an empty host
    // and throws here, which becomes a 400 like a malformed escape.
    const address = new URL(url, 'http://simulator');
    // Throws here if the path has a malformed escape, before a service reads it.
    decodeURIComponent(address.pathname);
    return address;
  } catch {
    throw new BadRequest('A malformed address');
  }
}

function parseJson(body: Buffer) {
  try {
    // An empty body counts as {}, so a steering without arguments can be sent without one.
    return body.length ? JSON.parse(body.toString()) : {};
  } catch {
    throw new BadRequest('The body is not JSON');
  }
}

async function readCall(request: IncomingMessage): Promise<Call> {
  const url = addressOf(request);
  const chunks: Buffer[] = [];
  for await (const chunk of request) chunks.push(chunk as Buffer);
  const body = Buffer.concat(chunks);
  return {
    method: request.method ?? 'GET',
    path: url.pathname,
    rest: '',
    query: url.searchParams,
    headers: request.headers,
    body,
    // Parsed only when a handler asks, so a body that isn't JSON does no harm to a route that
    // reads the bytes.
    json: () => parseJson(body),
  };
}

function send(response: ServerResponse, { status = 200, headers = {}, body }: Reply): void {
  // Texts and buffers go out as they are and without a content type, unless the reply names one.
  // Anything else, null included, becomes JSON. The reply's own headers are spread last and
  // override both defaults.
  const isPlain = body === undefined || typeof body === 'string' || Buffer.isBuffer(body);
  response.writeHead(status, {
    ...CORS,
    ...(isPlain ? {} : { 'content-type': 'application/json' }),
    ...headers,
  });
  response.end(isPlain ? body : JSON.stringify(body));
}
