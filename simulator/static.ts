import { existsSync, readFileSync, statSync } from 'node:fs';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { gzipSync } from 'node:zlib';

const TYPES: Record<string, string> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.woff2': 'font/woff2',
};

interface Content {
  changed: number;
  bytes: Buffer;
}

/** Files as they are sent, so that only the first visit waits for their compression. */
const contents = new Map<string, Content>();

function contentOf(file: string, isText: boolean): Buffer {
  const changed = statSync(file).mtimeMs;
  const known = contents.get(file);
  if (known?.changed === changed) return known.bytes;
  const plain = readFileSync(file);
  const bytes = isText ? gzipSync(plain) : plain;
  contents.set(file, { changed, bytes });
  return bytes;
}

/** Serves the built app; an address inside it that is no file opens the app itself. */
export function serveApp(folder: string, path: string, response: ServerResponse): void {
  const wanted = join(folder, normalize(decodeURIComponent(path)));
  const isFile = wanted.startsWith(folder) && existsSync(wanted) && statSync(wanted).isFile();
  if (!isFile && extname(path)) {
    response.writeHead(404).end();
    return;
  }
  const file = isFile ? wanted : join(folder, 'index.html');
  const type = TYPES[extname(file)] ?? 'application/octet-stream';
  const isText = /text|json|svg/.test(type);
  response.writeHead(200, {
    'content-type': type,
    // Built files carry a hash of their content in their names.
    'cache-control': path.startsWith('/_expo/')
      ? 'public, max-age=31536000, immutable'
      : 'no-cache',
    ...(isText ? { 'content-encoding': 'gzip' } : {}),
  });
  response.end(contentOf(file, isText));
}
