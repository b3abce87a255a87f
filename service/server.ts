/*
 * Runs one HTTP server for the API, the test routes and the app's pages. `answer` tries the routes
 * in a fixed order and leaves whatever remains to the app, either as files from a folder or by
 * passing the request on to a bundler. Upgraded connections, such as web sockets, go past `answer`
 * and are joined to the bundler directly. Errors from any route end up in the one handler in
 * `startServer`.
 */
import {
  createServer,
  request as httpRequest,
  type IncomingMessage,
  type Server,
  type ServerResponse,
} from 'node:http';
import type { AddressInfo } from 'node:net';
import { Readable } from 'node:stream';
import { arrayBuffer } from 'node:stream/consumers';
import { pipeline } from 'node:stream/promises';
import { serveModelsFrom } from './areas/exercises/exerciseModels';
import { callProcedure, isCall } from './calls';
import { sendFile } from './files';
import { openTestDoor } from './testDoor';

type Options = {
  port: number;
  /** The folder of the built app, or the address of a bundler that builds it anew at each change. */
  app: { folder: string } | { bundler: string };
};

/** What a stream says of a page that has gone, on its way or before it began. */
const LEFT = ['ERR_STREAM_PREMATURE_CLOSE', 'ERR_STREAM_UNABLE_TO_PIPE'];

/** Serves the API and, from the same port, the app. Only this machine reaches it. */
export async function startServer({ port, app }: Options): Promise<Server> {
  const server = createServer((request, response) => {
    answer(request, response, app).catch((error) => {
      if (LEFT.includes(error.code)) return;
      console.error('[service]', error);
      // Once the headers are out the status can't change, so cutting the connection is the only
      // way left to show the failure.
      if (response.headersSent) response.destroy();
      else sendJson(response, 500, { json: { code: 'INTERNAL_SERVER_ERROR', status: 500, message: '' } });
    });
  });
  // An idle connection that is closed just as the next call sets out loses that call.
  server.keepAliveTimeout = 0;
  // Only a bundler takes upgrades; a built folder has nothing to connect to.
  if ('bundler' in app) {
    server.on('upgrade', (request, socket, head) => {
      const onward = forward(request, app.bundler);
      onward.on('upgrade', (reply, peer, peerHead) => {
        const headers = Object.entries(reply.headers).map(([name, value]) => `${name}: ${value}`);
        // After an upgrade Node hands over the bare socket, so the reply is written by hand. The
        // two empty strings at the end yield the blank line that closes the headers.
        socket.write(['HTTP/1.1 101 Switching Protocols', ...headers, '', ''].join('\r\n'));
        // Bytes that arrived together with the handshake. They must be passed on before the pipes
        // start, or the first frames would be lost or out of order.
        socket.write(peerHead);
        peer.write(head);
        peer.pipe(socket).pipe(peer);
        // `pipe` doesn't pass errors on, so each side has to close the other.
        peer.on('error', () => socket.destroy());
        socket.on('error', () => peer.destroy());
      });
      onward.on('error', () => socket.destroy());
      onward.end();
    });
  }
  // Resolves once the server listens and rejects if it can't, for example because the port is
  // taken.
  await new Promise<void>((ready, failed) => {
    server.once('error', failed).listen(port, 'localhost', ready);
  });
  // The port is read from the server, not from the options: with port 0 the system picks one,
  // known only after listening.
  serveModelsFrom(`http://localhost:${(server.address() as AddressInfo).port}`);
  return server;
}

async function answer(
  request: IncomingMessage,
  response: ServerResponse,
  app: Options['app'],
): Promise<void> {
  // `request.url` holds only path and query, so a base is needed to parse it.
  const url = new URL(request.url ?? '/', `http://${request.headers.host ?? 'localhost'}`);
  if (isCall(url.pathname)) {
    const reply = await callProcedure(new Request(url, await toRequestInit(request)));
    // Without a reply the connection is dropped, which the page sees as a network failure and not
    // as a status.
    return reply ? sendReply(response, reply) : void response.destroy();
  }
  if (url.pathname === '/collect' || url.pathname.startsWith('/test/')) {
    // The test door returns status and value as a pair, in the order that `sendJson` takes them.
    return sendJson(response, ...(await openTestDoor(request, url.pathname)));
  }
  // Answered here, or the path would fall through to the app below.
  if (url.pathname.startsWith('/trainee/')) return sendJson(response, 404, { code: 'NOT_FOUND' });
  if (url.pathname === '/phone') return sendFile(__dirname, '/phone.html', response);
  if ('folder' in app) return sendFile(app.folder, url.pathname, response);
  const onward = forward(request, app.bundler);
  // Piping also ends the onward request, which is what sends it off when there is no body.
  request.pipe(onward);
  const reply = await new Promise<IncomingMessage>((replied, failed) => {
    // If the bundler can't be reached, this rejects and the page gets the 500 of `startServer`.
    onward.on('response', replied).on('error', failed);
  });
  response.writeHead(reply.statusCode ?? 502, reply.headers);
  await pipeline(reply, response);
}

function forward(request: IncomingMessage, bundler: string) {
  // It answers no pages but its own.
  const { host, origin } = new URL(bundler);
  const headers = { ...request.headers, host, origin };
  // Keeps path and query but changes the host. The request isn't finished here: the caller has to
  // end it, by piping a body or by calling `end`.
  return httpRequest(new URL(request.url ?? '/', bundler), { method: request.method, headers });
}

async function toRequestInit(request: IncomingMessage): Promise<RequestInit> {
  const headers = new Headers();
  for (const [name, value] of Object.entries(request.headers)) if (value) headers.set(name, String(value));
  // `Request` throws if a GET or HEAD brings a body. Other bodies are read in full before the call
  // begins.
  const hasBody = request.method !== 'GET' && request.method !== 'HEAD';
  return { method: request.method, headers, body: hasBody ? await arrayBuffer(request) : undefined };
}

async function sendReply(response: ServerResponse, reply: Response): Promise<void> {
  response.writeHead(reply.status, Object.fromEntries(reply.headers));
  // Streamed piece by piece, so a long reply reaches the page while it is still being made. A
  // reply without a body must still be ended, or the page would wait on.
  if (reply.body) await pipeline(Readable.fromWeb(reply.body as never), response);
  else response.end();
}

function sendJson(response: ServerResponse, status: number, value: unknown): void {
  response.writeHead(status, { 'content-type': 'application/json' }).end(JSON.stringify(value));
}
