/*
 * Starts the real server on a temporary folder that holds only index.html, and checks which
 * addresses get the app and which a 404.
 */
import { mkdtempSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { runInThisContext } from 'node:vm';
import { startServer } from './server';

/** Node's own fetch; the test environment of the app puts a phone's in its place. */
const nodeFetch: typeof fetch = runInThisContext('fetch');

test('every address that names no file is the app, also one with broken signs', async () => {
  const folder = mkdtempSync(join(tmpdir(), 'app-'));
  writeFileSync(join(folder, 'index.html'), 'the app');
  const server = await startServer({ port: 0, app: { folder } });
  const read = async (path: string) => {
    const { port } = server.address() as AddressInfo;
    const answer = await nodeFetch(`http://localhost:${port}${path}`);
    return answer.ok ? answer.text() : answer.status;
  };
  // Two of these have broken percent signs and decode to "/"; "/activity/..%2F.." normalizes to
  // the folder itself, which is no file.
  const pages = ['/recipe/1', '/recipe/%E0%A4%A', '/activity/..%2F..', '/%'];
  expect(await Promise.all(pages.map(read))).toEqual(pages.map(() => 'the app'));
  // An ending such as .js asks for a file, so index.html doesn't step in.
  expect(await read('/missing.js')).toBe(404);
  server.close();
  // Ends kept-alive connections, which could hold the server open.
  server.closeAllConnections();
});
