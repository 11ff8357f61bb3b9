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

/** The compressed files, so that only the first visit waits for the compression. */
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

/** Serves the built app's files. A screen's address gets index.html, and the app then opens the screen. */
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
    // The names of these files contain a hash of their content, so they never change.
    'cache-control': path.startsWith('/_expo/')
      ? 'public, max-age=31536000, immutable'
      : 'no-cache',
    ...(isText ? { 'content-encoding': 'gzip' } : {}),
  });
  response.end(contentOf(file, isText));
}
