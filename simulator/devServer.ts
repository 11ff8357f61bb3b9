import { request as forward, type IncomingMessage, type ServerResponse } from 'node:http';
import { connect } from 'node:net';
import type { Duplex } from 'node:stream';

/**
 * Passes a request that no service handles to the app's development server, so that the app and the
 * services share one address during development too.
 */
export function passOn(server: string, request: IncomingMessage, response: ServerResponse): void {
  const { method, url, headers } = request;
  forward(server, { method, path: url, headers }, (answer) => {
    response.writeHead(answer.statusCode ?? 502, answer.headers);
    answer.pipe(response);
  })
    .on('error', () => {
      response.writeHead(502).end(`No development server at ${server}`);
    })
    .end();
}

/** Connects the page to the web socket over which the development server reports changed files. */
export function passOnSocket(
  server: string,
  { method, url, rawHeaders }: IncomingMessage,
  socket: Duplex,
  head: Buffer,
): void {
  const { hostname, port } = new URL(server);
  const upstream = connect(Number(port), hostname, () => {
    const lines = rawHeaders.flatMap((name, index) =>
      index % 2 ? [] : [`${name}: ${rawHeaders[index + 1]}`],
    );
    upstream.write(`${method} ${url} HTTP/1.1\r\n${lines.join('\r\n')}\r\n\r\n`);
    upstream.write(head);
    socket.pipe(upstream).pipe(socket);
  });
  upstream.on('error', () => socket.destroy());
  socket.on('error', () => upstream.destroy());
}
