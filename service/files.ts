import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize, sep } from 'node:path';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
};

/** Answers with a file of the built app; a page that is no file is the app itself, which knows its routes. */
export async function sendFile(root: string, pathname: string, response: ServerResponse): Promise<void> {
  const path = join(root, normalize(decodeURIComponent(pathname)));
  const inside = path.startsWith(root + sep);
  const found = inside && (await stat(path).catch(() => null))?.isFile();
  if (!found && extname(pathname)) {
    response.writeHead(404).end();
    return;
  }
  const file = found ? path : join(root, 'index.html');
  const lasting = file.includes(`${sep}_expo${sep}`) || file.includes(`${sep}assets${sep}`);
  response.writeHead(200, {
    'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
    'cache-control': lasting ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  createReadStream(file).pipe(response);
}
