import { readdirSync } from 'node:fs';
import { createServer, type IncomingMessage, type ServerResponse } from 'node:http';
import { join } from 'node:path';
import { pathToFileURL } from 'node:url';
import { passOn, passOnSocket } from './devServer';
import { Faults } from './faults';
import type { Call, Handler, Reply, Service } from './service';
import { serveApp } from './static';
import { World } from './world';

const CORS = {
  'access-control-allow-origin': '*',
  'access-control-allow-headers': '*',
  'access-control-expose-headers': '*',
  'access-control-allow-methods': '*',
};

export interface Simulator {
  world: World;
  port: number;
  close: () => Promise<void>;
}

export interface SimulatorOptions {
  port?: number;
  host?: string;
  /** The folder of the built app, or the address of its development server. */
  app?: string;
}

/** Starts the simulated home with every service around it, on one port. */
export async function startSimulator(options: SimulatorOptions = {}): Promise<Simulator> {
  const world = new World();
  const faults = new Faults();
  const services = await loadServices();
  const routes = services.flatMap((service) =>
    Object.entries(service.routes).map(([route, handler]) => ({ service, route, handler })),
  );
  const developmentServer = options.app?.startsWith('http') ? options.app : undefined;
  const control = controlRoutes(world, faults, services);

  async function answer(call: Call): Promise<Reply | null> {
    const steering = control[`${call.method} ${call.path}`];
    if (steering) return steering(call, world);
    for (const { service, route, handler } of routes) {
      const rest = match(route, call);
      if (rest === null) continue;
      const fault = await faults.meet(service.name, service.delay);
      return fault ?? handler({ ...call, rest }, world);
    }
    return null;
  }

  const server = createServer(async (request, response) => {
    try {
      if (request.method === 'OPTIONS') return send(response, { status: 204 });
      const call = await readCall(request);
      const reply = await answer(call);
      if (reply) return send(response, reply);
      if (developmentServer) return passOn(developmentServer, request, response);
      if (options.app && call.method === 'GET') return serveApp(options.app, call.path, response);
      send(response, { status: 404, body: { message: `Nothing at ${call.path}` } });
    } catch (error) {
      console.error(error);
      send(response, { status: 500, body: { message: String(error) } });
    }
  });

  server.on('upgrade', (request, socket, head) => {
    const path = new URL(request.url ?? '/', 'http://simulator').pathname;
    const open = services.map((service) => service.sockets?.[path]).find(Boolean);
    if (open) open(request, socket, head);
    else if (developmentServer) passOnSocket(developmentServer, request, socket, head);
    else socket.destroy();
  });

  await new Promise<void>((resolve, reject) => {
    server.once('error', reject);
    server.listen(options.port ?? 0, options.host ?? '127.0.0.1', resolve);
  });
  const address = server.address();
  return {
    world,
    port: typeof address === 'object' && address ? address.port : 0,
    close: () =>
      new Promise((resolve) => {
        for (const service of services) service.drop?.();
        server.closeAllConnections();
        server.close(() => resolve());
      }),
  };
}

async function loadServices(): Promise<Service[]> {
  const folder = join(__dirname, 'services');
  const files = readdirSync(folder).filter(
    (file) => file.endsWith('.ts') && !file.endsWith('.test.ts'),
  );
  const modules = await Promise.all(
    files.map((file) => import(pathToFileURL(join(folder, file)).href)),
  );
  return modules.map((module) => module.service).filter(Boolean);
}

/** What tests steer the world with. */
function controlRoutes(world: World, faults: Faults, services: Service[]): Record<string, Handler> {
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

/** What stands for the route's *, the empty text for a route without one, or null. */
function match(route: string, { method, path }: Call): string | null {
  const [routeMethod, routePath = ''] = route.split(' ');
  if (routeMethod !== method) return null;
  if (!routePath.endsWith('/*')) return routePath === path ? '' : null;
  const base = routePath.slice(0, -1);
  return path.startsWith(base) ? path.slice(base.length) : null;
}

async function readCall(request: IncomingMessage): Promise<Call> {
  const url = new URL(request.url ?? '/', 'http://simulator');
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
    json: () => (body.length ? JSON.parse(body.toString()) : {}),
  };
}

function send(response: ServerResponse, { status = 200, headers = {}, body }: Reply): void {
  const isPlain = body === undefined || typeof body === 'string' || Buffer.isBuffer(body);
  response.writeHead(status, {
    ...CORS,
    ...(isPlain ? {} : { 'content-type': 'application/json' }),
    ...headers,
  });
  response.end(isPlain ? body : JSON.stringify(body));
}
