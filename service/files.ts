import { createReadStream } from 'node:fs';
import { stat } from 'node:fs/promises';
import type { ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';
import { pipeline } from 'node:stream/promises';

const TYPES: Record<string, string> = {
  '.css': 'text/css; charset=utf-8',
  '.html': 'text/html; charset=utf-8',
  '.ico': 'image/x-icon',
  '.jpg': 'image/jpeg',
  '.js': 'text/javascript; charset=utf-8',
  '.json': 'application/json',
  '.map': 'application/json',
  '.mjs': 'text/javascript; charset=utf-8',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webm': 'video/webm',
  '.webp': 'image/webp',
};

const isFile = async (path: string) => (await stat(path).catch(() => null))?.isFile() ?? false;

/** An address with broken signs names no file. */
function decoded(pathname: string): string {
  try {
    return decodeURIComponent(pathname);
  } catch {
    return '/';
  }
}

/** Answers with a file of the built app; a page that is no file is the app itself, which knows its routes. */
export async function sendFile(folder: string, pathname: string, response: ServerResponse): Promise<void> {
  // Normalized first, a path that starts with "/" can't climb out of the folder.
  const named = join(folder, normalize(decoded(pathname)));
  const file = /\.\w+$/.test(pathname) || (await isFile(named)) ? named : join(folder, 'index.html');
  if (!(await isFile(file))) return void response.writeHead(404).end();

  const neverChanges = /^\/(_expo|assets)\//.test(pathname);
  response.writeHead(200, {
    'content-type': TYPES[extname(file)] ?? 'application/octet-stream',
    'cache-control': neverChanges ? 'public, max-age=31536000, immutable' : 'no-cache',
  });
  await pipeline(createReadStream(file), response);
}
